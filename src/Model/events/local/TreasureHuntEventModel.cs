using match3.model;
using MessagePack;
using model.config;
using model.content;

namespace model.events.local;

/// <summary>Items collected in levels fill one chest after another.</summary>
[MessagePackObject]
public sealed class TreasureHuntEventModel : BaseLocalEventModel
{
    /// <summary>The item to collect, by its name in levels.</summary>
    [Key(20)] public LevelData.AdditionalGoalType GoalType;

    [Key(21)] public List<TreasureHuntEventStepModel> StepsProto = [];
}

[MessagePackObject]
public sealed class TreasureHuntEventStepModel
{
    /// <summary>Amount needed for this step, in addition to the previous one.</summary>
    [Key(0)] public int goalsCount;

    [Key(1)] public RewardModel? rewardModel;
}

/// <summary>The player's progress in the hunt.</summary>
public sealed class TreasureHuntEventData : ActiveLocalEventBase<TreasureHuntEventModel>
{
    /// <summary>Amount collected for the current step.</summary>
    public int collectedGoals;

    /// <summary>Number of completed steps.</summary>
    public int currentStep;

    /// <summary>Number of the last completed steps whose rewards the player has received, but not seen.</summary>
    [Passing] public int unseenSteps;

    [Passing] public bool alreadyShownFirstWindow;

    public TreasureHuntEventData() { }

    public TreasureHuntEventData(TreasureHuntEventModel model) : base(model) { }

    public override void Reset()
    {
        base.Reset();
        collectedGoals = currentStep = unseenSteps = 0;
        alreadyShownFirstWindow = false;
    }
}
