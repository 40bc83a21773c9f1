using MessagePack;
using Newtonsoft.Json;

namespace model.tutorial;

/// <summary>What a tutorial shows at once, until something happens.</summary>
[MessagePackObject]
public sealed class Step
{
    [Key(0)] public CompleteCondition? completeCondition;

    /// <summary>Done as the step begins.</summary>
    [Key(1)] public TutorialStepAction? action;

    [Key(5), JsonConverter(typeof(TutorialStepsConvertor))]
    public List<StepHighlight> highlights = [];

    [Key(6)] public bool showTapToContinue;

    /// <summary>Seconds between the end of the last step and this one.</summary>
    [Key(7)] public float stepDelay;

    [Key(8)] public float animDelay = 0.3f;
}

/// <summary>The event that ends a step.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class CompleteCondition
{
    public ConditionType type;

    /// <summary>
    /// What it has to happen to: a window, panel or scene, a quest, the name of a custom event; or the seconds of a time-out.
    /// Quests and scenes may be "any".
    /// </summary>
    public string target = "";

    public enum ConditionType
    {
        /// <summary>A tap anywhere.</summary>
        soft = 0,
        openWindow = 1,
        closeWindow = 2,
        startMatch3 = 3,
        completeQuest = 4,
        selectStartBooster = 5,
        customEvent = 6,
        closePanel = 7,
        openPanel = 8,
        timeOut = 9,

        /// <summary>A window begins to show.</summary>
        showWindow = 10,
        startLoad = 11,
        hidingScene = 12,
        openScene = 13,

        /// <summary>A window has gone altogether.</summary>
        fullCloseWindow = 14,
    }
}

/// <summary>Something that a tutorial does for the player.</summary>
[MessagePackObject]
public sealed class TutorialStepAction
{
    [Key(0)] public ActionType type;

    /// <summary>The window, panel or scene, a feature by the name of its controller, or the view to show.</summary>
    [Key(1)] public string target = "";

    /// <summary>What a custom action is called, or the group of the view to show.</summary>
    [Key(2)] public string param = "";

    /// <summary>Seconds to wait before it.</summary>
    [Key(3)] public float delay;

    public enum ActionType
    {
        closeWindow = 0,
        openWindow = 1,
        playMatch3 = 2,
        hubScrollTo = 3,
        customAction = 4,
        disableInput = 5,
        enableInput = 6,
        hidePanels = 7,
        setPanelsActive = 8,
        closePanel = 9,
        showGameObject = 10,
    }
}
