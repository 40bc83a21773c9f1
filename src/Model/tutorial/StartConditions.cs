using MessagePack;
using model.config;

namespace model.tutorial;

/// <summary>Begins when a scene other than the board has opened.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class WorldStartCondition : StartCondition
{
    /// <summary>Whether it may already begin when the window is about to open.</summary>
    public bool enableInPreShow;
}

/// <summary>Begins when a window has opened.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class UiStartCondition : StartCondition
{
    public string id = "";

    /// <summary>Whether it begins when the window has closed instead.</summary>
    public bool onClose;

    /// <summary>Whether it begins when the window starts to open instead.</summary>
    public bool preShow;
}

/// <summary>Begins when a panel has appeared and no window is open.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class UiPanelStartCondition : StartCondition
{
    public string id = "";

    /// <summary>Whether it begins when the panel has disappeared instead.</summary>
    public bool onClose;
}

/// <summary>Begins when a feature raises the event.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class CustomEventStartCondition : StartCondition
{
    public string eventName = "";
}

/// <summary>Begins when a local event starts.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class EventStartCondition : StartCondition
{
    public string eventName = "";
}

/// <summary>Begins when the icon of an event appears.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class EventPanelIconCondition : StartCondition
{
    public string id = "";
}

/// <summary>Begins when a button at the bottom of the town appears.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class HudBottomIconCondition : StartCondition
{
    public string id = "";
}

/// <summary>Begins when a quest is completed.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class QuestStartCondition : StartCondition
{
    public string id = "";
}

/// <summary>Begins when a scenario has ended. Currently unused.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class ScenarioEndCondition : StartCondition
{
    public string id = "";
}

/// <summary>Reads each condition as the type of its kind.</summary>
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
