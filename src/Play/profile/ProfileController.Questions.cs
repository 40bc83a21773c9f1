using model.config;
using popups;
using tutorial;

namespace profile;

/// <summary>Players who have got far enough are asked for a name, and another time for a picture.</summary>
partial class ProfileController
{
    /// <summary>They count as done as soon as the player has chosen, whoever showed the window.</summary>
    public const string NameTutorial = "change_name", AvatarTutorial = "change_avatar_new";

    /// <summary>What the player has closed without an answer waits until the game is started anew.</summary>
    readonly HashSet<Window> _asked = [];

    public bool AvatarWinTutorialCompleted() => _user.completedTutorials.Contains(AvatarTutorial);

    void AskForProfile()
    {
        int level = SystemModel.PlayerFormModel.AutoshowProfileTutorials;
        if (level < 0 || _user.MaxCompletedMatch3Level < level) return;
        if (!_user.completedTutorials.Contains(NameTutorial)) OpenWhenQuiet(Priority.OpenChangeNameWindow, Window.InputWindow, NameTutorial);
        else if (!AvatarWinTutorialCompleted()) OpenWhenQuiet(Priority.OpenChangeAvatarWindow, Window.FBProfile, AvatarTutorial);
    }

    /// <summary>Until then the player may have chosen by himself.</summary>
    void OpenWhenQuiet(Priority priority, Window window, string tutorial) => ActionSystemController.AddAction(priority, _ =>
    {
        if (!_user.completedTutorials.Contains(tutorial) && _asked.Add(window)) SystemController.ViewManager.Show(window);
    }, blockByLimit: false, canInvokeWithoutDelay: true, isWanted: static () => !TutorialController.HasTaught);
}
