using Newtonsoft.Json;

namespace match3.model;

/// <summary>The current level: the contents of its file and the state of the attempt. Cells are counted row by row from the top left.</summary>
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

    /// <summary>Planned value of the board in percent, by the number of spent moves. The board helps or hardens to stay close to it.</summary>
    public List<int> runtime = [];

    /// <summary>Colours that generators prefer, in that order.</summary>
    public List<uint> runtimeColors = [];

    /// <summary>Number of a shared difficulty curve, counted from 1; 0 for the level's own.</summary>
    public int runtimeCurve;

    /// <summary>Weight of each colour, green first.</summary>
    public List<uint> colorsWeights = [];

    public List<uint> chips = [];
    public List<uint> cells = [];

    /// <summary>Types of runes, each at its top-left cell.</summary>
    public List<uint> runes = [];

    /// <summary>Groups of flower beds that bloom together.</summary>
    public List<List<int>> zones = [];

    /// <summary>Cells that start boosters use only if there are no others.</summary>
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

    /// <summary>Preferred cells for the pendants of a pendant box.</summary>
    public List<int> boxPendantZones = [];

    /// <summary>Pairs of a chest's cell and its priority; the lowest opens first.</summary>
    public List<int> chestPriorities = [];

    /// <summary>Preferred cells for flowers.</summary>
    public List<int> flowerpotZones = [];

    /// <summary>Pairs of a towel's top cell and its length.</summary>
    public List<int> towels = [];

    /// <summary>Groups of four: top-left cell, bottom-right cell, colour, pieces to collect.</summary>
    public List<int> mats = [];

    /// <summary>Groups of six: id of the set, and the weights of the five possible contents.</summary>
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

/// <summary>Stored with the level, but unused.</summary>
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
