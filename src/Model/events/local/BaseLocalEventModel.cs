using MessagePack;
using model.config;
using model.content;

namespace model.events.local;

/// <summary>The common part of the configurations of all local events: when they run, and how they look.</summary>
[Union(0, typeof(MoneyboxEventModel))]
[Union(1, typeof(ProductSaleModel))]
[Union(3, typeof(StartBoostersEventModel))]
[Union(4, typeof(TreasureHuntEventModel))]
[Union(6, typeof(RulerEventModel))]
[Union(7, typeof(BankEventModel))]
[Union(8, typeof(QuitEventModel))]
[Union(10, typeof(SecretRoomModel))]
[Union(11, typeof(FunnyDucksEventModel))]
[Union(12, typeof(SkillEventModel))]
[Union(13, typeof(EndlessSaleModel))]
[Union(15, typeof(ThreeProductSaleModel))]
[Union(16, typeof(UpSaleModel))]
[Union(17, typeof(ChallengeLevelsEventModel))]
[Union(18, typeof(TreasureEraEventModel))]
public abstract class BaseLocalEventModel : BaseEventModel
{
    /// <summary>The kind of event, which determines its controller and the player's record.</summary>
    [Key(2)] public LocalEventType Type;

    [Key(3)] public bool IsRepeatable = true;

    /// <summary>Whether it needs the server's time, and pauses while that is unknown.</summary>
    [Key(4)] public bool DeactivateOnOutOfSync;

    [Key(5)] public IconGroupPriority? IconGroupPriority;
    [Key(6)] public EventConditions? Conditions;

    /// <summary>Hours of a run; -1 if it has no end.</summary>
    [Key(7)] public int DurationInHours = -1;

    /// <summary>Hours from the start of a run to that of the next; -1 for a single run.</summary>
    [Key(8)] public int RepeatDelayInHours = -1;

    /// <summary>Minimum number of hours that must be left when it starts.</summary>
    [Key(9)] public int MinDurationInHours;

    /// <summary>The level from which windows mention the event; -1 for never.</summary>
    [Key(10)] public int MinLevelForEventPreview = -1;

    [Key(11)] public Window MainWindow;
    [Key(12)] public Window HelpWindow;
    [Key(13)] public string IconPrefab = "";
    [Key(14)] public ResourceGroup ResourceGroup;
    [Key(15)] public EventPacks? EventPacks;

    /// <summary>The variant for each of the player's segments.</summary>
    [Key(16)] public List<int> SegmentsIndexes = [];

    /// <summary>The variant for this player.</summary>
    protected int SegmentIndex { get; private set; }

    public LocalEventType GetEventType() => Type;

    /// <summary>Returns the highest existing variant.</summary>
    public virtual int GetMaxSegmentIndex() => 0;

    /// <summary>Selects the variant for a segment. A missing variant changes nothing.</summary>
    public void SetSegment(int segment)
    {
        if (segment < 0 || segment >= SegmentsIndexes.Count) return;
        var variant = SegmentsIndexes[segment];
        if (variant >= 0 && variant <= GetMaxSegmentIndex()) SegmentIndex = variant;
    }
}
