using model.config;
using popups;
using views;

namespace server;

/// <summary>Players who have got far enough are asked for a name, and another time for a picture.</summary>
partial class UserController
{
    /// <summary>They count as done as soon as the player has chosen, whoever showed the window.</summary>
    public const string NameTutorial = "change_name", AvatarTutorial = "change_avatar_new";

    public bool AvatarWinTutorialCompleted() => _user.completedTutorials.Contains(AvatarTutorial);

    /// <returns>False when the player has been asked.</returns>
    public bool ChangeNameAutoOpen()
    {
        if (_user.completedTutorials.Contains(NameTutorial)) return false;
        OpenWhenQuiet(Priority.OpenChangeNameWindow, Window.InputWindow, NameTutorial);
        return true;
    }

    public void ChangeAvatarAutoOpen()
    {
        if (!AvatarWinTutorialCompleted()) OpenWhenQuiet(Priority.OpenChangeAvatarWindow, Window.FBProfile, AvatarTutorial);
    }

    void AskForProfile(Scene scene)
    {
        int level = SystemModel.PlayerFormModel.AutoshowProfileTutorials;
        if (!ViewManager.IsSceneIsMeta(scene) || level < 0 || _user.MaxCompletedMatch3Level < level) return;
        if (!ChangeNameAutoOpen()) ChangeAvatarAutoOpen();
    }

    /// <summary>Until then the player may have chosen by himself.</summary>
    void OpenWhenQuiet(Priority priority, Window window, string tutorial) => ActionSystemController.AddAction(priority, _ =>
    {
        if (!_user.completedTutorials.Contains(tutorial)) SystemController.ViewManager.Show(window);
    }, blockByLimit: false, canInvokeWithoutDelay: true);
}
