using analytics;
using core;
using model.config;
using model.user;

namespace services.segments;

/// <summary>Assigns the player to segments with configurations of their own.</summary>
public sealed partial class SegmentationController : BaseController, IDisposable
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("segmentation_logger");

    /// <summary>The current segments, which are determined at each start.</summary>
    readonly Dictionary<SegmentationEntityType, SegmentModel> _activeSegment = [];

    LevelSegmentationController? _levelSegmentationController;

    static SegmentationData Data => SystemController.User.segmentationData;
    static UserStatisticData Statistics => SystemController.User.statisticData;
    static List<SegmentationEntityModel> Entities => SystemModel.SegmentationModel?.segmentations ?? [];

    /// <summary>Determines all segments, before the configuration is read in their variants.</summary>
    public void Init()
    {
        _levelSegmentationController = new LevelSegmentationController();
        var source = Statistics.appsFlyerData.attribution;
        StatisticController.SendActionsEvent(
            "segmentation", "state", Computer.GraphicsMemory, Computer.Memory, Computer.ProcessorCount, Computer.ProcessorFrequency, Statistics.transactions,
            Statistics.GetMaxUsualStatisticPrice(), SegmentConditions.DaysSincePurchase, source.adgroup ?? "",
            source.campaign ?? "", source.af_status ?? "", source.media_source ?? "");
        foreach (var entity in Entities) Choose(entity);
        StatisticController.SendActionsEvent(
            "current_segment", "offers", GetSegmentIndex(SegmentationEntityType.local_events_id), Statistics.transactions,
            Statistics.enterDayCountWithoutPurchase, Statistics.GetMaxPurchaseCount(), Statistics.purchaseDayCountWithoutMaxValuePurchase,
            (int)Statistics.GetAveragePurchaseValue(), Statistics.GetMaxPurchaseValue());
    }

    /// <summary>Returns the suffix of the player's segment for the name of a configuration.</summary>
    public string GetConfigPostfix(SegmentationEntityType type) => _activeSegment.TryGetValue(type, out var segment) ? $"_seg_{segment.id}" : "";

    /// <summary>Whether the player is in one of the feature's segments.</summary>
    public bool ContainsEntity(SegmentationEntityType type) => _activeSegment.ContainsKey(type);

    /// <summary>Returns the index of the player's variant. Testers can set that of the offers.</summary>
    public int GetSegmentIndex(SegmentationEntityType type) => type switch
    {
        SegmentationEntityType.local_events_id when Data.offerRulerSegment != -1 => Data.offerRulerSegment,
        SegmentationEntityType.local_events when Data.offerMainSegment != -1 => Data.offerMainSegment,
        _ => _activeSegment.GetValueOrDefault(type)?.id ?? 0,
    };

    /// <summary>Determines the segment again, because the player's data has changed.</summary>
    public void Update(SegmentationEntityType type)
    {
        _activeSegment.Remove(type);
        if (Find(type) is { } entity) Choose(entity);
    }

    /// <summary>The player's progress in a feature changes the value that determines the segment.</summary>
    /// <param name="currentProgress">In percent.</param>
    public void Update(SegmentationEntityType type, float currentProgress)
    {
        switch (type)
        {
            case SegmentationEntityType.Ruler: Data.rulerSegment = Move(type, Data.rulerSegment, currentProgress); break;
            case SegmentationEntityType.SkillEvent: Data.skillSegment = Move(type, Data.skillSegment, currentProgress); break;
            case SegmentationEntityType.daily_quests: Data.dailyQuestsSegment_v2 = Move(type, Data.dailyQuestsSegment_v2, currentProgress); break;
            default: return;
        }
        Update(type);
    }

    /// <summary>Returns additional moves for players who lose often.</summary>
    public int GetAdditionalMovesCount(int planDifficult, bool isBonus, bool hasTutorial, bool isPlayTest, bool hasRuntime)
    {
        if (SystemModel.SegmentationModel?.levelSegmentationModel is not { } model) return 0;
        bool isExempt = isBonus && model.needCheckBonus || hasTutorial && model.needCheckTutorial
            || isPlayTest && model.needCheckPlayTest || hasRuntime && model.needCheckRuntime;
        return isExempt ? 0 : model.GetAdditionalMovesBySegment(Data.levelSegment, planDifficult);
    }

    public void Dispose() => _levelSegmentationController?.Dispose();

    static SegmentationEntityModel? Find(SegmentationEntityType type) => Entities.Find(entity => entity.type == type);

    static int Move(SegmentationEntityType type, int value, float progress) => Find(type) is { SegmentOffsets.Count: > 0 } model
        ? Math.Clamp(value + (model.SegmentOffsets.Find(offset => offset.Min <= progress && progress < offset.Max)?.Offset ?? 0), 0, model.MaxSegmentValue)
        : 0;

    void Choose(SegmentationEntityModel entity)
    {
        foreach (var segment in entity.segments)
        {
            if (segment.items.Find(item => item.conditions.Count > 0 && item.conditions.TrueForAll(SegmentConditions.Holds)) is not { } reason) continue;
            _activeSegment[entity.type] = segment;
            _logger.LogInfo($"{entity.type}: segment {segment.id}");
            StatisticController.SendActionsEvent("segmentation", "activate", segment.id, entity.type.ToString(), SegmentConditions.Describe(reason));
            return;
        }
        _logger.LogInfo($"{entity.type}: no segment");
    }
}
