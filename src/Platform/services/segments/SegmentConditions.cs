/*
 * Decides whether a single segment condition holds, by reading the named value as text and
 * comparing it with the text in the condition. Holds settles empty values, equality and
 * containment itself and leaves comparisons of size to Compare, which needs numbers on both sides.
 * Values are read anew from the player's data and the computer at each call, and nothing is stored
 * here. The caller has to combine the conditions of an item.
 */
using System.Globalization;
using core;
using engine;
using model.config;

namespace services.segments;

/// <summary>Checks the conditions of segments for the player and the computer.</summary>
sealed class SegmentConditions : BaseController
{
    /// <summary>
    /// Part days are dropped, so 47 hours give 1.
    /// </summary>
    public static int DaysSincePurchase => (int)(SystemController.User.statisticData.GetNonPayingPeriod() / TimeUtility.MillisecondsInDay);

    public static bool Holds(SegmentCondition condition)
    {
        string known = Read(condition.type) ?? "";
        // An unknown value counts as empty. If either side is empty, the condition holds only if
        // both are, whatever the comparison; otherwise an empty wanted text would be contained in
        // every value.
        if (known == "" || condition.value == "") return known == condition.value;
        // The first two cases compare text exactly, including upper and lower case. So 5 does not
        // equal 5.0, although Compare treats them as the same number.
        return condition.comparison switch
        {
            ComparisonType.equal => known == condition.value,
            ComparisonType.contains => known.Contains(condition.value, StringComparison.Ordinal),
            _ => Compare(known, condition),
        };
    }

    /// <summary>Returns the name for statistics.</summary>
    public static string Describe(SegmentItem item) =>
        string.Join(":::", item.conditions.Select(static condition => $"type={condition.type}:comp={condition.comparison}:value={condition.value}"));

    static bool Compare(string known, SegmentCondition condition)
    {
        // Parsing is needed because text order differs from number order: as text, 10 would come
        // before 9. The invariant culture expects a decimal point in any locale.
        if (!decimal.TryParse(known, CultureInfo.InvariantCulture, out var value)
            || !decimal.TryParse(condition.value, CultureInfo.InvariantCulture, out var wanted))
        {
            // A mistake in the configuration, such as asking whether a campaign name is more than
            // 3, makes the condition fail with a log entry and does not throw.
            Log.Error($"The segments compare {condition.type} '{known}' with '{condition.value}', which are not both numbers");
            return false;
        }
        return condition.comparison switch
        {
            ComparisonType.more => value > wanted,
            ComparisonType.moreOrEqual => value >= wanted,
            ComparisonType.less => value < wanted,
            ComparisonType.lessOrEqual => value <= wanted,
            _ => false,
        };
    }

    /// <summary>Returns null for unknown values.</summary>
    static string? Read(SegmentConditionType type)
    {
        var (user, statistics) = (SystemController.User, SystemController.User.statisticData);
        // The attribution object has to exist here even for conditions that do not use it, once a
        // source field is read; AttributionController stores an empty one after a failure.
        var (segments, source) = (user.segmentationData, statistics.appsFlyerData.attribution);
        // A graphics memory that is not above zero counts as unknown, so a condition on it holds
        // only if its wanted value is empty.
        return type switch
        {
            SegmentConditionType.adgroup => source.adgroup,
            SegmentConditionType.campaign => source.campaign,
            SegmentConditionType.af_status => source.af_status,
            SegmentConditionType.media_source => source.media_source,
            SegmentConditionType.graphics_memory_size => Computer.GraphicsMemory > 0 ? Write(Computer.GraphicsMemory) : null,
            SegmentConditionType.system_memory_size => Write(Computer.Memory),
            SegmentConditionType.processor_count => Write(Computer.ProcessorCount),
            SegmentConditionType.processor_frequency => Write(Computer.ProcessorFrequency),
            SegmentConditionType.payments_count => Write(statistics.transactions),
            SegmentConditionType.usual_payment_value => Write(statistics.GetMaxUsualStatisticPrice()),
            SegmentConditionType.non_paying_period => Write(DaysSincePurchase),
            SegmentConditionType.completed_level => Write(user.MaxCompletedMatch3Level),
            SegmentConditionType.install_version => Write(statistics.installVersion),
            SegmentConditionType.max_purchase_value => Write(statistics.GetMaxPurchaseValue()),
            SegmentConditionType.ruler_segment => Write(segments.rulerSegment),
            SegmentConditionType.skill_segment => Write(segments.skillSegment),
            SegmentConditionType.daily_quests_segment => Write(segments.dailyQuestsSegment_v2),
            SegmentConditionType.day_without_purchase => Write(statistics.enterDayCountWithoutPurchase),
            SegmentConditionType.max_purchase_count => Write(statistics.GetMaxPurchaseCount()),
            SegmentConditionType.day_without_max_value_purchase => Write(statistics.purchaseDayCountWithoutMaxValuePurchase),
            SegmentConditionType.local_events_segment => Write(SystemController.GetSegmentIndex(SegmentationEntityType.local_events)),
            SegmentConditionType.average_purchase => statistics.GetAveragePurchaseValue().ToString(CultureInfo.InvariantCulture),
            _ => null,
        };
    }

    /// <summary>
    /// Uses the same culture as the parsing in Compare, so that a negative number is read back
    /// correctly in any locale.
    /// </summary>
    static string Write(int value) => value.ToString(CultureInfo.InvariantCulture);
}
