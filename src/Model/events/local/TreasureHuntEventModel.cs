using match3.model;
using MessagePack;
using model.content;

namespace model.events.local;

/// <summary>Something is collected in levels, and fills one chest after the other.</summary>
[MessagePackObject]
public sealed class TreasureHuntEventModel : BaseLocalEventModel
{
    /// <summary>What the player collects in levels, as levels count it.</summary>
    [Key(20)] public LevelData.AdditionalGoalType GoalType;

    [Key(21)] public List<TreasureHuntEventStepModel> StepsProto = [];
}

[MessagePackObject]
public sealed class TreasureHuntEventStepModel
{
    /// <summary>Counted from the step before it.</summary>
    [Key(0)] public int goalsCount;

    [Key(1)] public RewardModel? rewardModel;
}

/// <summary>What the player has collected.</summary>
public sealed class TreasureHuntEventData : ActiveLocalEventBase<TreasureHuntEventModel>
{
    /// <summary>What the player has collected towards the current step.</summary>
    public int collectedGoals;

    /// <summary>How many steps of the hunt are completed.</summary>
    public int currentStep;

    public bool alreadyShownFirstWindow;

    public TreasureHuntEventData() { }

    public TreasureHuntEventData(TreasureHuntEventModel model) : base(model) { }

    public override void Reset()
    {
        base.Reset();
        collectedGoals = currentStep = 0;
        alreadyShownFirstWindow = false;
    }
}
