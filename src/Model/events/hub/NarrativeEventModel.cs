using MessagePack;
using model.content;

namespace model.events.hub;

/// <summary>A story goes on with what won levels bring.</summary>
[MessagePackObject]
public sealed class NarrativeEventModel : BaseHubEventModel;

/// <summary>An episode and its levels.</summary>
[MessagePackObject]
public sealed class NarrativeEventStage : HubEventStage
{
    /// <summary>Follows the number in the names of the levels.</summary>
    [Key(21)] public string LevelsPrefix = "";

    [Key(22)] public int LevelsCount;
    [Key(23)] public List<NarrativeStepModel> Steps = [];

    /// <summary>Items to begin with.</summary>
    [Key(24)] public int DefaultItemCount;

    [Key(25)] public int ItemCountByWin;

    /// <summary>The last step stands for all after it.</summary>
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

    /// <summary>The dialogue that it plays.</summary>
    [Key(3)] public string ScreenplayKey = "";

    [Key(5)] public int Cost;
    [Key(6)] public bool ShowRewardInProgressbar = true;
}
