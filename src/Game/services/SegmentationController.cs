using core;
using model.config;

namespace services;

/// <summary>Sorts the player into segments, which have configurations of their own. So far there are none.</summary>
public sealed class SegmentationController : BaseController
{
    /// <summary>What the player's segment appends to the name of a configuration.</summary>
    public string GetConfigPostfix(SegmentationEntityType type) => "";

    /// <summary>The variant of what is configured that the player gets.</summary>
    public int GetSegmentIndex(SegmentationEntityType type) => type == SegmentationEntityType.local_events_id
        ? Math.Max(SystemController.User.segmentationData.offerRulerSegment, 0)
        : 0;

    /// <summary>Moves beyond the level's own for a player who loses a lot.</summary>
    public int GetAdditionalMovesCount(int planDifficult, bool isBonus, bool hasTutorial, bool isPlayTest, bool hasRuntime)
    {
        if (SystemModel.SegmentationModel?.levelSegmentationModel is not { } model) return 0;
        bool isExempt = isBonus && model.needCheckBonus || hasTutorial && model.needCheckTutorial
            || isPlayTest && model.needCheckPlayTest || hasRuntime && model.needCheckRuntime;
        return isExempt ? 0 : model.GetAdditionalMovesBySegment(SystemController.User.segmentationData.levelSegment, planDifficult);
    }
}
