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

    /// <summary>Keys paid for stages that no longer exist. The player gets them back on the next visit to the world.</summary>
    public int returnedKeys;

    /// <summary>Time until which the hub is not announced again.</summary>
    [Passing] public long announceCooldown;

    /// <summary>Looks up the configurations again after they have been reloaded. Events that are switched off end.</summary>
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

    /// <summary>Returns the price of a stage that was paid for and cannot be played.</summary>
    public void GiveBack(string stageId) =>
        returnedKeys += systemModel.HubEventsModel.Events.SelectMany(static model => model.Stages).FirstOrDefault(stage => stage.Id == stageId)?.KeyCost ?? 0;

    public void UpdateAnnounceCooldown() =>
        announceCooldown = systemModel.ServerTime + (long)TimeSpan.FromHours(systemModel.HubEventsModel.Balance.CooldownInHours).TotalMilliseconds;
}

/// <summary>The keys that unlock the stages of hub events.</summary>
public sealed class HubKeysData : CounterData;

/// <summary>Reads each record as the type of its kind.</summary>
public sealed class HubEventsDataConverter() : KindListConverter<IActiveHubEvent, HubEventType>("eventType")
{
    protected override Type? FindType(HubEventType kind) => kind.GetRecords()?.Player;
}
