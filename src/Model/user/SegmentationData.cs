using model.config;

namespace model.user;

/// <summary>The player's segments, which choose variants of the configuration, offers and help on levels.</summary>
public sealed class SegmentationData : BaseModel
{
    public int rulerSegment;
    public int skillSegment;

    /// <summary>Difficulty of the daily quests, 0 to 3.</summary>
    public int dailyQuestsSegment_v2;

    /// <summary>Overrides the computed segment of the offers unless it is -1.</summary>
    public int offerMainSegment = -1;

    /// <summary>The same for each single offer.</summary>
    public int offerRulerSegment = -1;

    /// <summary>The configuration that the server assigned, by event type.</summary>
    public Dictionary<ServerEventType, string> ModelByType = [];

    public int levelSegment;

    /// <summary>Attempts beyond the first, over all levels.</summary>
    public int losesCountForCurrentSegment;

    /// <summary>Empty when none is assigned.</summary>
    public string GetServerEventModelByType(ServerEventType type) => ModelByType.GetValueOrDefault(type, "");
}
