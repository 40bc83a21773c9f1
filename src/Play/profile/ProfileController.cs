using core;
using engine.draw;
using engine.tasks;
using level.prelose;
using model.config;
using model.user;
using server;
using views;

namespace profile;

/// <summary>The player as others see him: name, picture, frame and achievements. The servers hear of every change.</summary>
public sealed partial class ProfileController : BaseController, IDisposable
{
    /// <summary>Seconds that a new scene has for itself first.</summary>
    const float SendDelay = 1;

    readonly UserData _user = SystemController.User;
    readonly PreloseController _prelose;

    public ProfileController(PreloseController prelose)
    {
        _prelose = prelose;
        _prelose.LevelLost += OnLevelLost;
        SystemController.ViewManager.SceneShown += OnSceneShown;
        _user.gameData!.MaxCompletedMatch3LevelChanged += OnLevelCompleted;
        Profile.FrameChange += Send;
        _user.newEvents.SkillLevelChanged += Send;
        if (Profile.openIcons.Count > 0) return;
        Profile.openIcons = [.. SystemModel.ProfileModel.Icons.Where(static icon => icon.Open).Select(static icon => icon.IconId)];
        Profile.newIcons = [.. Profile.openIcons.Where(id => id != Profile.userImage)];
    }

    /// <summary>A player who leaves the choice of a picture to chance gets one.</summary>
    public bool NeedRandomAvatar { get; set; }

    public Sprite? CurrentProfileImage => GetSprite(Profile.userImage ?? "");

    UserProfile Profile => _user.userProfile;

    public static Sprite? GetSprite(string id) => SystemController.ResourceManager.GetAssetByName<Sprite>(id, ResourceGroup.profile_icons);

    /// <summary>A player who has a picture, chosen or won, is not asked for one any more.</summary>
    public void ChangeImage(string id)
    {
        Profile.userImage = id;
        _user.completedTutorials.AddIfNotContains(AvatarTutorial);
    }

    public void ChangeName(string name) => Profile.userName = name;
    public bool IsProfileOpen(string id) => Profile.IconIsOpen(id);

    /// <summary>The player has seen the picture.</summary>
    public void ShowProfileIcon(string id) => Profile.newIcons.Remove(id);

    /// <summary>The player has won a picture, and wears it at once.</summary>
    public void OpenProfileIcon(string id)
    {
        if (!IsProfileOpen(id))
        {
            Profile.openIcons.Add(id);
            Profile.newIcons.Add(id);
        }
        ChangeImage(id);
        SystemController.UserController.SaveUserData(sendServer: true, addDelay: true).Forget();
        Send();
    }

    /// <summary>The player's clan hears of it, too.</summary>
    public async Task SendProfile()
    {
        if (await ServerController.RequestController.ProfileRequestController.SendProfile() is { } answer) Profile.CountryCode = answer.ccode;
        await ServerController.RequestController.ClansRequestController.UpdateUser();
    }

    public void Dispose()
    {
        SystemController.ViewManager.SceneShown -= OnSceneShown;
        _user.gameData!.MaxCompletedMatch3LevelChanged -= OnLevelCompleted;
        _prelose.LevelLost -= OnLevelLost;
        Profile.FrameChange -= Send;
        _user.newEvents.SkillLevelChanged -= Send;
    }

    void Send() => SendProfile().Forget();

    void OnSceneShown(Scene scene)
    {
        if (!ViewManager.IsSceneIsMeta(scene)) return;
        AskForProfile();
        SendLater().Forget();
    }

    async Task SendLater()
    {
        await Wait.Seconds(SendDelay);
        await SendProfile();
    }

    /// <summary>Counts the levels won at the first try, and how many of them in a row.</summary>
    void OnLevelCompleted(int old, int now)
    {
        if (_user.gameData!.LevelAttempts != 1) return;
        Profile.FirstAttemptLevels++;
        Profile.CurrentFirstAttemptLevels++;
        Profile.MaxFirstAttemptLevels = Math.Max(Profile.MaxFirstAttemptLevels, Profile.CurrentFirstAttemptLevels);
    }

    void OnLevelLost() => Profile.CurrentFirstAttemptLevels = 0;
}
