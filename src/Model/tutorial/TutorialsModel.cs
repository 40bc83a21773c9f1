using MessagePack;
using Newtonsoft.Json;

namespace model.tutorial;

/// <summary>All tutorials. If several could begin at the same moment, the first one does.</summary>
[MessagePackObject]
public sealed class TutorialsModel
{
    [Key(0)] public List<TutorialModel> Tutorials = [];
}

/// <summary>A tutorial about one thing, with several steps.</summary>
[MessagePackObject]
public sealed class TutorialModel
{
    /// <summary>The id by which the player's state remembers it.</summary>
    [Key(0)] public string id = "";

    /// <summary>Whether it can be repeated.</summary>
    [Key(1)] public bool isRepeating;

    [Key(2)] public List<Step> steps = [];

    /// <summary>Possible start conditions; one is enough.</summary>
    [Key(3), JsonConverter(typeof(TutorialStartConditionConverter))]
    public List<StartCondition> startConditions = [];

    /// <summary>Whether it hides the panels at its start. They return automatically only if it fails.</summary>
    [Key(4)] public bool disablePanelsBeforeTutorial;

    /// <summary>Whether it shows the panels at its end.</summary>
    [Key(5)] public bool enablePanelsBeforeTutorial;

    /// <summary>Whether a repeated tutorial waits for the next launch.</summary>
    [Key(6)] public bool oneInGameSession;

    /// <summary>Whether input is blocked until the first step allows it.</summary>
    [Key(7)] public bool disableInputOnStart;

    /// <summary>Whether it requires a connection.</summary>
    [Key(8)] public bool disableTutorialOnLostInternet;

    /// <summary>An arrow that stays after the last step.</summary>
    [Key(9)] public AfterTutorialPointerConfig? afterTutorialPointer;
}
