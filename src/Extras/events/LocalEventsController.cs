using analytics;
using core;
using engine.tasks;
using model.config;
using model.events;
using model.events.local;
using model.user;
using tutorial;

namespace events;

/// <summary>Starts the events that are timed by the game, one by one, and resumes those of the last run.</summary>
public sealed partial class LocalEventsController() : BaseEventsController(ResourceSource.Events)
{
    readonly HashSet<LocalEventType> _unknownKinds = [];

    /// <summary>Whether events are being started, and whether to look for others once more afterwards.</summary>
    bool _inUpdate, _looksAgain;

    public OfferReminderController OfferReminderController { get; } = new();
    public CustomDebug.Logger LocalEventsLogger { get; } = CustomDebug.RegisterLogger("local_events_logger");

    static UserData User => SystemController.User;

    public void Init()
    {
        if (VersionUtility.IsMetaOffVersion()) return;
        FollowPlayer();
        SystemController.ServerController.InternetStateChanged += FollowConnection;
        OfferReminderController.Init();
        EventTimesUpWindowController.AnnounceNext();
        (Resumed = Begin()).Forget();
    }

    public override void UpdateEvents() => StartEvents().Forget();

    /// <summary>Returns the first configured event of this type, or null if it is of another class.</summary>
    public static T? GetEventProtoByType<T>(LocalEventType type) where T : BaseLocalEventModel =>
        SystemModel.EventsModel.Events.Find(model => model.Type == type) as T;

    /// <param name="forever">Whether it never starts again.</param>
    public void CompleteEvent(IActiveLocalEvent record, bool forever)
    {
        if (record.GetProto() is not { } model) return;
        StatisticController.SendActionsEvent("event", "finish", forever ? 1 : 0, model.Id);
        if (forever)
        {
            User.newEvents.Completed.Add(new CompletedEventData { StageId = model.Id, Timestamp = record.GetActivationDateTime() });
            User.newEvents.Active.Remove(record);
        }
        EventAggregator.Invoke(new EventFinishEvent(model.Type.ToString()));
        ActiveEvents.Remove(model.Id);
        TellIconsChanged();
        // The next run may have begun while the player was away.
        long time = model.Conditions?.GetCurrentTime() ?? SystemModel.LocalTime;
        if (!forever && model.RepeatDelayInHours > 0 && time >= record.GetCooldownTimestamp()) StartNextRun().Forget();
    }

    public override async Task<bool> ForceStart(string id)
    {
        if (SystemModel.EventsModel.Events.Find(model => model.Id == id) is not { } model) return false;
        Drop(id);
        User.newEvents.Completed.RemoveAll(completed => completed.StageId == id);
        await Run(model, isNew: true);
        // Use the full duration, even between two of its regular dates.
        User.newEvents.Active.Find(record => record.GetProto() == model)?.SetActivationDateTime(model.Conditions?.GetCurrentTime() ?? SystemModel.LocalTime);
        TellIconsChanged();
        return true;
    }

    public override void Drop(string id)
    {
        base.Drop(id);
        User.newEvents.Active.RemoveAll(record => record.GetProto()?.Id == id);
    }

    public override void DropAll()
    {
        base.DropAll();
        User.newEvents = new Events();
    }

    public override void Dispose()
    {
        base.Dispose();
        SystemController.ServerController.InternetStateChanged -= FollowConnection;
        OfferReminderController.Dispose();
    }

    void FollowConnection(bool isOnline)
    {
        if (isOnline) StartWhenTimeIsKnown().Forget();
    }

    /// <summary>Most events need the server's time, which is unknown if the game was started without a connection.</summary>
    async Task StartWhenTimeIsKnown()
    {
        await Wait.Until(() => IsDisposed || SystemModel.IsTimeSynchronized);
        UpdateInWorld();
    }

    async Task Begin()
    {
        await StartEvents();
        SendStartedEventStatistic();
        // The server's answer may come late.
        if (!SystemModel.IsTimeSynchronized) StartWhenTimeIsKnown().Forget();
    }

    async Task StartNextRun()
    {
        // Let the old run release what both use.
        await Wait.NextFrame();
        UpdateInWorld();
    }

    /// <summary>Starts events one at a time, so that each knows which places on the HUD are taken.</summary>
    async Task StartEvents()
    {
        _looksAgain = true;
        if (_inUpdate) return;
        _inUpdate = true;
        try
        {
            while (_looksAgain && !IsDisposed)
            {
                _looksAgain = false;
                CheckPacks();
                foreach (var record in User.newEvents.Active.Where(IsInterrupted).ToArray()) await Run(record.GetProto()!, isNew: false);
                // A win that is only counted at this start came before all new events. They start with the first scene.
                if (MetaSceneShowingCount == 0 && User.celebratedWin != null) continue;
                foreach (var model in SystemModel.EventsModel.Events.ToArray())
                    if (!IsDisposed && CanStart(model)) await Run(model, isNew: true);
            }
        }
        finally
        {
            _inUpdate = false;
        }
    }

    async Task Run(BaseLocalEventModel model, bool isNew)
    {
        if (!IsDisposed && CreateControllerForEvent(model) is { } controller) await Run(model.Id, controller, isNew);
    }

    IEventController? CreateControllerForEvent(BaseLocalEventModel model)
    {
        if (RunsAttribute.CreateController(model.Type, model) is { } controller) return controller;
        if (_unknownKinds.Add(model.Type)) LocalEventsLogger.LogWarn($"Nothing runs events of the type {model.Type}");
        return null;
    }

    /// <summary>
    /// Whether the event was active when the game was closed, and has not been resumed yet. Its pause is ignored, because it is evaluated again.
    /// </summary>
    bool IsInterrupted(IActiveLocalEvent record) =>
        record is ActiveEventBase { isInit: true, available: true } && record.IsSwitchedOn() && !ActiveEvents.ContainsKey(record.GetProto()!.Id);

    /// <summary>Pauses events whose content is missing.</summary>
    static void CheckPacks()
    {
        foreach (var record in User.newEvents.Active)
            record.SetAvailable(record.GetProto()?.Conditions?.PacksId.TrueForAll(SystemController.ExpansionController.IsPackDownloaded) ?? true);
    }
}
