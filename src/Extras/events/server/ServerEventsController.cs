using clans;
using core;
using engine.tasks;
using events.clanevents;
using events.dash;
using events.tournament;
using model.config;
using model.events;
using model.events.server;
using model.user;
using server;
using tutorial;

namespace events.server;

/// <summary>
/// Manages the events shared by many players. The server decides when they run and keeps their boards; the configuration defines which ones the game
/// supports. Joined events continue after a restart, until the player has taken their prize.
/// </summary>
public sealed class ServerEventsController() : BaseEventsController(ResourceSource.ServerEvents), IFollowClan, ITutorialCustomConditionChecker
{
    /// <summary>Number of finished events to remember, because the server may still list them.</summary>
    const int RememberedEvents = 20;

    /// <summary>Milliseconds after its end in which a prize can still be taken from an event that was put aside.</summary>
    const long LongestAbsence = 7 * TimeUtility.MillisecondsInDay;

    Task? _checking;

    /// <summary>Whether the sessions of the joined events have been checked. Only a restart of the game can change its servers.</summary>
    bool _areSessionsChecked;

    public CustomDebug.Logger ServerEventsLogger { get; } = CustomDebug.RegisterLogger("server_events_logger");

    static UserData User => SystemController.User;

    public void Init()
    {
        if (VersionUtility.IsMetaOffVersion()) return;
        FollowPlayer();
        SystemController.ServerController.InternetStateChanged += FollowConnection;
        (Resumed = Begin()).Forget();
    }

    public override void UpdateEvents() => HasAvailableEvents().Forget();

    /// <summary>Some events are only for members of clans. A check that is already running does not know about the clan.</summary>
    async Task IFollowClan.EnterClan()
    {
        if (_checking is { IsCompleted: false } running) await running;
        _areSessionsChecked = false;
        await HasAvailableEvents();
    }

    /// <summary>Asks the server for new events. Completes when all available ones have started.</summary>
    public Task HasAvailableEvents() => _checking is { IsCompleted: false } ? _checking : _checking = CheckEvents();

    /// <summary>Deletes the record together with the event, and prevents an automatic restart.</summary>
    /// <param name="isDone">Whether the player has received all prizes that the event has for them.</param>
    public void CompleteEvent(IServerActiveEvent record, string serverName, bool isDone)
    {
        if (record.Proto is not { } model) return;
        ServerEventsLogger.LogInfo($"complete event: {model.Id}");
        EventAggregator.Invoke(new EventFinishEvent(model.Type.ToString()));
        ActiveEvents.Remove(model.Id);
        SystemController.SegmentationController.RemoveServerModel(model.Type);
        User.ServerEvents.Active.Remove(record);
        // An event that is over need not be remembered, because the server no longer lists it. If only the clock was ahead, it can then come back.
        bool hasRunOut = Math.Max(record.EndTimestamp, model.EndTime) < SystemModel.ServerTime;
        if (isDone || !hasRunOut) User.ServerEvents.Completed.Add(serverName);
        if (User.ServerEvents.Completed.Count > RememberedEvents) User.ServerEvents.Completed.RemoveAt(0);
        SystemController.UserController.SaveUserData().Forget();
        TellIconsChanged();
    }

    /// <summary>Only the server can start the event, which may have other dates.</summary>
    public override async Task<bool> ForceStart(string id)
    {
        if (SystemModel.ServerEventsModel.Events.Find(model => model.Id == id) is not { } model) return false;
        // Otherwise the event could also start automatically, and the player would have two records of it.
        while (_checking is { IsCompleted: false } running) await running;
        await (_checking = Restart(model));
        return true;
    }

    public override void Drop(string id)
    {
        base.Drop(id);
        User.ServerEvents.Active.RemoveAll(record => record.Proto?.Id == id);
    }

    public override void DropAll()
    {
        base.DropAll();
        (User.ServerEvents.Active, User.ServerEvents.Completed, User.ServerEvents.Future) = ([], [], []);
    }

    public override void Dispose()
    {
        base.Dispose();
        SystemController.ServerController.InternetStateChanged -= FollowConnection;
    }

    string ITutorialCustomConditionChecker.TutorialName => "ServerEvents";

    /// <param name="parameter">A condition and an event, such as "EventIsNotEnd_Tournament".</param>
    public bool IsTutorialStartConditionTrue(string parameter) => parameter.Split('_') switch
    {
        ["EventIsNotEnd", "Tournament", ..] => GetEventController<TournamentEventController>()?.CheckEventEnd() == false,
        ["EventIsNotEnd", "Tournament2", ..] => GetEventController<Tournament2EventController>()?.CheckEventEnd() == false,
        ["EventIsNotEnd", "FloralDash", ..] => GetEventController<DashEventController>()?.CheckEventEnd() == false,
        ["ReceivedAnyScore", "ClanRuler", ..] => GetEventController<ClanRulerController>()?.Data.receivedAnyScore == true,
        ["ReceivedAnyScore", "ClanCascade", ..] => GetEventController<ClanCascadeController>()?.Data.receivedAnyScore == true,
        ["InterClanOkState", ..] => GetEventController<InterClanController>() is { IsTakingPart: true } contest && !contest.CheckEventEnd(),
        _ => false,
    };

    async Task Restart(ServerEventModelBase model)
    {
        await Resumed;
        Drop(model.Id);
        User.ServerEvents.Completed.Clear();
        User.ServerEvents.Future.Clear();
        var live = await ServerController.RequestController.EventsRequestController.GetEventsAsync();
        if (Array.Find(live ?? [], found => found.event_type == model.Type.GetServerType()) is { } found && await Join(model, found))
            await Run(model, isNew: true);
        else ServerEventsLogger.LogWarn($"The server has no {model.Type} today");
    }

    async Task Begin()
    {
        foreach (var record in User.ServerEvents.Active.ToArray()) await Run(record.Proto!, isNew: false);
        SendStartedEventStatistic();
    }

    void FollowConnection(bool isOnline)
    {
        if (!isOnline || !SystemController.ViewManager.CurrentSceneIsMeta) return;
        foreach (var running in ActiveEvents.Values.OfType<IServerEventController>().ToArray()) running.CatchUp();
        UpdateEvents();
    }

    async Task CheckEvents()
    {
        // Events that the player already takes part in are not new.
        await Resumed;
        var listed = await ServerController.RequestController.EventsRequestController.GetEventsAsync();
        EventRequest[] live = [.. (listed ?? []).Where(IsSound)];
        if (live.Length > 0) await CheckSessions();
        // After a restart, the configurations of joined events have no dates.
        foreach (var record in User.ServerEvents.Active)
            if (Array.Find(live, found => found.id == record.ServerName) is { } joined) SetDates(record.Proto!, joined);
        foreach (var record in User.ServerEvents.Active.FindAll(record => IsTooLate(record.EndTimestamp, live)))
            if (await ServerController.RequestController.EventsRequestController.GetEventAsync(record.ServerName, record.SessionId) is []) PutAside(record);
        if (live.Length > 0) User.ServerEvents.Future.RemoveAll(static record => record.EndTimestamp < SystemModel.ServerTime - LongestAbsence);
        foreach (var model in SystemModel.ServerEventsModel.Events.ToArray())
        {
            if (IsDisposed || !CanJoin(model)) continue;
            var found = Array.Find(live, found => found.event_type == model.Type.GetServerType() && !User.ServerEvents.Completed.Contains(found.id!));
            if (found != null && await Join(model, found)) await Run(model, isNew: true);
        }
    }

    /// <summary>
    /// Puts joined events aside that these servers do not know. If they are still running, the player joins them again. Those that were put aside earlier
    /// continue if these servers know them.
    /// </summary>
    async Task CheckSessions()
    {
        if (_areSessionsChecked) return;
        _areSessionsChecked = true;
        var requests = ServerController.RequestController.EventsRequestController;
        IServerActiveEvent[] active = [.. User.ServerEvents.Active], aside = [.. User.ServerEvents.Future];
        foreach (var record in active)
            if (await requests.KnowsSession(record.ServerName, record.SessionId) == false && !IsDisposed) PutAside(record);
        foreach (var record in aside)
        {
            if (record.Proto is not { } model || ActiveEvents.ContainsKey(model.Id)) continue;
            // Events of clans come back with the clan.
            if (record is IClanEventData && !Features.Get<ClansController>().IsUserInClan()) continue;
            if (await requests.KnowsSession(record.ServerName, record.SessionId) != true || IsDisposed) continue;
            TakeBack(record);
            await Run(model, isNew: false);
        }
    }

    /// <summary>Whether the server's data is plausible.</summary>
    bool IsSound(EventRequest live)
    {
        long now = SystemModel.ServerTime / 1000;
        bool isNow = live.duration is > 0 and < int.MaxValue && live.startTime <= now && now < live.startTime + live.duration;
        if (isNow && !string.IsNullOrEmpty(live.id)) return true;
        ServerEventsLogger.LogWarn($"The server lists an impossible event: {live.id} from {live.startTime} for {live.duration}");
        return false;
    }

    bool CanJoin(ServerEventModelBase model) => !ActiveEvents.ContainsKey(model.Id)
        && User.MaxCompletedMatch3Level >= model.StartLevel
        && SystemController.ExpansionController.IsPackDownloaded(model.ResourceGroup)
        && (model.Conditions?.PacksId.TrueForAll(SystemController.ExpansionController.IsPackDownloaded) ?? true)
        && (model.IconGroupPriority?.priorityType != IconPriorityType.BlockToActivate || LocalEventsController.CheckPriority(model.IconGroupPriority, model.Id))
        && RunsAttribute.FindController(model.Type) != null;

    /// <summary>Joins the event. Copies the server's data to the configuration, from which the player's record is created.</summary>
    async Task<bool> Join(ServerEventModelBase model, EventRequest live)
    {
        var session = await ServerController.RequestController.EventsRequestController.StartEvent(live.id!);
        if (string.IsNullOrEmpty(session?.session_id)) return false;
        (model.ServerName, model.SessionId, model.GroupId) = (live.id!, session.session_id, session.group_id ?? "");
        SetDates(model, live);
        if (User.ServerEvents.Future.Find(record => record.ServerName == live.id && record.SessionId == session.session_id) is { } kept) TakeBack(kept);
        (model.AdditionalParam, model.BotComplexity) = (session.additional_param, session.bot_complexity);
        model.SessionDuration = session.session_duration / 1000;
        await SystemController.SegmentationController.TryToLoadServerModel(model.Type, model, model.ServerName);
        return true;
    }

    /// <summary>Ends an event that the servers do not know now. The player can continue it when they do.</summary>
    void PutAside(IServerActiveEvent record)
    {
        Drop(record.Proto!.Id);
        User.ServerEvents.Future.Add(record);
    }

    static void TakeBack(IServerActiveEvent record)
    {
        User.ServerEvents.Future.Remove(record);
        User.ServerEvents.Active.Add(record);
    }

    static void SetDates(ServerEventModelBase model, EventRequest live) =>
        (model.StartTimestamp, model.EndTime) = (live.startTime * 1000, (live.startTime + live.duration) * 1000);

    async Task Run(ServerEventModelBase model, bool isNew)
    {
        if (!IsDisposed && RunsAttribute.CreateController(model.Type, model) is { } controller) await Run(model.Id, controller, isNew);
    }
}
