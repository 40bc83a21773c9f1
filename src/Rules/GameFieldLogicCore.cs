using System.Runtime.CompilerServices;
using match3.model;
using match3.rules.autoplay;
using match3.rules.mechanics;
using match3.rules.search;
using match3.rules.states;

namespace match3.rules;

/// <summary>
/// The simulation of one attempt at a level. It owns the board and resolves every move as a series of timed steps on
/// its own clock. It runs for the screen, on a worker thread, or headless, as fast as it can. It knows no player, no picture and no
/// window; who shows it is its <see cref="LogicController"/>.
/// </summary>
public sealed partial class GameFieldLogicCore
{
    public enum StateMachineStatus
    {
        /// <summary>Nothing moves; the next input starts the board.</summary>
        Off = 0,

        /// <summary>The board is starting or coming to rest.</summary>
        Passive = 1,

        /// <summary>The board moves, and inputs join in.</summary>
        Active = 2,
    }

    readonly bool _sendStatistics;
    readonly GameFieldDelays _delays;
    readonly GameFieldStatesResultPool _resultsPool = new();

    readonly InputState _inputState;
    readonly MatcherState _matcherState;
    readonly AutomatchState _automatchState;
    readonly DestroyState _destroyState;
    readonly DelayedActivationState _delayedActivationState;
    readonly PropellerState _propellerState;
    readonly FallState _fallState;
    readonly ExitState _exitState;
    readonly FloaterState _floaterState;
    readonly ReshuffleState _reshuffleState;
    readonly MagicTimeState _magicTimeState;
    readonly BaseState[] _states;

    GameFieldStatistics _stata = new();

    /// <param name="logicController">The screen; none when the board runs headless.</param>
    /// <param name="autoplay">The board runs as fast as it can instead of on the window's frames.</param>
    public GameFieldLogicCore(IGameFieldLogicController? logicController, bool autoplay, bool sendStatistics,
        GameFieldSettings? settings = null)
    {
        LogicController = logicController;
        Settings = settings ?? new GameFieldSettings();
        Effects = logicController?.Effects;
        _delays = new GameFieldDelays(this);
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

        _states =
        [
            _inputState = new InputState(this),
            _matcherState = new MatcherState(this),
            _automatchState = new AutomatchState(this),
            _destroyState = new DestroyState(this),
            _delayedActivationState = new DelayedActivationState(this),
            _propellerState = new PropellerState(this),
            _fallState = new FallState(this),
            _exitState = new ExitState(this),
            _floaterState = new FloaterState(this),
            _reshuffleState = new ReshuffleState(this),
            _magicTimeState = new MagicTimeState(this),
        ];
    }

    public event Action<int, string>? OnLog;
    public event Action<string>? OnLogError;
    public event Action<Exception>? OnLogException;

    /// <summary>The board has come to rest. Raised on the thread that runs the board.</summary>
    public event Action? StateLoopFinished;

    public IGameFieldLogicController? LogicController { get; }

    /// <summary>Takes everything the rules show; null when neither a screen nor a record is there for it.</summary>
    public IGameFieldEffects? Effects { get; private set; }

    public GameFieldSettings Settings { get; }

    /// <summary>The record of this attempt, if one is kept.</summary>
    public AutoplayRecord? Recorder { get; private set; }

    /// <summary>The collectible piece that a collection may put into the level; set by the screen.</summary>
    public GameFieldMkController? MkController { get; set; }

    public IGameFieldTimeController TimeController { get; }

    /// <summary>The same clock when the frames of the window move it on; null for a headless board.</summary>
    public GameFieldTimeController? FrameClock { get; }

    /// <summary>Logic time of the step being run.</summary>
    public double Time { get; private set; }

    /// <summary>What the clock says now; steps may run late.</summary>
    public double ActualTime => TimeController.Time();

    /// <summary>The fork being run.</summary>
    public GameFieldStatesResultData? Results { get; private set; }

    /// <summary>Decides what happens on the board.</summary>
    public GameFieldRandom LogicRandom { get; }

    /// <summary>Decides everything else, so that it never changes a game.</summary>
    public GameFieldRandom OtherRandom { get; }

    public Reshuffler Reshuffler { get; }
    public MaximumAreaDamageSearcher DamageSearcher { get; }
    public GeneratorsController GeneratorsController { get; private set; } = null!;
    public GameFieldGoalsController GoalsController { get; private set; } = null!;
    public Match3Levels Match3Config { get; private set; } = new();
    public GameFieldFall Fall { get; private set; } = new(new Match3Levels.FallSettings());

    public int FieldWidth { get; private set; }
    public int FieldHeight { get; private set; }
    public int FieldArea => FieldWidth * FieldHeight;

    /// <summary>By cell; null where the level has none.</summary>
    public GameFieldCellData?[] Cells { get; private set; } = [];

    /// <summary>By cell; null where no piece is.</summary>
    public GameFieldChipData?[] Chips { get; private set; } = [];

    /// <summary>By cell; empty on a level without runes.</summary>
    public GameFieldRuneData[] Runes { get; private set; } = [];

    public GameFieldFenceData Fences { get; } = new();
    public Dictionary<int, List<int>> FlowerBedsByZone { get; } = [];

    /// <summary>Top cell, length downwards, the fork that rolled the towel last and when.</summary>
    public List<(int top, int length, int lastForkId, double lastTime)> Towels { get; } = [];

    /// <summary>Top-left cell, size, colour and the pieces still to collect.</summary>
    public List<(int mIndex, int width, int height, uint color, int count)> Mats { get; } = [];

    /// <summary>The popcorn machine that takes the bags, -1 for none.</summary>
    public int TargetPopcornMachineIndex { get; private set; } = -1;

    public Chests Chests { get; }
    public Flowerpots Flowerpots { get; }
    public Oysters Oysters { get; }
    public PendantBoxes PendantBoxes { get; }
    public Pinatas Pinatas { get; }

    public bool HasExitMechanic { get; private set; }
    public bool HasFloaterMechanic { get; private set; }
    public bool HasOysterMechanic { get; private set; }

    /// <summary>The board is larger than the screen shows.</summary>
    public bool HasScrollMechanic { get; private set; }

    public bool HasFlowerPotMechanic { get; private set; }
    public bool HasCarpetMechanic { get; private set; }
    public bool HasUmbrellaMechanic { get; private set; }

    public int OriginMovesCount { get; private set; }
    public int MovesCount { get; set; }
    public int MovesSpent { get; private set; }
    public LevelData.END_RESON GameEndResult { get; set; }

    public int LogLevel => Settings.LogLevel;

    public GameFieldStatistics GetStatistics() => _stata;

    public void LogError(string message) => OnLogError?.Invoke(message);

    public void LogException(Exception exception) => OnLogException?.Invoke(exception);

    /// <summary>The text is put together only when a line of that level is wanted.</summary>
    public void Log(int level, [InterpolatedStringHandlerArgument("", "level")] LogText message)
    {
        if (message.IsWanted) OnLog?.Invoke(level, message.ToStringAndClear());
    }

    public void Log(int level, string message) => Log(level, $"{message}");

    internal bool WantsLog(int level) => OnLog != null && LogLevel >= level;
}
