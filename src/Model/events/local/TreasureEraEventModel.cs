using MessagePack;
using model.config;
using model.content;

namespace model.events.local;

/// <summary>Won levels bring pickaxes, with which the player digs for things buried in a field.</summary>
[MessagePackObject]
public sealed class TreasureEraEventModel : BaseLocalEventModel
{
    [Key(20)] public Window PreviewWindow;
    [Key(21)] public List<TreasureEraEventStage> Stages = [];

    /// <summary>Probability that a field is used as it is, instead of being mirrored.</summary>
    [Key(22)] public float HorizontalFlipChance;
    [Key(23)] public float VerticalFlipChance;
}

[MessagePackObject]
public sealed class TreasureEraEventStage
{
    /// <summary>Possible fields: for each cell of each row, the index of the thing buried there, or -1.</summary>
    [Key(0)] public List<int[][]> Variants = [];

    [Key(1)] public RewardModel? StageReward;
}

/// <summary>The player's pickaxes, and the current field.</summary>
public sealed class TreasureEraEventData : ActiveLocalEventBase<TreasureEraEventModel>
{
    public int CollectedPickaxesCount;
    public int UsedPickaxesCount;

    /// <summary>The stage of the current field; -1 before the first.</summary>
    public int CurrentStage = -1;

    /// <summary>The cells by column; null before there is a field.</summary>
    [Passing] public TreasureEraEventFieldPoint[][]? CurrentLevelState;

    [Passing] public bool PreviewShown;

    public TreasureEraEventData() { }

    public TreasureEraEventData(TreasureEraEventModel model) : base(model) { }

    public override void Reset()
    {
        base.Reset();
        CollectedPickaxesCount = UsedPickaxesCount = CurrentStage = 0;
        CurrentLevelState = null;
        PreviewShown = false;
    }
}

/// <summary>A cell of the field.</summary>
public sealed class TreasureEraEventFieldPoint
{
    /// <summary>The index of the thing buried there, or -1.</summary>
    public int v;

    /// <summary>Whether it has been dug up.</summary>
    public bool o;
}
