using MessagePack;
using model.config;

namespace model.tutorial;

/// <summary>
/// When a tutorial begins: the kind says at which moment, the members that all kinds share what has to be true then. Numbers
/// below 0 and empty texts ask for nothing.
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
    /// <summary>The highest completed level is at least this. On an event's levels its own count; so for the next one.</summary>
    public int match3levelMin = -1;
    public int match3levelNot = -1;

    /// <summary>The highest completed level of the main track, wherever the player is.</summary>
    public int match3levelMax = -1;

    /// <summary>Exactly this level, and on the main track.</summary>
    public int match3level = -1;

    public int livesCount = -1;
    public string activeEvent = "";
    public string eventIsNotEnd = "";

    /// <summary>The player has exactly this many stars.</summary>
    public int stars = -1;
    public int minStars = -1;

    /// <summary>All of them are active.</summary>
    public List<string> quests = [];

    /// <summary>At least one of them is active.</summary>
    public List<string> anyQuests = [];

    public string questNotStarted = "";
    public string questCompleted = "";
    public string questNotCompleted = "";
    public string tutorialNotCompleted = "";
    public string tutorialCompleted = "";

    /// <summary>This scene is open or opening.</summary>
    public string currentScene = "";

    /// <summary>The tutorial may also begin on the high road, where players wait for new levels.</summary>
    public bool activeInLevelCap;

    /// <summary>Says the same as the record's kind. The tutorial is looked for under this.</summary>
    public StartConditionType type;

    public List<ResourceGroup> loadedExpansions = [];
    public CustomStartCondition? customStartCondition;

    /// <summary>Only players who began with this version of the game or an earlier one.</summary>
    public int maxInstallVersion = -1;

    public bool checkInternet;
}

/// <summary>A question to one of the features.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class CustomStartCondition
{
    /// <summary>The name of the feature that is asked.</summary>
    public string type = "";

    /// <summary>The question, in words that the feature knows.</summary>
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
