using System.Runtime.CompilerServices;
using match3.model;
using match3.rules.autoplay;
using match3.rules.mechanics;
using match3.rules.search;

namespace match3.rules;

/// <summary>
/// Simulates one attempt at a level: a board with its own clock. The player's moves arrive through <see cref="PlayerInput"/>, become forks in a
/// queue, and a worker takes these from state to state. The simulation does not depend on a player, pictures or a window; a screen connects through
/// <see cref="LogicController"/>.
/// </summary>
public sealed partial class GameFieldLogicCore : GameFieldBoard
{
    public enum StateMachineStatus
    {
        /// <summary>Nothing moves. The next input starts the board.</summary>
        Off = 0,

        /// <summary>The board is starting or coming to rest.</summary>
        Passive = 1,

        /// <summary>The board moves, and accepts further input.</summary>
        Active = 2,
    }

    readonly bool _sendStatistics;

    /// <param name="logicController">The screen; null for a headless board.</param>
    /// <param name="autoplay">Whether the board runs as fast as possible instead of following the window's frames.</param>
    public GameFieldLogicCore(IGameFieldLogicController? logicController, bool autoplay, bool sendStatistics,
        GameFieldSettings? settings = null)
    {
        LogicController = logicController;
        Settings = settings ?? new GameFieldSettings();
        Effects = logicController?.Effects;
        Delays.Core = this;
        _sendStatistics = sendStatistics;
        if (!autoplay) FrameClock = new GameFieldTimeController();
        TimeController = FrameClock ?? (IGameFieldTimeController)new GameFieldAutoplayTimeController(this);

        var seeds = new Random(Settings.Seed);
        LogicRandom = new GameFieldRandom(seeds.Next());
        OtherRandom = new GameFieldRandom(seeds.Next());
        Reshuffler = new Reshuffler(this);
        DamageSearcher = new MaximumAreaDamageSearcher(this);
        Chests = new Chests(this);
        Flowerpots = new Flowerpots(this);
        Oysters = new Oysters(this);
        PendantBoxes = new PendantBoxes(this);
        Pinatas = new Pinatas(this);

        Attempt = new GameFieldAttempt(this);
        DifficultyHelp = new DifficultyHelp(this);
        States = new GameFieldStates(this);
        Forks = new ForkQueue(Delays);
        Loop = new StateLoop(this, States, Forks);
        Worker = new GameFieldWorker(this, States, Loop, Forks);
    }

    public event Action<int, string>? OnLog;
    public event Action<string>? OnLogError;
    public event Action<Exception>? OnLogException;

    /// <summary>Raised when the board has come to rest, on the thread that runs it.</summary>
    public event Action? StateLoopFinished;

    /// <summary>Raised when the last goal is reached, while pieces are still moving.</summary>
    public event Action? Won;

    /// <summary>Raised with each special that the player creates with a swap of their own, on the thread that runs the board.</summary>
    public event Action<GameFieldChipData.TYPE>? PlayerMadeSpecial;

    /// <summary>An action for the statistics: name, action, three numbers and two texts.</summary>
    public event Action<string, string, int, int, int, string, string>? ActionsEventSent;

    public IGameFieldLogicController? LogicController { get; }

    /// <summary>Shows everything that the rules do; null if there is neither a screen nor a record.</summary>
    public IGameFieldEffects? Effects { get; private set; }

    public GameFieldSettings Settings { get; }

    /// <summary>The record of this attempt, if one is kept.</summary>
    public AutoplayRecord? Recorder { get; private set; }

    /// <summary>Places the piece with cards in the level; set by the screen.</summary>
    public GameFieldMkController? MkController { get; set; }

    public IGameFieldTimeController TimeController { get; }

    /// <summary>The clock if it follows the frames of the window; null for a headless board.</summary>
    public GameFieldTimeController? FrameClock { get; }

    /// <summary>Logic time of the current step.</summary>
    public double Time => Loop.Time;

    /// <summary>The current time of the clock. Steps may run late.</summary>
    public double ActualTime => TimeController.Time();

    /// <summary>The current fork.</summary>
    public GameFieldStatesResultData? Results => Loop.Results;

    /// <summary>Random numbers for everything that affects the board.</summary>
    public GameFieldRandom LogicRandom { get; }

    /// <summary>Random numbers for everything else, so that it never changes a game.</summary>
    public GameFieldRandom OtherRandom { get; }

    public Reshuffler Reshuffler { get; }
    public MaximumAreaDamageSearcher DamageSearcher { get; }
    public GeneratorsController GeneratorsController { get; private set; } = null!;
    public GameFieldGoalsController GoalsController { get; private set; } = null!;
    public Match3Levels Match3Config { get; private set; } = new();
    public GameFieldFall Fall { get; private set; } = new(new Match3Levels.FallSettings());

    public Chests Chests { get; }
    public Flowerpots Flowerpots { get; }
    public Oysters Oysters { get; }
    public PendantBoxes PendantBoxes { get; }
    public Pinatas Pinatas { get; }

    public int OriginMovesCount => Attempt.OriginMovesCount;

    public int MovesCount
    {
        get => Attempt.MovesCount;
        set => Attempt.MovesCount = value;
    }

    public int MovesSpent => Attempt.MovesSpent;

    /// <summary>Whether the player can make another move while earlier ones are still in progress.</summary>
    public bool HasMoveLeft => Attempt.HasMoveLeft;

    /// <summary>Number of reshuffles that the player did not ask for.</summary>
    public int Reshuffles => Attempt.Reshuffles;

    public LevelData.END_RESON GameEndResult
    {
        get => Attempt.Result;
        set => Attempt.Result = value;
    }

    /// <summary>Time until which the player's input is refused.</summary>
    public double IgnoreInputUntil { get; private set; }

    public int LogLevel => Settings.LogLevel;

    internal GameFieldAttempt Attempt { get; }
    internal DifficultyHelp DifficultyHelp { get; }
    internal GameFieldStates States { get; }
    internal ForkQueue Forks { get; }
    internal StateLoop Loop { get; }
    internal GameFieldWorker Worker { get; }

    public GameFieldStatistics GetStatistics() => Attempt.Statistics;

    /// <summary>Remaining value of the board, in percent of its value at the start.</summary>
    public float FieldValuePercentLeft() => Attempt.FieldValuePercentLeft;

    public bool IsRuntimeActiveOnLevel() => DifficultyHelp.IsActive;

    public RuntimeModel.Adjustment GetRuntimeAdjustment() => DifficultyHelp.Adjustment;

    /// <summary>Overrides the difficulty adjustment for the rest of the attempt.</summary>
    public void SetRuntimeAdjustment(RuntimeModel.Adjustment adjustment, string source) => DifficultyHelp.Set(adjustment, source);

    public void ClearRuntime() => DifficultyHelp.Clear();

    /// <summary>Whether nothing moves or is about to.</summary>
    public bool FieldIsStatic() => Loop.Status == StateMachineStatus.Off;

    public bool IsInputIgnored()
    {
        // After a move the player waits for the oysters to flip.
        var ignored = !HasMoveLeft || GameEndResult != LevelData.END_RESON.NONE || Loop.Status == StateMachineStatus.Passive
            || (HasOysterMechanic && Attempt.HadMove) || ActualTime < IgnoreInputUntil;
        Log(1, $"IsInputIgnored: {ignored}, Moves {MovesCount}, Game status {GameEndResult}, State machine {Loop.Status}, until {IgnoreInputUntil:F2}s");
        return ignored;
    }

    /// <summary>Refuses the player's input for a while, counted from now or from the current step. Never shortens an earlier pause.</summary>
    public void IgnoreInputFor(float delay, bool useActualTime)
    {
        IgnoreInputUntil = Math.Max(IgnoreInputUntil, (useActualTime ? ActualTime : Time) + delay);
        Log(1, $"IgnoreInputFor {delay:F2}s, use actual time? {useActualTime}, ignored until {IgnoreInputUntil:F2}s");
    }

    /// <summary>
    /// Runs a headless board until the game has ended, the logic time reaches the limit, or a listener of <see cref="StateLoopFinished"/> makes no
    /// further move.
    /// </summary>
    public void RunAutoplay(float timeLimit, CancellationToken cancelToken = default)
    {
        Log(0, $"StartAutoplay in thread {Environment.CurrentManagedThreadId}");
        Worker.RunHeadless(timeLimit, cancelToken);
    }

    public void PauseGame(bool pause) => FrameClock?.Pause(pause);

    /// <summary>Stops the board for good, even in the middle of a cascade.</summary>
    public void StopGame() => FrameClock?.Disable();

    public void SetTimeScale(float timeScale) => FrameClock?.SetTimeScale(timeScale);

    public void LogError(string message) => OnLogError?.Invoke(message);

    public void LogException(Exception exception) => OnLogException?.Invoke(exception);

    /// <summary>The text is only built if lines of that level are logged.</summary>
    public void Log(int level, [InterpolatedStringHandlerArgument("", "level")] LogText message)
    {
        if (message.IsWanted) OnLog?.Invoke(level, message.ToStringAndClear());
    }

    public void Log(int level, string message) => Log(level, $"{message}");

    internal bool WantsLog(int level) => OnLog != null && LogLevel >= level;

    internal void FinishStateLoop() => StateLoopFinished?.Invoke();

    internal void TellWin() => Won?.Invoke();

    internal void ReportMadeSpecial(GameFieldChipData.TYPE special) => PlayerMadeSpecial?.Invoke(special);

    internal void SendRuntimeAction(string action, int int1, int int2, int int3, string str1, string str2)
    {
        if (_sendStatistics) ActionsEventSent?.Invoke("runtime", action, int1, int2, int3, str1, str2);
    }
}
