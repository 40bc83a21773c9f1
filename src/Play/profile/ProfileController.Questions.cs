using engine.tasks;
using model.config;
using popups;
using tutorial;

namespace profile;

/// <summary>Asks players for a name, and then a picture, in the town or before other members of a clan first see them.</summary>
partial class ProfileController
{
    /// <summary>Completed as soon as the player has chosen, whichever window they used.</summary>
    public const string NameTutorial = "change_name", AvatarTutorial = "change_avatar_new";

    /// <summary>Windows that the player closed without an answer. They are not shown again in this run.</summary>
    readonly HashSet<Window> _asked = [];

    public bool AvatarWinTutorialCompleted() => TutorialController.IsKnown(AvatarTutorial);

    /// <summary>Asks players who have never chosen a name, above the open window. Completes when they have answered, or at once if there is no need.</summary>
    public async Task AskForName()
    {
        if (TutorialController.IsKnown(NameTutorial)) return;
        SystemController.ViewManager.Show(Window.InputWindow, blockSwitchPanel: true, forceOpen: true);
        await Wait.While(static () => SystemController.ViewManager.IsShowing(Window.InputWindow));
    }

    void AskForProfile()
    {
        int level = SystemModel.PlayerFormModel.AutoshowProfileTutorials;
        if (level < 0 || _user.MaxCompletedMatch3Level < level) return;
        if (!TutorialController.IsKnown(NameTutorial)) OpenWhenQuiet(Priority.OpenChangeNameWindow, Window.InputWindow, NameTutorial);
        else if (!AvatarWinTutorialCompleted()) OpenWhenQuiet(Priority.OpenChangeAvatarWindow, Window.FBProfile, AvatarTutorial);
    }

    /// <summary>Opens the window when nothing else is open, unless the player has already chosen by then.</summary>
    void OpenWhenQuiet(Priority priority, Window window, string tutorial) => ActionSystemController.AddAction(priority, _ =>
    {
        if (!TutorialController.IsKnown(tutorial) && _asked.Add(window)) SystemController.ViewManager.Show(window);
    }, blockByLimit: false, canInvokeWithoutDelay: true);
}
