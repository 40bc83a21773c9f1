using MessagePack;

namespace model.config;

/// <summary>Gives more moves to players who lose often.</summary>
[MessagePackObject]
public sealed class LevelSegmentationModel : BaseModel
{
    [Key(0)] public bool available;

    /// <summary>Beyond the listed levels, the segment is determined again after this many levels.</summary>
    [Key(1)] public int levelDelta;

    [Key(2)] public List<LevelSegment> baseSegments = [];
    [Key(3)] public List<LevelSegmentationItem> levelSegmentationItems = [];
    [Key(4)] public List<AdditionalMovesByDifficult> additionalMoves = [];

    /// <summary>Kinds of levels without extra moves.</summary>
    [Key(5)] public bool needCheckBonus;
    [Key(6)] public bool needCheckRuntime;
    [Key(7)] public bool needCheckTutorial;
    [Key(8)] public bool needCheckPlayTest;

    /// <summary>Returns the highest listed level; -1 if there is none.</summary>
    public int GetMaxCustomLevel() => levelSegmentationItems.SelectMany(item => item.levels).Append(-1).Max();

    public int GetAdditionalMovesBySegment(int segment, int planDifficult)
    {
        if (!available || segment >= additionalMoves.Count) return 0;
        return additionalMoves.Find(entry => entry.segment == segment && entry.min <= planDifficult && planDifficult <= entry.max)?.moves ?? 0;
    }
}

/// <summary>Segments that are determined at certain completed levels. The first match is used.</summary>
[MessagePackObject]
public sealed class LevelSegmentationItem : BaseModel
{
    [Key(0)] public List<int> levels = [];
    [Key(1)] public List<LevelSegment> segments = [];
}

/// <summary>A segment for players within a range of losses and money, limits included.</summary>
[MessagePackObject]
public sealed class LevelSegment : BaseModel
{
    [Key(0)] public int losesCountMin;
    [Key(1)] public int losesCountMax;
    [Key(2)] public int cashValueMin;
    [Key(3)] public int cashValueMax;
    [Key(4)] public int segment;
}

/// <summary>Extra moves of a segment for levels within a range of difficulty, limits included.</summary>
[MessagePackObject]
public sealed class AdditionalMovesByDifficult : BaseModel
{
    [Key(0)] public int min;
    [Key(1)] public int max;
    [Key(2)] public int moves;
    [Key(3)] public int segment;
}
