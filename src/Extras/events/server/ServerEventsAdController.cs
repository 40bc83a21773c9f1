/*
 * Runs adverts that tell players outside a clan about clan events the server currently lists. Init
 * resumes the adverts saved in the user's record, and UpdateEvents then looks for new ones through
 * CheckEvents, which starts a controller for each model that passes CanStart and has a matching
 * listing. Leaving a clan triggers such a check, while entering one ends the running adverts.
 * ActiveEvents and the saved list have to change together, so removals go through CompleteEvent,
 * Drop or DropAll.
 */
using clans;
using core;
using engine.tasks;
using model.config;
using model.events;
using model.events.server;
using model.user;
using popups;
using server;

namespace events.server;

/// <summary>Advertises active events for clans to players without one.</summary>
public sealed class ServerEventsAdController() : BaseEventsController(ResourceSource.ServerEventsAd)
{
    Task? _checking;

    static UserData User => SystemController.User;
    static ClansController Clans => Features.Get<ClansController>();

    public void Init()
    {
        if (VersionUtility.IsMetaOffVersion()) return;
        FollowPlayer();
        Clans.LeftFromClan += UpdateEvents;
        Clans.ClanEnter += EndAll;
        Begin().Forget();
    }

    public override void UpdateEvents()
    {
        // A call during a running check is dropped, not queued. A failed check counts as
        // completed, so the next call starts afresh.
        if (_checking is { IsCompleted: false }) return;
        _checking = CheckEvents();
        _checking.Forget();
    }

    /// <summary>Deletes the record together with the advert.</summary>
    public void CompleteEvent(IServerActiveAdEvent record)
    {
        // A record without a model has no id to look up, but still leaves the saved list.
        if (record.Proto is { } model) ActiveEvents.Remove(model.Id);
        User.ServerEventsAd.Active.Remove(record);
        TellIconsChanged();
    }

    public override async Task<bool> ForceStart(string id)
    {
        if (SystemModel.ServerEventsAdModel.Events.Find(model => model.Id == id) is not { } model) return false;
        // Removes a running advert and its record first, so that the id does not end up with two.
        // The new one lasts a day from now, without asking the server.
        Drop(id);
        (model.ServerName, model.EndTime) = (ServerEventAdverts.Names[model.Type], SystemModel.ServerTime + TimeUtility.MillisecondsInDay);
        await Run(id, CreateControllerForEvent(model), isNew: true);
        return true;
    }

    public override void Drop(string id)
    {
        base.Drop(id);
        User.ServerEventsAd.Active.RemoveAll(record => record.Proto?.Id == id);
    }

    public override void DropAll()
    {
        base.DropAll();
        User.ServerEventsAd.Active.Clear();
    }

    public override void Dispose()
    {
        base.Dispose();
        Clans.LeftFromClan -= UpdateEvents;
        Clans.ClanEnter -= EndAll;
    }

    async Task Begin()
    {
        // Iterates over a copy, because the list may change during the awaits.
        foreach (var record in User.ServerEventsAd.Active.ToArray()) await Run(record.Proto!.Id, CreateControllerForEvent(record.Proto), isNew: false);
    }

    void EndAll()
    {
        ActionSystemController.RemoveAction(Priority.ServerEventAd);
        foreach (var advert in ActiveEvents.Values.OfType<IServerEventAdController>().ToArray()) advert.CompleteEvent();
    }

    async Task CheckEvents()
    {
        if (Clans.IsUserInClan() || await ServerController.RequestController.EventsRequestController.GetEventsAsync() is not { } live) return;
        // FindAll returns a separate list, so Drop can remove from the saved one meanwhile.
        foreach (var record in User.ServerEventsAd.Active.FindAll(record => IsTooLate(record.EndTimestamp, live))) Drop(record.Proto!.Id);
        foreach (var model in SystemModel.ServerEventsAdModel.Events.ToArray())
        {
            // Checked again for each model, because the player may enter a clan while an earlier
            // advert is being started.
            if (IsDisposed || Clans.IsUserInClan() || !CanStart(model)) continue;
            if (Array.Find(live, found => found.event_type == ServerType.Ad && found.id == ServerEventAdverts.Names.GetValueOrDefault(model.Type)) is not { } found)
                continue;
            (model.ServerName, model.StartTimestamp, model.EndTime) = (found.id!, found.startTime * 1000, (found.startTime + found.duration) * 1000);
            // Listings are in seconds, models in milliseconds: start 1,000 and duration 600 give
            // an EndTime of 1,600,000. An event that has already ended gets no advert.
            if (model.EndTime > SystemModel.ServerTime) await Run(model.Id, CreateControllerForEvent(model), isNew: true);
        }
    }

    /// <summary>
    /// Missing conditions or a missing priority group do not block an advert.
    /// </summary>
    bool CanStart(ServerEventAdModelBase model) => !ActiveEvents.ContainsKey(model.Id)
        && User.MaxCompletedMatch3Level >= model.StartLevel
        && SystemController.ExpansionController.IsPackDownloaded(model.ResourceGroup)
        && (model.Conditions?.PacksId.TrueForAll(SystemController.ExpansionController.IsPackDownloaded) ?? true)
        && (model.IconGroupPriority?.priorityType != IconPriorityType.BlockToActivate
            || LocalEventsController.CheckPriority(model.IconGroupPriority, model.Id));

    /// <summary>
    /// A new kind of model needs its own arm here, or starting or resuming its advert throws.
    /// </summary>
    static IEventController CreateControllerForEvent(ServerEventAdModelBase model) => model switch
    {
        ClanCascadeAdModel treasure => new ClanEventAdController<ClanCascadeAdData, ClanCascadeAdModel>(treasure, static model => new(model), "clans_treasure"),
        ClanRulerAdModel ruler => new ClanEventAdController<ClanRulerAdData, ClanRulerAdModel>(ruler, static model => new(model), "clans_ruler"),
        InterClanAdModel tournament => new ClanEventAdController<InterClanAdData, InterClanAdModel>(tournament, static model => new(model), "clans_tournament"),
        _ => throw new ArgumentOutOfRangeException(nameof(model)),
    };
}
