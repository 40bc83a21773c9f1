using core;
using match3.control;
using model.config;
using server;
using ui.level;

namespace game.flow;

/// <summary>What happens when the player wants to play.</summary>
public sealed class StartPlayController : BaseController
{
    /// <summary>Leads to the next level: at once in the first ones, later by way of its start window.</summary>
    public async Task TryStartMatch3()
    {
        var (views, levels) = (SystemController.ViewManager, SystemController.GameController.StartLevelController);
        if (!views.CurrentSceneIsMeta || !await levels.LoadNextLevel() || levels.levelLoading || !views.CurrentSceneIsMeta) return;
        bool isEarly = SystemController.User.MaxCompletedMatch3Level < SystemModel.Balance.Match3LevelWithoutStartWindow;
        if (!isEarly) views.Show(Window.StartMatch3Level, withHideCurrent: true);
        else if (LifeController.CanPlay()) await levels.StartMatch3();
        else views.Show<LivesRestoreWindowController, bool>(Window.LivesRestore, true, withHideCurrent: true);
    }

    /// <summary>Back to where the player came from; levels without a world around them begin anew.</summary>
    /// <param name="window">The one that the player leaves by. It stays until the loading screen covers it.</param>
    public async Task LeaveLevel(Window window)
    {
        var views = SystemController.ViewManager;
        if (VersionUtility.IsMetaOffVersion() && views.GetSceneController<GameFieldComponentController>() is { Exists: true } screen)
        {
            views.Hide(window);
            await screen.Restart();
            return;
        }
        views.ClearWindowsQueue();
        views.SceneShowing += HideWindow;
        await views.SwitchSceneAsync(views.GetPrevScene());

        void HideWindow(Scene scene)
        {
            views.SceneShowing -= HideWindow;
            views.Hide(window);
        }
    }
}
