using model.config;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The player's public profile: name, picture, frames, linked accounts and achievements.</summary>
public sealed class UserProfile : BaseData
{
    public const string DEFAULT_USER_NAME = "Player";

    /// <summary>Raised when the player has changed the name.</summary>
    public event Action<string?>? NameChange;

    public event Action? FrameChange;

    /// <summary>Identifies the state on the game server.</summary>
    public string? deviceId;

    /// <summary>A code for the computer to which this id belongs. If the player copies the game to another computer, that one gets its own id.</summary>
    public string? computer;

    /// <summary>A linked account in the format before <see cref="ServicesData"/>.</summary>
    public string? facebookUserId;

    public ServicesData ServicesData = new();

    /// <summary>Pictures in the old format.</summary>
    public List<ProfileIconData> profileIcons = [];

    /// <summary>The player's use of the stickers in the clan chat.</summary>
    public List<ClanStickerModel> stickers = [];

    /// <summary>The pictures that the player can choose.</summary>
    public List<string> openIcons = [];

    /// <summary>Available pictures that the player has not looked at yet.</summary>
    public List<string> newIcons = [];

    /// <summary>Whether the state has been matched with a linked account, which is rewarded once.</summary>
    public bool authed;

    /// <summary>Whether the player has entered a name.</summary>
    public bool profileSetup;

    public int FirstAttemptLevels;
    public int MaxFirstAttemptLevels;
    public int CurrentFirstAttemptLevels;
    public int TotalLevelCapScore;
    public int MaxSessionLevelCapScore;
    public int LevelCapWinCount;
    public int RulerCompleteCount;
    public int SkillEventCompleteCount;
    public Dictionary<ServerEventType, ServerEventProfileData> ServerEventsData = [];
    public string? CountryCode;

    /// <summary>Links whose reward has been claimed.</summary>
    public List<string> SocialRewardsGet = [];

    [JsonProperty] Dictionary<UserFrameReason, UserFrame> _frameValues = [];

    string? _userName;
    string? _userImage;

    public string? userName
    {
        get => _userName;
        set
        {
            if (_userName == value) return;
            _userName = value;
            OnChange();
            NameChange?.Invoke(value);
        }
    }

    public string? userImage
    {
        get => _userImage;
        set
        {
            if (_userImage == value) return;
            _userImage = value;
            OnChange();
        }
    }

    public int CurrentLevelCapScore { get; set; }

    public int SetCurrentLevelCapScore(int value) => CurrentLevelCapScore = value;

    public void SetAuth() => authed = true;

    public bool IconIsOpen(string id) => openIcons.Contains(id);

    public bool IconIsShown(string id) => !newIcons.Contains(id);

    public void ServerEventWin(ServerEventType type)
    {
        var wins = GetWins(type);
        wins.WinCount++;
        wins.WinStreakCount++;
    }

    public void ServerEventNotWin(ServerEventType type) => GetWins(type).WinStreakCount = 0;

    /// <summary>Adds a frame. An existing frame for the same reason is kept.</summary>
    public void AddUserFrame(UserFrameReason reason, UserFrame frame)
    {
        _frameValues.TryAdd(reason, frame);
        OnFrameChange();
    }

    public void DeleteUserFrame(UserFrameReason reason)
    {
        _frameValues.Remove(reason);
        OnFrameChange();
    }

    public bool HasUserFrame(UserFrameReason reason) => _frameValues.ContainsKey(reason);

    /// <summary>The frame around the player's picture.</summary>
    public UserFrame GetUserFrame() => HasUserFrame(UserFrameReason.BattlePass) ? UserFrame.Golden : UserFrame.Default;

    void OnFrameChange()
    {
        OnChange();
        FrameChange?.Invoke();
    }

    ServerEventProfileData GetWins(ServerEventType type)
    {
        if (!ServerEventsData.TryGetValue(type, out var wins)) ServerEventsData[type] = wins = new ServerEventProfileData { Type = type };
        return wins;
    }
}
