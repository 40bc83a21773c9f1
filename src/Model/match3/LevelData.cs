using Newtonsoft.Json;

namespace match3.model;

/// <summary>
/// The level being played: the contents of its level file and the state of the current attempt. Cells count from
/// the top-left one, row by row.
/// </summary>
public sealed partial class LevelData
{
    public const StartBoosterSourceType TestBoostersSourceType = StartBoosterSourceType.WindowSelect;

    public bool isBonus;
    public bool isDaily;
    public int levelVersion;

    /// <summary>0 ordinary, 1 hard, 2 very hard; below 0 counts as ordinary.</summary>
    public int difficult = -1;

    public int planDifficult;
    public List<GoalData> goals = [];

    /// <summary>Planned value of the board in percent, by moves spent; the board helps or hardens to stay near it.</summary>
    public List<int> runtime = [];

    /// <summary>Colours that the generators favour, most favoured first.</summary>
    public List<uint> runtimeColors = [];

    /// <summary>Number of a shared difficulty curve, counted from 1; 0 for the level's own.</summary>
    public int runtimeCurve;

    /// <summary>Weight of each colour, green first.</summary>
    public List<uint> colorsWeights = [];

    public List<uint> chips = [];
    public List<uint> cells = [];

    /// <summary>Rune types, each at the top-left cell of its rune.</summary>
    public List<uint> runes = [];

    /// <summary>Groups of flower beds that bloom together.</summary>
    public List<List<int>> zones = [];

    /// <summary>Cells that the boosters chosen before the level take last.</summary>
    public List<int> start_booster_indexes = [];

    public List<ExitData> exits = [];
    public int fieldWidth;
    public int fieldHeight;
    public List<GameFieldGeneratorData> generatorsData = [];
    public List<LevelGameFieldViewportTriggerData> viewPortTriggersData = [];
    public GameFieldTutorialData? tutorial;

    /// <summary>Pairs of neighbouring cells.</summary>
    public List<int> fences = [];

    public List<int> clouds = [];

    /// <summary>Cells where the pendants of a pendant box prefer to land.</summary>
    public List<int> boxPendantZones = [];

    /// <summary>Pairs of a chest's cell and its priority; the lowest opens first.</summary>
    public List<int> chestPriorities = [];

    /// <summary>Cells where flowers prefer to land.</summary>
    public List<int> flowerpotZones = [];

    /// <summary>Pairs of a towel's top cell and its length.</summary>
    public List<int> towels = [];

    /// <summary>Groups of four: top-left cell, bottom-right cell, colour, pieces to collect.</summary>
    public List<int> mats = [];

    /// <summary>Groups of six: id of the set, weights of the five pieces a pinata may release.</summary>
    public List<List<uint>> pinataSets = [];

    /// <summary>Activation order, bags and bombs of each popcorn machine, by its top-left cell.</summary>
    public Dictionary<int, List<uint>> popcornMachines = [];

    public List<int> hiddenFields = [];
    public List<int> carpets = [];
    public int formatVersion;

    [JsonIgnore] public string levelName = "";

    readonly HashSet<int> _exits = [];
    readonly HashSet<Mechanics> _mechanics = [];

    public bool IndexHasExit(int index) => _exits.Contains(index);

    public bool HasMechanic(Mechanics mechanic) => _mechanics.Contains(mechanic);

    public IReadOnlySet<Mechanics> MechanicsList() => _mechanics;
}

/// <summary>Kept with the level; nothing acts on it.</summary>
public sealed class LevelGameFieldViewportTriggerData
{
    public int index;
    public List<TriggerData> triggers = [];

    public sealed class TriggerData
    {
        public int goal_id;
        public int goal_value;
    }
}
