using model.config;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>The player's local events.</summary>
public sealed class Events : BaseModel
{
    int _skillLevel, _skillEventVisual = -1;

    /// <summary>Those that have begun, be they running, paused or waiting for the next run.</summary>
    [JsonConverter(typeof(EventsDataConverter))]
    public List<IActiveLocalEvent> Active = [];

    public List<CompletedEventData> Completed = [];
    public OfferReminderData offerReminderData = new();

    public event Action? SkillLevelChanged;

    /// <summary>What the player has won in skill towers, as the frame of the portrait tells.</summary>
    public int SkillLevel
    {
        get => _skillLevel;
        set
        {
            _skillLevel = value;
            SkillLevelChanged?.Invoke();
        }
    }

    /// <summary>The level that the tower showed last.</summary>
    public int SkillEventVisual => _skillEventVisual < 0 ? _skillEventVisual = SkillLevel : _skillEventVisual;

    public void UpdateSkillLevelVisual() => _skillEventVisual = SkillLevel;

    /// <summary>Finds the configurations again after they were read anew. Records of events that are switched off are kept.</summary>
    public void Update() => Active.FindConfigurations();
}

/// <summary>Reads each record as its kind's.</summary>
public sealed class EventsDataConverter() : KindListConverter<IActiveLocalEvent, LocalEventType>("eventType")
{
    protected override Type? FindType(LocalEventType kind) => kind.GetRecords()?.Player;
}
