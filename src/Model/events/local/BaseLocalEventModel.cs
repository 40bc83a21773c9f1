using MessagePack;
using model.config;
using model.content;

namespace model.events.local;

/// <summary>What the configurations of all local events share: when they run, and how they look. The kinds add their own.</summary>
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
    /// <summary>Chooses the event's controller and the player's record.</summary>
    [Key(2)] public LocalEventType Type;

    [Key(3)] public bool IsRepeatable = true;

    /// <summary>Paused while the server's time is not known.</summary>
    [Key(4)] public bool DeactivateOnOutOfSync;

    [Key(5)] public IconGroupPriority? IconGroupPriority;
    [Key(6)] public EventConditions? Conditions;

    /// <summary>Hours of a run; -1 for no end.</summary>
    [Key(7)] public int DurationInHours = -1;

    /// <summary>Hours from the beginning of a run to that of the next; -1 for none.</summary>
    [Key(8)] public int RepeatDelayInHours = -1;

    /// <summary>It does not start with fewer hours left.</summary>
    [Key(9)] public int MinDurationInHours;

    /// <summary>The level from which windows hint at the event; -1 for never.</summary>
    [Key(10)] public int MinLevelForEventPreview = -1;

    [Key(11)] public Window MainWindow;
    [Key(12)] public Window HelpWindow;
    [Key(13)] public string IconPrefab = "";
    [Key(14)] public ResourceGroup ResourceGroup;
    [Key(15)] public EventPacks? EventPacks;

    /// <summary>The variant for each of the player's segments.</summary>
    [Key(16)] public List<int> SegmentsIndexes = [];

    /// <summary>The variant that this player gets.</summary>
    protected int SegmentIndex { get; private set; }

    public LocalEventType GetEventType() => Type;

    /// <summary>The highest variant that the configuration has.</summary>
    public virtual int GetMaxSegmentIndex() => 0;

    /// <summary>Chooses the variant for a segment. One that is not there changes nothing.</summary>
    public void SetSegment(int segment)
    {
        if (segment < 0 || segment >= SegmentsIndexes.Count) return;
        var variant = SegmentsIndexes[segment];
        if (variant >= 0 && variant <= GetMaxSegmentIndex()) SegmentIndex = variant;
    }
}
