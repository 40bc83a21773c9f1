using model.config;
using Newtonsoft.Json;

namespace model.user;

/// <summary>The player's clan, as last received from the server. Null for a player without a clan.</summary>
public sealed class ClansData
{
    public event Action<string?>? NameChange;

    /// <summary>The clan's id on the server.</summary>
    public string? ServerName;

    public string? Name;
    public string? Description;
    public ClanType Type;
    public int MinLevel;
    public string? ClanEmblem;
    public bool ShowNotification;
    public int PlayersCount;
    public ClanPlayerRole Role;
    public int TotalLevel;

    /// <summary>Server time of the last request for lives, in milliseconds.</summary>
    public long LiveRequestTime;

    /// <summary>Server time in seconds.</summary>
    public long LastUpdateTime;

    /// <summary>Server time in seconds.</summary>
    public long ChatOpenTime;

    /// <summary>Server time in milliseconds.</summary>
    public long StickerSendTime;

    /// <summary>Messages that the player has reported, which are hidden.</summary>
    public List<string>? BlockedMessages;

    /// <summary>Improvements that the server must still confirm.</summary>
    public List<WaitingImproveModel> WaitingImproveModels = [];

    /// <summary>Running improvements by id.</summary>
    public Dictionary<string, GotClanImprove> ImprovesGot = [];

    public int LivesRequestSend;
    public int LivesRequestRespond;
    public string? CCode;
    public int MaxPlayers;

    [JsonIgnore]
    public string? ClanName
    {
        get => Name;
        set
        {
            if (Name == value) return;
            ModelLog.Info($"new clan name = {value}");
            Name = value;
            NameChange?.Invoke(value);
        }
    }

    public WaitingImproveModel AddWaitImprove(int id, long endTimeSec)
    {
        var waiting = new WaitingImproveModel { Guid = Guid.NewGuid().ToString(), RewardId = id, EndTimeSec = endTimeSec };
        WaitingImproveModels.Add(waiting);
        return waiting;
    }

    public void RemoveWaitImprove(string guid)
    {
        if (WaitingImproveModels.Find(waiting => waiting.Guid == guid) is { } granted) WaitingImproveModels.Remove(granted);
    }

    /// <summary>Throws if the improvement is already running.</summary>
    public void SaveGotImprove(IClanImprove improve) =>
        ImprovesGot.Add(improve.Id, new GotClanImprove { Id = improve.Id, ImproveTimeout = improve.ImproveTimeout });
}
