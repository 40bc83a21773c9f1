using MessagePack;
using model.config;
using model.content;

namespace model.events.local;

/// <summary>Won levels bring pickaxes, with which the player digs up what is buried in a field.</summary>
[MessagePackObject]
public sealed class TreasureEraEventModel : BaseLocalEventModel
{
    [Key(20)] public Window PreviewWindow;
    [Key(21)] public List<TreasureEraEventStage> Stages = [];

    /// <summary>How likely a field stays as it is drawn, instead of being turned upside down or from left to right.</summary>
    [Key(22)] public float HorizontalFlipChance;
    [Key(23)] public float VerticalFlipChance;
}

[MessagePackObject]
public sealed class TreasureEraEventStage
{
    /// <summary>The fields of which one is drawn: for each cell of each row the number of what lies there, or -1.</summary>
    [Key(0)] public List<int[][]> Variants = [];

    [Key(1)] public RewardModel? StageReward;
}

/// <summary>The player's pickaxes and field.</summary>
public sealed class TreasureEraEventData : ActiveLocalEventBase<TreasureEraEventModel>
{
    public int CollectedPickaxesCount;
    public int UsedPickaxesCount;

    /// <summary>The stage whose field it is; -1 before the first.</summary>
    public int CurrentStage = -1;

    /// <summary>The cells of each column; null before there is a field.</summary>
    public TreasureEraEventFieldPoint[][]? CurrentLevelState;

    public bool PreviewShown;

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
    /// <summary>The number of what lies there, or -1.</summary>
    public int v;

    /// <summary>The find has been dug up.</summary>
    public bool o;
}
