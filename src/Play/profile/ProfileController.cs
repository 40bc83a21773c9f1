using core;
using engine.draw;
using engine.tasks;
using model.config;
using model.user;
using server;
using tutorial;
using views;

namespace profile;

/// <summary>The player's public profile: name, picture, frame and achievements. Sends every change to the servers.</summary>
public sealed partial class ProfileController : BaseController, IDisposable
{
    /// <summary>Seconds to wait after a scene change.</summary>
    const float SendDelay = 1;

    readonly UserData _user = SystemController.User;

    public ProfileController()
    {
        _user.additionalLives.ValueChanged += OnLivesChanged;
        SystemController.ViewManager.SceneShown += OnSceneShown;
        _user.gameData!.MaxCompletedMatch3LevelChanged += OnLevelCompleted;
        Profile.FrameChange += Send;
        _user.newEvents.SkillLevelChanged += Send;
        if (Profile.openIcons.Count > 0) return;
        Profile.openIcons = [.. SystemModel.ProfileModel.Icons.Where(static icon => icon.Open).Select(static icon => icon.IconId)];
        Profile.newIcons = [.. Profile.openIcons.Where(id => id != Profile.userImage)];
    }

    /// <summary>Whether the player lets the game choose a picture.</summary>
    public bool NeedRandomAvatar { get; set; }

    public Sprite? CurrentProfileImage => GetSprite(Profile.userImage ?? "");

    UserProfile Profile => _user.userProfile;

    public static Sprite? GetSprite(string id) => SystemController.ResourceManager.GetAssetByName<Sprite>(id, ResourceGroup.profile_icons);

    /// <summary>Changes the picture. Players who have chosen or won one are no longer asked.</summary>
    public void ChangeImage(string id)
    {
        Profile.userImage = id;
        TutorialController.MarkKnown(AvatarTutorial);
    }

    public void ChangeName(string name) => Profile.userName = name;
    public bool IsProfileOpen(string id) => Profile.IconIsOpen(id);

    /// <summary>Marks the picture as seen.</summary>
    public void ShowProfileIcon(string id) => Profile.newIcons.Remove(id);

    /// <summary>Adds a picture that the player has won, and uses it at once.</summary>
    public void OpenProfileIcon(string id)
    {
        if (!IsProfileOpen(id))
        {
            Profile.openIcons.Add(id);
            Profile.newIcons.Add(id);
        }
        ChangeImage(id);
        SystemController.UserController.SaveUserData().Forget();
        Send();
    }

    /// <summary>Also updates the player's clan.</summary>
    public async Task SendProfile()
    {
        if (await ServerController.RequestController.ProfileRequestController.SendProfile() is { } answer) Profile.CountryCode = answer.ccode;
        await ServerController.RequestController.ClansRequestController.UpdateUser();
    }

    public void Dispose()
    {
        SystemController.ViewManager.SceneShown -= OnSceneShown;
        _user.gameData!.MaxCompletedMatch3LevelChanged -= OnLevelCompleted;
        _user.additionalLives.ValueChanged -= OnLivesChanged;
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

    /// <summary>Counts levels won at the first attempt, and the current series of them.</summary>
    void OnLevelCompleted(int old, int now)
    {
        if (_user.gameData!.LevelAttempts != 1) return;
        Profile.FirstAttemptLevels++;
        Profile.CurrentFirstAttemptLevels++;
        Profile.MaxFirstAttemptLevels = Math.Max(Profile.MaxFirstAttemptLevels, Profile.CurrentFirstAttemptLevels);
    }

    /// <summary>
    /// Ends the series with every lost life, including that for a level left by closing the game. While lives are unlimited, their number stays the same.
    /// </summary>
    void OnLivesChanged(LifeDataType type, int old, int now, int delta)
    {
        // At the end of a season, the maximum can become lower. The lives are still all there.
        if (type == LifeDataType.Default && delta < 0 && old <= _user.additionalLives.GetMaxLivesCount(type)) Profile.CurrentFirstAttemptLevels = 0;
    }
}
