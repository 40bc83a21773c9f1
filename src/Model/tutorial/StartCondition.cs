using MessagePack;
using model.config;

namespace model.tutorial;

/// <summary>
/// When a tutorial begins. The kind determines the moment; the members shared by all kinds are additional conditions. Negative numbers and empty
/// texts mean no condition.
/// </summary>
[Union(0, typeof(WorldStartCondition))]
[Union(1, typeof(UiStartCondition))]
[Union(2, typeof(QuestStartCondition))]
[Union(3, typeof(CustomEventStartCondition))]
[Union(4, typeof(ScenarioEndCondition))]
[Union(6, typeof(EventStartCondition))]
[Union(7, typeof(EventPanelIconCondition))]
[Union(8, typeof(UiPanelStartCondition))]
[Union(9, typeof(HudBottomIconCondition))]
public abstract class StartCondition
{
    /// <summary>Minimum completed level. During an event's levels, the event's own count is used; the same applies to the next condition.</summary>
    public int match3levelMin = -1;
    public int match3levelNot = -1;

    /// <summary>The completed level of the main series, wherever the player is.</summary>
    public int match3levelMax = -1;

    /// <summary>Exact completed level, only in the main series.</summary>
    public int match3level = -1;

    public int livesCount = -1;
    public string activeEvent = "";
    public string eventIsNotEnd = "";

    /// <summary>Exact number of stars.</summary>
    public int stars = -1;
    public int minStars = -1;

    /// <summary>Quests that must all be active.</summary>
    public List<string> quests = [];

    /// <summary>Quests of which at least one must be active.</summary>
    public List<string> anyQuests = [];

    public string questNotStarted = "";
    public string questCompleted = "";
    public string questNotCompleted = "";
    public string tutorialNotCompleted = "";
    public string tutorialCompleted = "";

    /// <summary>The scene that must be open or opening.</summary>
    public string currentScene = "";

    /// <summary>Whether it may also begin on the high road.</summary>
    public bool activeInLevelCap;

    /// <summary>The same as the record's kind. Tutorials are found by it.</summary>
    public StartConditionType type;

    public List<ResourceGroup> loadedExpansions = [];
    public CustomStartCondition? customStartCondition;

    /// <summary>Only for players who started with this version of the game or an earlier one.</summary>
    public int maxInstallVersion = -1;

    public bool checkInternet;
}

/// <summary>A condition that a feature checks.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class CustomStartCondition
{
    /// <summary>Name of the feature.</summary>
    public string type = "";

    /// <summary>The condition, in a form that the feature understands.</summary>
    public string param = "";
}

public enum StartConditionType
{
    world = 0,
    ui = 1,
    quest = 2,
    custom = 3,
    eventStart = 4,
    eventIcon = 5,
    scenarioEnd = 6,
    miniGame = 7,
    uiPanel = 8,
    hudBottomIcon = 9,
}
