using MessagePack;
using model.config;

namespace model.tutorial;

/// <summary>A scene other than the board has opened.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class WorldStartCondition : StartCondition
{
    /// <summary>It is enough that the window is about to open.</summary>
    public bool enableInPreShow;
}

/// <summary>A window has opened.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class UiStartCondition : StartCondition
{
    public string id = "";

    /// <summary>The lesson begins when the window has closed instead.</summary>
    public bool onClose;

    /// <summary>Or it begins to open.</summary>
    public bool preShow;
}

/// <summary>A panel has appeared, and no window is open.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class UiPanelStartCondition : StartCondition
{
    public string id = "";

    /// <summary>The lesson begins when the panel has gone instead.</summary>
    public bool onClose;
}

/// <summary>A feature says that its moment has come.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class CustomEventStartCondition : StartCondition
{
    public string eventName = "";
}

/// <summary>An event of the player's own starts.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class EventStartCondition : StartCondition
{
    public string eventName = "";
}

/// <summary>The icon of an event appears.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class EventPanelIconCondition : StartCondition
{
    public string id = "";
}

/// <summary>A button of the bar at the bottom appears.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class HudBottomIconCondition : StartCondition
{
    public string id = "";
}

/// <summary>A quest is completed.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class QuestStartCondition : StartCondition
{
    public string id = "";
}

/// <summary>A scenario has ended. Nothing asks for it yet.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class ScenarioEndCondition : StartCondition
{
    public string id = "";
}

/// <summary>Reads each condition as its kind's.</summary>
public sealed class TutorialStartConditionConverter() : KindListConverter<StartCondition, StartConditionType>(nameof(StartCondition.type))
{
    protected override Type? FindType(StartConditionType kind) => kind switch
    {
        StartConditionType.world => typeof(WorldStartCondition),
        StartConditionType.ui => typeof(UiStartCondition),
        StartConditionType.quest => typeof(QuestStartCondition),
        StartConditionType.custom => typeof(CustomEventStartCondition),
        StartConditionType.eventStart => typeof(EventStartCondition),
        StartConditionType.eventIcon => typeof(EventPanelIconCondition),
        StartConditionType.scenarioEnd => typeof(ScenarioEndCondition),
        StartConditionType.uiPanel => typeof(UiPanelStartCondition),
        StartConditionType.hudBottomIcon => typeof(HudBottomIconCondition),
        _ => null,
    };
}
