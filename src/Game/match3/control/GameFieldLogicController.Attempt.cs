/*
 * Leads the controller through one attempt. Init ends the previous attempt, prepares the logic and
 * builds the view, leaving the status at INIT; StartGame then lets play begin at the game's time
 * scale. SyncTime feeds the board's clock, and Dispose releases the attempt and its references.
 */
using core;
using engine;
using match3.model;
using match3.view;

namespace match3.control;

/// <summary>The attempt at the level: its start, its time and its end.</summary>
partial class GameFieldLogicController
{
    public void Init(IGameFieldScreen screen, IGameFieldView fieldView, LevelData levelData, bool isRestart)
    {
        // An attempt still open is closed before its references are overwritten; after an earlier
        // Dispose this does nothing.
        Dispose();
        (_baseController, _viewController, _levelData) = (screen, fieldView, levelData);
        _disposed = false;
        MainThreadDispatcher.Enable();
        _automatchCount = 0;
        _goalReachTime = 0;
        Status = GameStatus.INIT;
        levelData.Reset(0);
        // Must come before Build, which reads chips, cells, goals and more from the logic core.
        _logicCore.Init(levelData, SystemModel.Match3Levels, GameFieldConfig.TimeScale, null);
        MkController.Init(1);
        fieldView.SetTimeController(_logicCore.TimeController);
        fieldView.Build(isRestart, levelData.generatorsData.Count, _logicCore.Chips, _logicCore.Cells, _logicCore.Runes, _logicCore.Towels,
            _logicCore.Mats, ShowCakeVFX, ShowFridgeGoalVFX, ShowSafeGoalVFX, ShowTyrHitVFX,
            _logicCore.GoalsController.HasGoal(GoalData.GOAL_TYPE.RUNE, 0), levelData.popcornMachines, _logicCore.TargetPopcornMachineIndex,
            GoldenMultiActive, _logicCore.IsCovered);
    }

    public void StartGame()
    {
        Status = GameStatus.PLAY;
        Engine.Current.Clock.Scale = GameFieldConfig.TimeScale;
    }

    /// <summary>First thing in every frame: the board's time goes on with that of the window.</summary>
    public void SyncTime() => _logicCore.FrameClock!.Advance(Engine.Current.Clock.UnscaledDelta);

    public void Dispose()
    {
        // Repeated calls end here, so the dispatcher and the clock are not touched a second time.
        if (_disposed) return;
        _disposed = true;
        StopCycledVibration(0);
        ForgetMultis();
        _chipHighlightIndex = -1;
        MainThreadDispatcher.Disable();
        _logicCore.Dispose();
        // The scale belongs to the whole engine, so what comes after the board would otherwise
        // keep its speed.
        Engine.Current.Clock.Scale = 1;
        (_baseController, _viewController, _levelData) = (null, null, null);
    }
}
