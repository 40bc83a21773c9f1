using model.config;
using model.user;
using Newtonsoft.Json;

namespace model.events.hub;

/// <summary>The player's hub events.</summary>
public sealed class HubEvents : BaseModel
{
    [JsonConverter(typeof(HubEventsDataConverter))]
    public List<IActiveHubEvent> Active = [];

    public HubKeysData keysData = new();

    /// <summary>Keys that were paid for stages which are gone. The player gets them back with the next visit to the hub's world.</summary>
    public int returnedKeys;

    /// <summary>Until then, the hub is not announced again.</summary>
    public long announceCooldown;

    /// <summary>Finds the configurations again after they were read anew. An event that is switched off is over.</summary>
    public void Update()
    {
        Active.FindConfigurations();
        foreach (var disabled in Active.FindAll(active => active.GetProto() is { IsAvailable: false }))
        {
            ModelLog.Info($"Event is disabled : {disabled.GetType().Name}");
            Active.Remove(disabled);
            if (disabled.GetStage() is { } stage && disabled.IsUnlocked(stage.Id)) GiveBack(stage.Id);
        }
    }

    /// <summary>A stage was paid for with keys or money and cannot be played.</summary>
    public void GiveBack(string stageId) =>
        returnedKeys += systemModel.HubEventsModel.Events.SelectMany(static model => model.Stages).FirstOrDefault(stage => stage.Id == stageId)?.KeyCost ?? 0;

    public void UpdateAnnounceCooldown() =>
        announceCooldown = systemModel.ServerTime + (long)TimeSpan.FromHours(systemModel.HubEventsModel.Balance.CooldownInHours).TotalMilliseconds;
}

/// <summary>The keys that unlock the stages of hub events.</summary>
public sealed class HubKeysData : CounterData;

/// <summary>Reads each record as its kind's.</summary>
public sealed class HubEventsDataConverter() : KindListConverter<IActiveHubEvent, HubEventType>("eventType")
{
    protected override Type? FindType(HubEventType kind) => kind.GetRecords()?.Player;
}
