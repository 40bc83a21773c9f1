using model.config;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>The player's local events.</summary>
public sealed class Events : BaseModel
{
    int _skillLevel, _skillEventVisual = -1;

    /// <summary>Running, paused and waiting events.</summary>
    [JsonConverter(typeof(EventsDataConverter))]
    public List<IActiveLocalEvent> Active = [];

    public List<CompletedEventData> Completed = [];

    /// <summary>Includes events of other families.</summary>
    public List<EndedEventData> Untold = [];

    public OfferReminderData offerReminderData = new();

    public event Action? SkillLevelChanged;

    /// <summary>The player's successes in towers, shown by the frame of the portrait.</summary>
    public int SkillLevel
    {
        get => _skillLevel;
        set
        {
            _skillLevel = value;
            SkillLevelChanged?.Invoke();
        }
    }

    /// <summary>The level last shown in the tower.</summary>
    public int SkillEventVisual => _skillEventVisual < 0 ? _skillEventVisual = SkillLevel : _skillEventVisual;

    public void UpdateSkillLevelVisual() => _skillEventVisual = SkillLevel;

    /// <summary>Looks up the configurations again after they have been reloaded. Records of events that are switched off are kept.</summary>
    public void Update() => Active.FindConfigurations();
}

/// <summary>Reads each record as the type of its kind.</summary>
public sealed class EventsDataConverter() : KindListConverter<IActiveLocalEvent, LocalEventType>("eventType")
{
    protected override Type? FindType(LocalEventType kind) => kind.GetRecords()?.Player;
}
