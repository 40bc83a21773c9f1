using core;
using hud;
using level.kinds;
using model.config;
using model.events;
using model.events.local;
using server;

namespace events;

/// <summary>An event that the game times by itself. It is paused where it has no place, and on levels of the day.</summary>
public abstract class BaseLocalEventController<TData, TModel>(TModel proto) : BaseEventController, IRemainingTimeProvider
    where TData : ActiveLocalEventBase<TModel> where TModel : BaseLocalEventModel
{
    public TModel Proto => proto;

    /// <summary>The player's record.</summary>
    public TData Data { get; private set; } = null!;

    protected override ResourceSource CurrentSource => ResourceSource.Events;

    /// <summary>The event still runs, and nobody has begun it anew.</summary>
    protected bool IsCurrent => Events.GetEventControllerById(Proto.Id) == this;

    /// <summary>The event has ended so long ago that it would begin again by now.</summary>
    protected bool IsNextRunDue => Proto.RepeatDelayInHours > 0
        && (Conditions?.GetCurrentTime() ?? SystemModel.LocalTime) >= Data.startTimestamp + Proto.RepeatDelayInHours * TimeUtility.MillisecondsInHour;

    protected static LocalEventsController Events => Features.Get<LocalEventsController>();

    /// <summary>A new record joins the player's state when the event's content is there.</summary>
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
        ActivateListeners();
        CheckActual();
    }

    public override bool OnPause() => Data.IsPaused();
    public override string GetEventId() => Proto.Id;
    public override string Kind => Proto.Type.ToString();

    public override void SkipToEnd() => Data.startTimestamp -= GetRemainingTime() + 1;

    /// <summary>Milliseconds; means nothing for an event without an end.</summary>
    public virtual long GetRemainingTime() => Data.GetEndTimestamp() - (Conditions?.GetCurrentTime() ?? SystemModel.LocalTime);

    /// <summary>An event whose window cannot open yet has no icon either.</summary>
    protected override HudIcon? CreateHudIcon() =>
        this is IHaveWindow { WindowIsReady: false } ? null : new HudIcon(Kind, Proto.IconPrefab, Proto.ResourceGroup, this);

    protected override void ResetRecord() => Data.Reset();

    /// <summary>A record for a player who has not had the event.</summary>
    protected abstract TData NewDataCreator(TModel model);

    protected override bool IsTimeOver() => CheckTimesUp();

    protected virtual bool CheckTimesUp() => Conditions != null && Proto.DurationInHours != -1 && GetRemainingTime() < 0;

    protected override void Tick()
    {
        if (!SystemController.ViewManager.CurrentSceneIsMeta) return;
        CheckActual();
        if (!OnPause()) Update();
    }

    protected override void OnLateUpdate()
    {
        if (!OnPause() && CheckTimesUp()) TimesUp();
    }

    protected override void SceneShowing(Scene scene)
    {
        base.SceneShowing(scene);
        Data.DeactivatedForDailyLevel = scene == Scene.Match3 && !LevelKind.Current.HasEvents;
    }

    /// <summary>A run ends once, even if its time is up while the player is paying.</summary>
    /// <param name="currentProgress">How far the player has come, in percent; -1 for an event without progress.</param>
    /// <param name="forever">It never comes again, whatever its record says.</param>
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

    /// <summary>Decides whether the event is paused.</summary>
    void CheckActual()
    {
        bool hasPlace = Proto.IconGroupPriority is not { priorityType: IconPriorityType.HideAndPause } || LocalEventsController.CheckPriorityByProto(Proto);
        bool isTimeKnown = !Proto.DeactivateOnOutOfSync || ServerController.GetServerTimeInMilliseconds().IsSync;
        bool isActiveHere = EventsConfig.IsEventActiveAtScene(Proto.Type, SystemController.User.gameData);
        Data.SetBlockByScene(!isActiveHere);
        Data.SetPause(!(hasPlace && isTimeKnown && isActiveHere));
    }
}
