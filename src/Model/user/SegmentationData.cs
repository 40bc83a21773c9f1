using model.config;

namespace model.user;

/// <summary>The player's segments, which select variants of the configuration, offers, and help in levels.</summary>
public sealed class SegmentationData : BaseModel
{
    public int rulerSegment;
    public int skillSegment;

    /// <summary>Difficulty of the daily quests, 0 to 3.</summary>
    public int dailyQuestsSegment_v2;

    /// <summary>Overrides the calculated segment for offers, unless it is -1.</summary>
    public int offerMainSegment = -1;

    /// <summary>The same for individual offers.</summary>
    public int offerRulerSegment = -1;

    /// <summary>The configurations assigned by the server, by type of event.</summary>
    public Dictionary<ServerEventType, string> ModelByType = [];

    public int levelSegment;

    /// <summary>Number of repeated attempts in all levels.</summary>
    public int losesCountForCurrentSegment;

    /// <summary>Returns an empty text if none is assigned.</summary>
    public string GetServerEventModelByType(ServerEventType type) => ModelByType.GetValueOrDefault(type, "");
}
