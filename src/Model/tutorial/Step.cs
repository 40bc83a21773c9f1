using MessagePack;
using Newtonsoft.Json;

namespace model.tutorial;

/// <summary>Everything that a tutorial shows at the same time, and how it ends.</summary>
[MessagePackObject]
public sealed class Step
{
    [Key(0)] public CompleteCondition? completeCondition;

    /// <summary>Actions at the start of the step.</summary>
    [Key(1)] public TutorialStepAction? action;

    [Key(5), JsonConverter(typeof(TutorialStepsConvertor))]
    public List<StepHighlight> highlights = [];

    [Key(6)] public bool showTapToContinue;

    /// <summary>Seconds between the previous step and this one.</summary>
    [Key(7)] public float stepDelay;

    [Key(8)] public float animDelay = 0.3f;
}

/// <summary>The event that ends a step.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class CompleteCondition
{
    public ConditionType type;

    /// <summary>
    /// The window, panel, scene, quest or custom event that must be concerned; for a time-out, the seconds. Quests and scenes may be "any".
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

        /// <summary>A window starts to show.</summary>
        showWindow = 10,
        startLoad = 11,
        hidingScene = 12,
        openScene = 13,

        /// <summary>A window has disappeared completely.</summary>
        fullCloseWindow = 14,
    }
}

/// <summary>An action that the tutorial performs.</summary>
[MessagePackObject]
public sealed class TutorialStepAction
{
    [Key(0)] public ActionType type;

    /// <summary>The target: a window, a panel, a scene, the name of a feature's controller, or the view to show.</summary>
    [Key(1)] public string target = "";

    /// <summary>Name of a custom action, or the content group of the view.</summary>
    [Key(2)] public string param = "";

    /// <summary>Seconds before it is performed.</summary>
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
