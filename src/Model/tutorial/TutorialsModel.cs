using MessagePack;
using Newtonsoft.Json;

namespace model.tutorial;

/// <summary>The tutorials of the game. Where several could begin at the same moment, the first one does.</summary>
[MessagePackObject]
public sealed class TutorialsModel
{
    [Key(0)] public List<TutorialModel> Tutorials = [];
}

/// <summary>Explains one thing, step by step.</summary>
[MessagePackObject]
public sealed class TutorialModel
{
    /// <summary>By which the player's state remembers that it is done.</summary>
    [Key(0)] public string id = "";

    /// <summary>Never done: it can begin again.</summary>
    [Key(1)] public bool isRepeating;

    [Key(2)] public List<Step> steps = [];

    /// <summary>One of them is enough.</summary>
    [Key(3), JsonConverter(typeof(TutorialStartConditionConverter))]
    public List<StartCondition> startConditions = [];

    /// <summary>Takes the panels away at its start. They come back by themselves only if it fails.</summary>
    [Key(4)] public bool disablePanelsBeforeTutorial;

    /// <summary>Brings the panels back at its end.</summary>
    [Key(5)] public bool enablePanelsBeforeTutorial;

    /// <summary>One that repeats does so only after the next launch.</summary>
    [Key(6)] public bool oneInGameSession;

    /// <summary>Nothing can be touched until its first step says so.</summary>
    [Key(7)] public bool disableInputOnStart;

    /// <summary>Makes no sense without a connection.</summary>
    [Key(8)] public bool disableTutorialOnLostInternet;

    /// <summary>Goes on pointing at something when all has been said.</summary>
    [Key(9)] public AfterTutorialPointerConfig? afterTutorialPointer;
}
