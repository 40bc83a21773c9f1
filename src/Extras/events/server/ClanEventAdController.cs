/*
 * Keeps a clan event's advert alive from loading to completion, with its state in one record that
 * is shared through the user's active adverts. CreateDataAndLoadGroups has to run before Init and
 * Tick, since both read that record. Init queues the invitation, and Tick then pauses, resumes or
 * completes the advert, but only in meta scenes. The queued action and a click on the icon both
 * end in ShowPreviewWindow, which marks the invitation as shown.
 */
using clans;
using core;
using engine.tasks;
using events.clanevents;
using hud;
using model.config;
using model.events.server;
using popups;
using views;
using views.kit.badges;

namespace events.server;

/// <summary>Advertises an event for clans to players without one, until they join one or the event is over.</summary>
/// <param name="statisticName">Name of the event in statistics.</param>
public sealed class ClanEventAdController<TData, TModel>(TModel proto, Func<TModel, TData> createRecord, string statisticName)
    : BaseEventController, IRemainingTimeProvider, INotificatorStateProvider, IOpenedByIcon, INeedsClan, IServerEventAdController
    where TData : ServerActiveEventAdBase<TModel> where TModel : ServerEventAdModelBase
{
    TData _data = null!;

    public override string Kind => proto.Type.ToString();
    public (NotificatorState State, int Count) PreviousNotificatorState { get; set; }
    public string StatisticName => statisticName;

    protected override ResourceSource CurrentSource => ResourceSource.ServerEventsAd;

    static ClansController Clans => Features.Get<ClansController>();

    public override async Task CreateDataAndLoadGroups()
    {
        var records = SystemController.User.ServerEventsAd.Active;
        // A saved record is reused only if it belongs to this very proto, so the shown flag and
        // the end time carry over instead of starting again.
        var known = records.OfType<TData>().FirstOrDefault(record => record.proto == proto);
        _data = known ?? createRecord(proto);
        (Conditions, EventPacks) = (proto.Conditions, proto.EventPacks);
        // Paused until Tick finds the scene and the packs ready, whatever the saved record said.
        _data.IsPaused = true;
        await LoadGroups(proto.Id);
        // Added only after loading, so a load that throws leaves no new record in the list.
        if (known == null) records.Add(_data);
    }

    public override void Init()
    {
        _data.Init();
        ActivateListeners();
        SceneShown(SystemController.ViewManager.CurrentScene);
    }

    public override bool OnPause() => _data.IsPaused;
    public override string GetEventId() => proto.Id;
    /// <summary>
    /// One millisecond in the past makes GetRemainingTime return -1. Tick tests for less than 0, so
    /// the current time itself would not end the advert yet.
    /// </summary>
    public override void SkipToEnd() => _data.EndTimestamp = SystemModel.ServerTime - 1;

    /// <summary>Returns milliseconds; negative after the end.</summary>
    public long GetRemainingTime() => _data.EndTimestamp - SystemModel.ServerTime;

    public NotificatorState GetNotificatorState(out int count)
    {
        count = 0;
        return SystemController.ServerController.CheckInternet() && !Clans.IsUserInClan() ? NotificatorState.ActivityBig : NotificatorState.Disabled;
    }

    public void OpenByIcon() => ShowInvitation().Forget();

    public void CompleteEvent()
    {
        ActionSystemController.RemoveAction(Priority.ServerEventAd);
        CompleteEvent(proto.Id);
        Features.Get<ServerEventsAdController>().CompleteEvent(_data);
    }

    protected override HudIcon? CreateHudIcon() => new("ClanEventAd", proto.IconPrefab, proto.ResourceGroup, this);

    protected override void ResetRecord() => _data.Reset();

    protected override void Tick()
    {
        if (!SystemController.ViewManager.CurrentSceneIsMeta) return;
        // Without EventPacks there is nothing to wait for, which counts as loaded.
        bool isReady = EventsConfig.IsServerEventActiveAtScene(proto.Type, SystemController.User.gameData)
            && (EventPacks?.InMemoryPacks.TrueForAll(SystemController.ResourceManager.IsResourceGroupLoaded) ?? true);
        // Equal values mean that the flag is out of date: paused (true) while ready (true) becomes
        // false. Icons are told only on such a change, not on every tick.
        if (_data.IsPaused == isReady)
        {
            _data.IsPaused = !isReady;
            BaseEventsController.TellIconsChanged();
        }
        // The player may have joined a clan while the advert was being loaded.
        if ((GetRemainingTime() < 0 || Clans.IsUserInClan()) && !SystemController.ViewManager.IsShowing(Window.NoClanWindow)) CompleteEvent();
    }

    /// <summary>Opens the invitation automatically once.</summary>
    protected override void SceneShown(Scene scene)
    {
        // Nothing is queued while offline, but the flag stays unset, so a later call can still
        // queue the invitation.
        if (!_data.alreadyShownFirstWindow && SystemController.ServerController.CheckInternet())
            ActionSystemController.AddAction(Priority.ServerEventAd, _ => ShowPreviewWindow(), canInvokeWithoutDelay: true);
    }

    /// <summary>Clans can only be searched with a connection.</summary>
    async Task ShowInvitation()
    {
        if (await SystemController.ServerController.CheckInetAndShowWindow(ShowPreviewWindow)) ShowPreviewWindow();
    }

    void ShowPreviewWindow()
    {
        _data.alreadyShownFirstWindow = true;
        // Opening by the icon also drops the queued invitation, which would otherwise show the
        // same window again.
        ActionSystemController.RemoveAction(Priority.ServerEventAd);
        SystemController.ViewManager.Show<NoClanWindowController, INeedsClan>(Window.NoClanWindow, this);
    }
}
