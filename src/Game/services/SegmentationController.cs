using System.Globalization;
using core;
using model.config;

namespace services;

/// <summary>Sorts the player into segments, which have configurations of their own.</summary>
public sealed class SegmentationController : BaseController
{
    /// <summary>What the player's segment appends to the name of a configuration.</summary>
    public string GetConfigPostfix(SegmentationEntityType type) =>
        SystemModel.SegmentationModel?.segmentations.Find(entity => entity.type == type)?.segments.Find(Fits) is { } segment ? $"_seg_{segment.id}" : "";

    /// <summary>The variant of what is configured that the player gets.</summary>
    public int GetSegmentIndex(SegmentationEntityType type) => type == SegmentationEntityType.local_events_id
        ? Math.Max(SystemController.User.segmentationData.offerRulerSegment, 0)
        : 0;

    /// <summary>How far the player has come in a feature moves the value by which he is sorted.</summary>
    /// <param name="currentProgress">In percent.</param>
    public void Update(SegmentationEntityType type, float currentProgress)
    {
        var data = SystemController.User.segmentationData;
        switch (type)
        {
            case SegmentationEntityType.Ruler: data.rulerSegment = Move(type, data.rulerSegment, currentProgress); break;
            case SegmentationEntityType.SkillEvent: data.skillSegment = Move(type, data.skillSegment, currentProgress); break;
            case SegmentationEntityType.daily_quests: data.dailyQuestsSegment_v2 = Move(type, data.dailyQuestsSegment_v2, currentProgress); break;
        }
    }

    /// <summary>Moves beyond the level's own for a player who loses a lot.</summary>
    public int GetAdditionalMovesCount(int planDifficult, bool isBonus, bool hasTutorial, bool isPlayTest, bool hasRuntime)
    {
        if (SystemModel.SegmentationModel?.levelSegmentationModel is not { } model) return 0;
        bool isExempt = isBonus && model.needCheckBonus || hasTutorial && model.needCheckTutorial
            || isPlayTest && model.needCheckPlayTest || hasRuntime && model.needCheckRuntime;
        return isExempt ? 0 : model.GetAdditionalMovesBySegment(SystemController.User.segmentationData.levelSegment, planDifficult);
    }

    static bool Fits(SegmentModel segment) => segment.items.Exists(static item => item.conditions.Count > 0 && item.conditions.TrueForAll(Holds));

    /// <summary>What this computer does not know of the player never holds.</summary>
    static bool Holds(SegmentCondition condition)
    {
        var user = SystemController.User;
        int? known = condition.type switch
        {
            SegmentConditionType.completed_level => user.MaxCompletedMatch3Level,
            SegmentConditionType.ruler_segment => user.segmentationData.rulerSegment,
            SegmentConditionType.skill_segment => user.segmentationData.skillSegment,
            SegmentConditionType.daily_quests_segment => user.segmentationData.dailyQuestsSegment_v2,
            _ => null,
        };
        return known is { } value && int.TryParse(condition.value, CultureInfo.InvariantCulture, out int wanted) && condition.comparison switch
        {
            ComparisonType.more => value > wanted,
            ComparisonType.moreOrEqual => value >= wanted,
            ComparisonType.less => value < wanted,
            ComparisonType.lessOrEqual => value <= wanted,
            _ => value == wanted,
        };
    }

    static int Move(SegmentationEntityType type, int value, float progress) => SystemModel.SegmentationModel?.segmentations.Find(entity => entity.type == type) is { SegmentOffsets.Count: > 0 } model
        ? Math.Clamp(value + (model.SegmentOffsets.Find(offset => offset.Min <= progress && progress < offset.Max)?.Offset ?? 0), 0, model.MaxSegmentValue)
        : 0;
}
