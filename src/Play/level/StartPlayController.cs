using core;
using engine.tasks;
using level.kinds;
using level.prelose;
using match3.control;
using model.config;
using shop;
using tutorial;
using views.loader;

namespace level;

/// <summary>Starts the next level, or whatever must come before it.</summary>
public sealed class StartPlayController : BaseController, IStartLevels, IDisposable
{
    /// <summary>Number of frames until everything that a tap closes has closed.</summary>
    const int FramesOfTap = 3;

    ICustomStartLevelChecker? _customStartLevelChecker;

    public StartPlayController() => SystemController.ViewManager.WindowsQueueCompleted += FollowWindows;

    public void Dispose() => SystemController.ViewManager.WindowsQueueCompleted -= FollowWindows;

    /// <summary>Lets a place with its own levels control their start, until <see cref="ResetCustomStartLevelChecker"/>.</summary>
    public void SetCustomStartLevelChecker(ICustomStartLevelChecker startLevelChecker) => _customStartLevelChecker = startLevelChecker;

    public void ResetCustomStartLevelChecker() => _customStartLevelChecker = null;

    /// <summary>Opens the next level: directly for the first ones, later through the start window. A mini-game between levels comes first.</summary>
    public async Task TryStartMatch3()
    {
        var (views, levels) = (SystemController.ViewManager, Features.Get<StartLevelController>());
        if (!views.CurrentSceneIsMeta)
        {
            ReturnToEndedLevel();
            return;
        }
        if (levels.levelLoading)
        {
            // The level is only waiting for this window, which followed a reward.
            views.HideActiveWindow();
            return;
        }
        if (_customStartLevelChecker is { } checker && !checker.CanStartLevel())
        {
            checker.CantStartLevelLogic();
            return;
        }
        if (Features.Find<IComeBeforeLevel>() is { } miniGames && miniGames.HasActiveMiniGame())
        {
            views.ClearWindowsQueue();
            views.HideActiveWindow();
            miniGames.OpenStartWindow();
            return;
        }
        if (!await levels.LoadNextLevel())
        {
            if (_customStartLevelChecker is { } place)
            {
                // The window of another event would cover what follows.
                await views.HideAsyncActiveWindow();
                place.OutOfLevels();
            }
            else if (levels.CheckNextLevelExist()) await TellUnreadable();
            else if (Features.Get<IFollowLastLevel>() is { AreLevelsDone: true } road && views.LastMetaScene == Scene.World) road.ShowLevelsCompletedWindow();
            return;
        }
        // The player may have started a level in the meantime.
        if (levels.levelLoading || !views.CurrentSceneIsMeta) return;
        bool isEarly = SystemController.User.MaxCompletedMatch3Level < SystemModel.Balance.Match3LevelWithoutStartWindow;
        if (!isEarly)
        {
            await GoOnAfterReminder();
            if (!TutorialController.IsTutorialActive) views.Show(LevelKind.Current.StartWindow, withHideCurrent: true);
        }
        else if (LevelKind.Current.CanPlay()) await levels.StartMatch3();
        else views.Show<LivesRestoreWindowController, bool>(Window.LivesRestore, true, withHideCurrent: true);
    }

    /// <summary>Opens the next of the usual levels, which give stars and keys and count for events. The level of the day waits.</summary>
    public Task TryStartUsualLevel()
    {
        if (SystemController.ViewManager.CurrentSceneIsMeta && !Features.Get<StartLevelController>().levelLoading
            && LevelKind.Current is { HasEvents: false } other) other.StepAside();
        return TryStartMatch3();
    }

    /// <summary>Returns to where the player came from. Levels without a world around them restart.</summary>
    /// <param name="window">The window that the player leaves from. It stays until the loading screen covers it.</param>
    public async Task LeaveLevel(Window window)
    {
        var views = SystemController.ViewManager;
        if (VersionUtility.IsMetaOffVersion() && views.GetSceneController<GameFieldComponentController>() is { Exists: true } screen)
        {
            views.Hide(window);
            await screen.Restart();
            return;
        }
        await views.LeaveFor(views.GetPrevScene(), window);
    }

    void FollowWindows()
    {
        if (!SystemController.ViewManager.IsShowingAnyWindow) ReturnToEndedLevel();
    }

    /// <summary>Returns from any window opened during an ended level to its reward, or to the choice between more moves and another attempt.</summary>
    void ReturnToEndedLevel()
    {
        var views = SystemController.ViewManager;
        if (views.IsSwitchingScene || Features.Get<StartLevelController>().levelLoading || VersionUtility.IsMetaOffVersion()) return;
        if (views.GetSceneController<GameFieldComponentController>() is not { } screen) return;
        // After a win, the board is gone, and only this window leads on. A purchase may have replaced it.
        if (!screen.Exists) views.Show(Window.CompletedLevelMagicTime, withHideCurrent: true);
        else if (screen.IsAttemptLost)
        {
            if (LevelKind.Current.CanRetry) views.Show(Window.LevelFailed, withHideCurrent: true);
            // The player has joined a battle since the loss, and its levels offer no other attempt.
            else LeaveLevel(views.GetCurrentWindow()).Forget();
        }
        else if (screen.IsOutOfMoves) Features.Get<PreloseController>().ShowAgain(withHide: views.GetCurrentWindow());
    }

    /// <summary>Waits until a reminder that closes on any tap has closed.</summary>
    static async Task GoOnAfterReminder()
    {
        for (int frame = 0; frame < FramesOfTap && TutorialController.IsTutorialActive; frame++) await Wait.NextFrame();
    }

    static Task TellUnreadable() =>
        StartFailure.Tell("UnreadableLevel", SystemController.ViewManager.Canvas, LocalizationManager.GetTranslation("Start_UnreadableText"));
}
