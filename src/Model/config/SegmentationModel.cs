using MessagePack;

namespace model.config;

/// <summary>How players are divided into segments, which can have configurations of their own.</summary>
[MessagePackObject]
public sealed class SegmentationModel
{
    /// <summary>In the order in which they are determined.</summary>
    [Key(0)] public List<SegmentationEntityModel> segmentations = [];

    [Key(1)] public LevelSegmentationModel? levelSegmentationModel;
}

/// <summary>The segments of one feature.</summary>
[MessagePackObject]
public sealed class SegmentationEntityModel : BaseModel
{
    [Key(0)] public SegmentationEntityType type;

    /// <summary>The first matching segment is used.</summary>
    [Key(1)] public List<SegmentModel> segments = [];

    /// <summary>How progress in the feature changes the value that determines the segment.</summary>
    [Key(2)] public List<SegmentOffset> SegmentOffsets = [];

    [Key(3)] public int MaxSegmentValue;
}

/// <summary>A segment matches if any of its items does.</summary>
[MessagePackObject]
public sealed class SegmentModel
{
    [Key(0)] public int id;
    [Key(1)] public List<SegmentItem> items = [];
}

/// <summary>An item matches if all its conditions are met. Without conditions it never matches.</summary>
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

    /// <summary>The value for the comparison; numbers as text.</summary>
    [Key(2)] public string value = "";
}

/// <summary>The offset for progress from the minimum (inclusive) to the maximum (exclusive).</summary>
[MessagePackObject]
public sealed class SegmentOffset : BaseModel
{
    [Key(0)] public int Min;
    [Key(1)] public int Max;
    [Key(2)] public int Offset;
}
