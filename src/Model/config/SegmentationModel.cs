using MessagePack;

namespace model.config;

/// <summary>How players are sorted into segments, each of which may have configurations of its own.</summary>
[MessagePackObject]
public sealed class SegmentationModel
{
    /// <summary>In the order in which they are decided.</summary>
    [Key(0)] public List<SegmentationEntityModel> segmentations = [];

    [Key(1)] public LevelSegmentationModel? levelSegmentationModel;
}

/// <summary>The segments of one feature.</summary>
[MessagePackObject]
public sealed class SegmentationEntityModel : BaseModel
{
    [Key(0)] public SegmentationEntityType type;

    /// <summary>The first that fits the player is the one.</summary>
    [Key(1)] public List<SegmentModel> segments = [];

    /// <summary>How the progress in the feature moves the value by which the player is sorted.</summary>
    [Key(2)] public List<SegmentOffset> SegmentOffsets = [];

    [Key(3)] public int MaxSegmentValue;
}

/// <summary>A segment fits when any of its items does.</summary>
[MessagePackObject]
public sealed class SegmentModel
{
    [Key(0)] public int id;
    [Key(1)] public List<SegmentItem> items = [];
}

/// <summary>An item fits when all of its conditions hold, and never without any.</summary>
[MessagePackObject]
public sealed class SegmentItem
{
    [Key(0)] public List<SegmentCondition> conditions = [];
    [Key(1)] public string id = "";
}

[MessagePackObject]
public sealed class SegmentCondition
{
    [Key(0)] public SegmentConditionType type;
    [Key(1)] public ComparisonType comparison;

    /// <summary>What the player's property is compared with; numbers as text.</summary>
    [Key(2)] public string value = "";
}

/// <summary>What a progress from the minimum up to, but without, the maximum adds.</summary>
[MessagePackObject]
public sealed class SegmentOffset : BaseModel
{
    [Key(0)] public int Min;
    [Key(1)] public int Max;
    [Key(2)] public int Offset;
}
