using core;
using engine.tasks;
using hud;
using level;
using level.kinds;
using model.config;
using model.events;
using model.events.local;
using server;
using views;

namespace events;

/// <summary>The base class of events timed by the game. They are paused in scenes that they do not support, and during daily levels.</summary>
public abstract class BaseLocalEventController<TData, TModel>(TModel proto) : BaseEventController, IRemainingTimeProvider
    where TData : ActiveLocalEventBase<TModel> where TModel : BaseLocalEventModel
{
    /// <summary>Whether the HUD has been notified that the event has an icon.</summary>
    bool _hasIcon;

    public TModel Proto => proto;

    /// <summary>The player's record.</summary>
    public TData Data { get; private set; } = null!;

    protected override ResourceSource CurrentSource => ResourceSource.Events;

    /// <summary>Whether the event is still active and has not been replaced by a new run.</summary>
    protected bool IsCurrent => Events.GetEventControllerById(Proto.Id) == this;

    /// <summary>Whether the event ended so long ago that it is due to start again.</summary>
    protected bool IsNextRunDue => Proto.RepeatDelayInHours > 0
        && (Conditions?.GetCurrentTime() ?? SystemModel.LocalTime) >= Data.startTimestamp + Proto.RepeatDelayInHours * TimeUtility.MillisecondsInHour;

    /// <summary>Whether the event can end. Without the server's time, the computer's clock may be wrong.</summary>
    protected bool CanEnd => Conditions?.IsByServerTime() != true || SystemModel.IsTimeSynchronized;

    protected static LocalEventsController Events => Features.Get<LocalEventsController>();

    /// <summary>Adds a new record to the player's state when the event's content is loaded.</summary>
    public override async Task CreateDataAndLoadGroups()
    {
        var records = SystemController.User.newEvents.Active;
        var known = records.OfType<TData>().FirstOrDefault(record => record.Proto == Proto);
        Data = known ?? NewDataCreator(Proto);
        (Conditions, EventPacks) = (Proto.Conditions, Proto.EventPacks);
        Data.SetPause(true);
        if (Conditions is { PacksId.Count: > 0 }) await LoadGroups(Proto.Id);
        if (known == null) records.Add(Data);
    }

    public override void Init()
    {
        Data.Init(SystemController);
        IsWinCelebrated = WinController.IsCatchingUpInTime(GetRemainingTime());
        ActivateListeners();
        CheckActual();
    }

    public override bool OnPause() => Data.IsPaused();
    public override string GetEventId() => Proto.Id;
    public override string Kind => Proto.Type.ToString();

    public override void SkipToEnd() => Data.startTimestamp -= GetRemainingTime() + 1;

    public override void BeginCelebration() => IsWinCelebrated = !CheckTimesUp();

    /// <summary>Returns milliseconds. Not meaningful for an event without an end.</summary>
    public virtual long GetRemainingTime() => Data.GetEndTimestamp() - (Conditions?.GetCurrentTime() ?? SystemModel.LocalTime);

    /// <summary>Returns null while the event's window cannot open yet.</summary>
    protected override HudIcon? CreateHudIcon() =>
        this is IHaveWindow { WindowIsReady: false } ? null : new HudIcon(Kind, Proto.IconPrefab, Proto.ResourceGroup, this);

    protected override void ResetRecord() => Data.Reset();

    /// <summary>Creates a record for a player who has not had the event before.</summary>
    protected abstract TData NewDataCreator(TModel model);

    protected override bool IsTimeOver() => CheckTimesUp();

    protected virtual bool CheckTimesUp() => Conditions != null && Proto.DurationInHours != -1 && GetRemainingTime() < 0 && !IsWinCelebrated;

    protected override void Tick()
    {
        if (!SystemController.ViewManager.CurrentSceneIsMeta) return;
        CheckActual();
        bool hasIcon = !OnPause() && this is not IHaveWindow { WindowIsReady: false };
        if (hasIcon && !_hasIcon) BaseEventsController.TellIconsChanged();
        _hasIcon = hasIcon;
        if (!OnPause()) Update();
    }

    protected override void OnLateUpdate()
    {
        if (!OnPause() && CanEnd && CheckTimesUp()) TimesUp();
    }

    /// <summary>
    /// Called in every frame after the end, and ends the event. Override it if the player may still have something to see or to collect, and then call
    /// <see cref="CompleteEvent(float, bool)"/>.
    /// </summary>
    protected virtual void TimesUp() => CompleteEvent();

    /// <summary>Called when the next run is due, although the player still has something to collect. Gives it, and ends the event.</summary>
    protected virtual void EndForNextRun() { }

    protected override void SceneShown(Scene scene)
    {
        base.SceneShown(scene);
        if (ViewManager.IsSceneIsMeta(scene) && !OnPause() && CanEnd && IsNextRunDue) MakeWayForNextRun().Forget();
    }

    protected override void SceneShowing(Scene scene)
    {
        base.SceneShowing(scene);
        Data.DeactivatedForDailyLevel = scene == Scene.Match3 && !LevelKind.Current.HasEvents;
    }

    /// <summary>Ends the event once, even if its time runs out during a payment.</summary>
    /// <param name="currentProgress">The player's progress in percent; -1 for an event without progress.</param>
    /// <param name="forever">Whether it never returns, even if it is configured to repeat.</param>
    protected void CompleteEvent(float currentProgress = -1, bool forever = false)
    {
        if (!IsCurrent) return;
        Events.LocalEventsLogger.LogInfo($"Complete local event with id {Proto.Id}");
        CompleteEvent(Proto.Id);
        Events.CompleteEvent(Data, forever || !Proto.IsRepeatable);
        if (currentProgress >= 0)
        {
            if (Enum.TryParse(Kind, out SegmentationEntityType entity)) SystemController.SegmentationController.Update(entity, currentProgress);
            SystemController.UpdateLocalEventsModel(Proto.Type);
        }
        Dispose();
    }

    /// <summary>Ends the event, unless the player has already received on another computer what it still gives.</summary>
    async Task MakeWayForNextRun()
    {
        if (!await SystemController.StateConflictController.CanContinue()) return;
        // In the meantime, the player may have left for a level, or come to collect it themselves.
        var views = SystemController.ViewManager;
        if (IsCurrent && views.CurrentSceneIsMeta && !SystemController.LoaderController.IsShowed && !views.IsVisited(Proto.MainWindow)) EndForNextRun();
    }

    /// <summary>Pauses or resumes the event.</summary>
    void CheckActual()
    {
        bool hasPlace = Proto.IconGroupPriority is not { priorityType: IconPriorityType.HideAndPause } || LocalEventsController.CheckPriorityByProto(Proto);
        bool isTimeKnown = !Proto.DeactivateOnOutOfSync || ServerController.GetServerTimeInMilliseconds().IsSync;
        bool isActiveHere = EventsConfig.IsEventActiveAtScene(Proto.Type, SystemController.User.gameData);
        Data.SetBlockByScene(!isActiveHere);
        Data.SetPause(!(hasPlace && isTimeKnown && isActiveHere));
    }
}
