using model.config;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>The player's local events.</summary>
public sealed class Events : BaseModel
{
    /// <summary>How often in a row a record's configuration may be missing before the record goes.</summary>
    public static int MaxFindAttemptsCount => 50;

    int _skillLevel, _skillEventVisual = -1;

    /// <summary>Those that have begun, be they running, paused or waiting for the next run.</summary>
    [JsonConverter(typeof(EventsDataConverter))]
    public List<IActiveLocalEvent> Active = [];

    public List<CompletedEventData> Completed = [];
    public OfferReminderData offerReminderData = new();

    public event Action? SkillLevelChanged;

    /// <summary>The player's floor of the skill tower.</summary>
    public int SkillLevel
    {
        get => _skillLevel;
        set
        {
            _skillLevel = value;
            SkillLevelChanged?.Invoke();
        }
    }

    /// <summary>The floor that the tower shows.</summary>
    public int SkillEventVisual => _skillEventVisual < 0 ? _skillEventVisual = SkillLevel : _skillEventVisual;

    public void UpdateSkillLevelVisual() => _skillEventVisual = SkillLevel;

    /// <summary>Finds the configurations again after they were read anew. Records without one are kept for a while.</summary>
    public void Update()
    {
        foreach (var active in Active.ToList())
        {
            var isFound = active.Update();
            if (isFound) active.ResetFindAttemptsCount();
            isFound = isFound && active.GetProto()!.IsAvailable;
            active.SetFindProtoStatus(isFound);
            if (isFound) continue;
            active.IncrementFindAttemptsCount();
            if (active.GetFindAttemptsCount() <= MaxFindAttemptsCount) continue;
            ModelLog.Warning($"Event proto not found : {active.GetType().Name}");
            Active.Remove(active);
        }
    }
}

/// <summary>Reads each record as its kind's.</summary>
public sealed class EventsDataConverter() : KindListConverter<IActiveLocalEvent, LocalEventType>("eventType")
{
    protected override Type? FindType(LocalEventType kind) => kind switch
    {
        LocalEventType.StartBoosters => typeof(StartBoostersEventData),
        LocalEventType.Moneybox => typeof(MoneyboxEventData),
        LocalEventType.OneProduct or LocalEventType.TwoProduct or LocalEventType.ClanOffer
            or LocalEventType.UpSale or LocalEventType.SecretRoom => typeof(ProductSaleData),
        LocalEventType.BankOffer => typeof(BankEventData),
        LocalEventType.Quit => typeof(QuitEventData),
        LocalEventType.EndlessSale => typeof(EndlessSaleData),
        LocalEventType.ThreeProduct => typeof(ThreeProductSaleData),
        _ => null,
    };
}
