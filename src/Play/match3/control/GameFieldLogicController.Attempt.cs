/*
 * Opens and closes an attempt at a level, and keeps the clocks of the window and the rules in
 * step. Init closes the previous attempt, resets the helpers, starts the rules through StartCore
 * and then builds the view from their state in ShowBoard; the game itself waits in INIT until
 * StartGame. SyncTime then advances the rules in every frame. Events of the rules reach handlers
 * here, and those that touch the player's data or statistics are passed on through
 * ExecuteInUpdate. Dispose undoes what Init set up, and the same controller can then be
 * initialised again.
 */
using System.Globalization;
using analytics;
using core;
using engine;
using engine.tasks;
using level.difficulty;
using match3.model;
using match3.rules;
using match3.rules.autoplay;
using match3.view;
using model.config;

namespace match3.control;

/// <summary>The start, time and end of an attempt at the level.</summary>
partial class GameFieldLogicController
{
    /// <summary>Frames longer than this are logged.</summary>
    const float LongFrame = 0.05f;

    /// <summary>
    /// A cancelled source cannot be used again, so Init creates a new one for each attempt.
    /// </summary>
    CancellationTokenSource _attempt = new();

    /// <summary>
    /// Window time at the last synchronised frame, in seconds. In log lines it is marked U, and the
    /// time of the rules R. It stands still in END and REPLAY, where SyncTime returns early.
    /// </summary>
    double _mainLoopTime;
    volatile bool _tutorialIsOn;

    /// <summary>Cancelled when the attempt ends, to stop everything that is still waiting.</summary>
    public CancellationToken AttemptEnd => _attempt.Token;

    /// <summary>Seconds since the start of the attempt, in the time of the rules.</summary>
    public double GamefieldTime => _logicCore.ActualTime;

    /// <summary>The value of each cell for the move search, for debugging.</summary>
    public IReadOnlyList<int> CellTargetValues { get; private set; } = [];

    /// <summary>How much of the board is left, for debugging.</summary>
    public FieldValueInfo FieldValue { get; private set; }

    static bool IsRecording => TestSwitches.Current.IsTestBuild && !TestSwitches.Current.DisableRecord;

    public void Init(IGameFieldScreen screen, IGameFieldView fieldView, LevelData levelData, bool isRestart)
    {
        // Has to come before the assignments below, because Dispose clears the same three fields.
        // It also removes the event handlers that StartCore is about to add.
        Dispose();
        (_baseController, _viewController, _levelData) = (screen, fieldView, levelData);
        _mainLoopTime = Engine.Current.Clock.Time;
        Log(0, $"{nameof(GameFieldLogicController)} init {levelData.levelName} {_mainLoopTime:F2}s");
        _disposed = false;
        _attempt = new CancellationTokenSource();
        _mainThread = MainThreadDispatcher.Open();
        Counters.Reset();
        Ending.Reset();
        Hints.Reset();
        Status = GameStatus.INIT;
        _tutorialIsOn = levelData.tutorial != null;
        // This shortens the level's own list, and must happen before StartCore gives the level to
        // the rules.
        if (!levelData.isBonus) levelData.goals.RemoveAll(static goal => goal.type == GoalData.GOAL_TYPE.BONUS);
        // The argument is a difference from the level's own count: with StartMoves at 30 and
        // OriginMovesCount at 25 it is 5, and with StartMoves at 20 it is -5.
        levelData.Reset(
            TestSwitches.Current.StartMoves != 0 ? TestSwitches.Current.StartMoves - levelData.OriginMovesCount : GetAdditionalMovesCount(levelData));
        StartCore(levelData);
        BoostersController.FinishedPlacement += ContinueGame;
        MkController.Init(Collections.MKStartGrade);
        ShowBoard(screen, fieldView, levelData, isRestart);
    }

    /// <summary>Synchronises the board's time with that of the window. Called first in every frame.</summary>
    public void SyncTime()
    {
        var clock = Engine.Current.Clock;
        // Comes before the status check, so the clock of the rules also advances in END and
        // REPLAY. It takes the unscaled delta because FrameClock has a time scale of its own.
        _logicCore.FrameClock!.Advance(clock.UnscaledDelta);
        if (Status is GameStatus.END or GameStatus.REPLAY) return;
        _mainLoopTime = clock.Time;
        // A frame of 0.08 s passes this limit and is logged as 80.0ms/12.5fps. It is also written
        // to the recorder, if there is one.
        if (clock.UnscaledDelta <= LongFrame) return;
        _logicCore.Recorder?.RecordFrameCommand((float)_mainLoopTime, clock.UnscaledDelta);
        Log(0, $"{GamefieldTime:F2}R Long frame delay (low fps): {clock.UnscaledDelta * 1000:F1}ms/{1 / clock.UnscaledDelta:F1}fps");
    }

    /// <summary>Changes the speed of both the view and the rules.</summary>
    public void SetTimeScale(float timeScale)
    {
        if (!GameFieldTimeController.IsValidTimeScale(timeScale)) return;
        Log(0, $"SetTimeScale {_logicCore.FrameClock!.TimeScale:F2} => {timeScale:F2}, {_mainLoopTime:F2}U {GamefieldTime:F2}R");
        // The window and the rules have separate scales. Both must be set together, or the
        // animations and the rules drift apart.
        Engine.Current.Clock.Scale = timeScale;
        _logicCore.SetTimeScale(timeScale);
    }

    /// <summary>Applies the testers' settings, which can change during the level.</summary>
    public void ApplyTestSwitches()
    {
        var (settings, switches) = (_logicCore.Settings, TestSwitches.Current);
        (settings.LogLevel, settings.LoggedDelays) = (switches.LogLevel, switches.LoggedDelays);
        // Without a value from the testers, the default interval applies again.
        settings.StateLoopInterval = switches.StateLoopInterval ?? GameFieldSettings.DefaultStateLoopInterval;
    }

    public void PauseGame(bool pause)
    {
        if (!_disposed) _logicCore.PauseGame(pause);
    }

    /// <summary>
    /// Copies the values, so the overlay does not see later changes to the caller's list.
    /// </summary>
    public void ShowCellValues(IReadOnlyList<int> values) => CellTargetValues = [.. values];

    /// <summary>
    /// Can be called repeatedly: after the first call it does nothing until Init clears the flag.
    /// </summary>
    public void Dispose()
    {
        if (_disposed) return;
        _disposed = true;
        // Cancels the waiting tasks first, before what they may use is taken down.
        _attempt.Cancel();
        Effects.Stop();
        _mainThread?.Close();
        // These mirror the subscriptions in StartCore, and a handler added there must be removed
        // here. Init goes on with the same _logicCore, so one that is left would run twice in the
        // next attempt.
        _logicCore.OnLog -= Log;
        _logicCore.OnLogError -= LogError;
        _logicCore.OnLogException -= LogException;
        _logicCore.StateLoopFinished -= EndStateLoop;
        _logicCore.Won -= NoteWin;
        _logicCore.ActionsEventSent -= Report;
        _logicCore.PlayerMadeSpecial -= RememberSpecial;
        _logicCore.Dispose();
        InputController.Dispose();
        // StartGame and SetTimeScale change the clock of the whole engine, so normal speed is
        // restored for what follows the level.
        Engine.Current.Clock.Scale = 1;
        BoostersController.FinishedPlacement -= ContinueGame;
        BoostersController.Dispose();
        (_baseController, _viewController, _levelData) = (null, null, null);
        CellTargetValues = [];
        InGameStats.RemoveAdditionalInfo(nameof(FieldValue));
        InGameStats.RemoveAdditionalInfo(Collections.Figure);
    }

    public void Log(int level, string message)
    {
        // Higher levels are more detailed: with LogLevel at 1, messages of level 0 and 1 are
        // written and those of level 2 are dropped.
        if (TestSwitches.Current.LogLevel >= level)
            engine.Log.Info(string.Create(CultureInfo.InvariantCulture, $"[{nameof(GameFieldLogicController)}] {_mainLoopTime:F2}U {message}"));
    }

    public void LogError(string message) => engine.Log.Error($"[{nameof(GameFieldLogicController)}] {message}");

    static void LogException(Exception failure) => engine.Log.Failure(failure, nameof(GameFieldLogicController));

    /// <summary>Reports how the board made the level easier or harder.</summary>
    void Report(string name, string action, int int1, int int2, int int3, string str1, string str2) =>
        ExecuteInUpdate(() => StatisticController.SendActionsEvent(name, action, int1, int2, int3, str1, str2));

    void RememberSpecial(GameFieldChipData.TYPE special)
    {
        // The status is checked when the event arrives, and not when the queued action runs. A
        // piece made just before the end therefore still counts, while those made in a replay do
        // not.
        if (Status == GameStatus.PLAY) ExecuteInUpdate(() => SystemController.User.madeSpecials.AddIfNotContains(special));
    }

    void StartCore(LevelData levelData)
    {
        var (settings, switches) = (_logicCore.Settings, TestSwitches.Current);
        settings.DebugMode = switches.DebugMode;
        settings.DisableHints = switches.DisableHints;
        settings.DrawFieldValue = switches.DrawFieldValue;
        ApplyTestSwitches();
        // Subscribed before the rules' Init, so that messages and failures during it are already
        // reported.
        _logicCore.OnLog += Log;
        _logicCore.OnLogError += LogError;
        _logicCore.OnLogException += LogException;
        _logicCore.StateLoopFinished += EndStateLoop;
        _logicCore.Won += NoteWin;
        _logicCore.ActionsEventSent += Report;
        _logicCore.PlayerMadeSpecial += RememberSpecial;
        // The record must exist before the rules' Init, which receives it as its recorder, or null
        // if nothing is recorded. The pieces are added to it afterwards, when the board has been
        // set up.
        if (IsRecording) GameRecords.Controller.StartNewMatch3Record(levelData.levelName, _logicCore.TimeController);
        _logicCore.Init(levelData, SystemModel.Match3Levels, GameFieldConfig.TimeScale, IsRecording ? GameRecords.Controller.Match3Record : null);
        if (IsRecording) GameRecords.Controller.GamefieldInit(_logicCore.Chips);
    }

    void ShowBoard(IGameFieldScreen screen, IGameFieldView fieldView, LevelData levelData, bool isRestart)
    {
        bool hasRuneGoal = _logicCore.GoalsController.HasGoal(GoalData.GOAL_TYPE.RUNE, 0);
        // The view gets its clock and dispatcher before Build. An exception from Build leaves
        // Init, unlike one from the backgrounds below.
        fieldView.SetTimeController(_logicCore.TimeController);
        fieldView.SetMainThread(_mainThread);
        fieldView.Build(new NewBoard
        {
            IsRestart = isRestart,
            GeneratorsCount = levelData.generatorsData.Count,
            Chips = _logicCore.Chips,
            Cells = _logicCore.Cells,
            Runes = _logicCore.Runes,
            Towels = _logicCore.Towels,
            Mats = _logicCore.Mats,
            PopcornMachines = levelData.popcornMachines,
            TargetPopcornMachineIndex = _logicCore.TargetPopcornMachineIndex,
            HasRuneGoal = hasRuneGoal,
            IsGold = GoldenMultiActive,
            IsCovered = _logicCore.IsCovered,
            CakeUpdateCallback = Effects.Goals.ShowCakeVFX,
            FridgeUpdateCallback = Effects.Goals.ShowFridgeGoalVFX,
            SafeUpdateCallback = Effects.Goals.ShowSafeGoalVFX,
            TyrUpdateCallback = Effects.Goals.ShowTyrHitVFX,
        });
        try
        {
            screen.BuildBackgrounds(_logicCore.Cells, _logicCore.Chips, _logicCore.Fences, hasRuneGoal, _logicCore.FlowerBedsByZone.Count);
        }
        catch (Exception failure)
        {
            // The level can be played without what is below the pieces.
            LogException(failure);
        }
    }

    // Shows a recorded game instead of a played one.

    GameFieldTimeController IReplayScreen.GetTimeController() => _logicCore.FrameClock!;

    void IReplayScreen.LogFrame(float time, float deltaTime) =>
        engine.Log.Info(string.Create(CultureInfo.InvariantCulture, $"{GamefieldTime:F2}R Frame time: {time:F3}s, delta {deltaTime:F3}s"));

    void IReplayScreen.ReplayFinished()
    {
        // Ends the replay directly, without the check for a win or loss that GoOnOrEnd makes.
        Status = GameStatus.END;
        _logicCore.StopGame();
    }

    /// <summary>
    /// Does nothing after Dispose, which clears _baseController.
    /// </summary>
    void IReplayScreen.Restart() => _baseController?.Restart().Forget();
}
