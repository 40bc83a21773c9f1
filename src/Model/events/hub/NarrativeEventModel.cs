using MessagePack;
using model.content;

namespace model.events.hub;

/// <summary>An event in which items from won levels continue a story.</summary>
[MessagePackObject]
public sealed class NarrativeEventModel : BaseHubEventModel;

/// <summary>An episode with its levels.</summary>
[MessagePackObject]
public sealed class NarrativeEventStage : HubEventStage
{
    /// <summary>The suffix in the names of its levels, after the number.</summary>
    [Key(21)] public string LevelsPrefix = "";

    [Key(22)] public int LevelsCount;
    [Key(23)] public List<NarrativeStepModel> Steps = [];

    /// <summary>Initial number of items.</summary>
    [Key(24)] public int DefaultItemCount;

    [Key(25)] public int ItemCountByWin;

    /// <summary>Returns a step. Beyond the end, the last one is repeated.</summary>
    public NarrativeStepModel GetStepModel(int index) => Steps[Math.Min(index, Steps.Count - 1)];

    public NarrativeStepModel GetLastStepModel() => Steps[^1];

    public int GetMaxStep() => Steps.Count;
}

/// <summary>A scene of the story.</summary>
[MessagePackObject]
public sealed class NarrativeStepModel
{
    [Key(1)] public string LevelKey = "";
    [Key(2)] public RewardModel? RewardModel;

    /// <summary>The id of its dialogue.</summary>
    [Key(3)] public string ScreenplayKey = "";

    [Key(5)] public int Cost;
    [Key(6)] public bool ShowRewardInProgressbar = true;
}
