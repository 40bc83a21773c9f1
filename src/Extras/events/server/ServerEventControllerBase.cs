using core;
using hud;
using level;
using level.kinds;
using model.config;
using model.content;
using model.events.server;
using rewards;
using server;
using views.texts;

namespace events.server;

/// <summary>
/// The base class of events shared by many players. Points of the player's levels are sent exactly once, even if the connection breaks or the game is
/// closed: they stay in the player's record until the server has confirmed them.
/// </summary>
public abstract class ServerEventControllerBase<TData, TModel>(TModel proto) : BaseEventController, IServerEventController, IRemainingTimeProvider
    where TData : ServerActiveEventBase<TModel> where TModel : ServerEventModelBase
{
    Task<bool>? _sending;

    public TModel Proto => proto;

    /// <summary>The player's record.</summary>
    public TData Data { get; private set; } = null!;

    public override string Kind => Proto.Type.ToString();
    public bool IsCompetition => true;

    protected override ResourceSource CurrentSource => ResourceSource.ServerEvents;

    /// <summary>Whether the event is still active and has not been replaced by a new run.</summary>
    protected bool IsCurrent => Events.GetEventControllerById(Proto.Id) == this;

    protected static ServerEventsController Events => Features.Get<ServerEventsController>();
    protected static EventsRequestController Requests => ServerController.RequestController.EventsRequestController;
    protected static bool IsOnline => SystemController.ServerController.CheckInternet();

    public override async Task CreateDataAndLoadGroups()
    {
        var records = SystemController.User.ServerEvents.Active;
        var known = records.OfType<TData>().FirstOrDefault(record => record.proto == Proto);
        Data = known ?? NewDataCreator(Proto);
        (Conditions, EventPacks) = (Proto.Conditions, Proto.EventPacks);
        Data.IsPaused = true;
        await LoadGroups(Proto.Id);
        if (known == null) records.Add(Data);
    }

    public override void Init()
    {
        Data.Init();
        IsWinCelebrated = WinController.IsCatchingUpInTime(GetRemainingTime());
        ActivateListeners();
        CheckActual();
    }

    public override bool OnPause() => Data.IsPaused;
    public override string GetEventId() => Proto.Id;

    public override void SkipToEnd() => Data.EndTimestamp = SystemModel.ServerTime - 1;

    /// <summary>Returns milliseconds; negative after the end.</summary>
    public virtual long GetRemainingTime() => Data.EndTimestamp - SystemModel.ServerTime;

    public abstract void CatchUp();

    public override void BeginCelebration() => IsWinCelebrated = !CheckEventEnd();

    public virtual bool CheckEventEnd() => GetRemainingTime() < 0 && !IsWinCelebrated;

    public virtual string MainEventTimesLeftText() => TimeLeft.Of(GetRemainingTime()).ToString();

    protected override HudIcon? CreateHudIcon() =>
        Data.IsFakeEnd ? null : new HudIcon(Kind, Proto.IconPrefab, Proto.ResourceGroup, this, CanShowWidget() ? Proto.WidgetPrefab : "");

    /// <summary>Whether to show the event next to the window before a level, which must count for it.</summary>
    protected virtual bool CanShowWidget() => IsOnline && SystemController.ViewManager.CurrentScene != Scene.Match3 && LevelKind.Current.HasEvents;

    protected abstract TData NewDataCreator(TModel model);

    /// <summary>Gives the reward for taking part.</summary>
    /// <param name="statistic">Type of event, for statistics.</param>
    /// <param name="description">Text below the title.</param>
    protected void GiveStartReward(RewardModel reward, string statistic, RewardTextType title, string description = "") =>
        Features.Get<RewardController>().ApplyReward(
            new RewardWindowParameter
            {
                PresentType = PresentType.Present_3, RewardModel = reward, RewardSource = RewardSource.REWARD, RewardTextType = title,
                AdditionalDescription = description, RewardsWindowVFXTypes = [],
            },
            needWindow: true, new RewardStatisticData(statistic, Proto.Id));

    protected override bool IsTimeOver() => Data.IsFakeEnd || CheckEventEnd();

    protected override void ResetRecord() => Data.Reset();

    protected override void Tick()
    {
        if (!SystemController.ViewManager.CurrentSceneIsMeta) return;
        CheckActual();
        if (!OnPause()) Update();
    }

    protected override void SceneShowing(Scene scene)
    {
        base.SceneShowing(scene);
        Data.DeactivatedForDailyLevel = scene == Scene.Match3 && !LevelKind.Current.HasEvents;
    }

    /// <summary>Whether the player has received all prizes that the event has for them.</summary>
    protected virtual bool IsDone => Data.IsFakeEnd;

    /// <summary>Ends the event for the player, so that the next one can start.</summary>
    protected void CompleteEvent()
    {
        if (!IsCurrent) return;
        var (serverName, isDone) = (Data.ServerName, IsDone);
        CompleteEvent(Proto.Id);
        Events.CompleteEvent(Data, serverName, isDone);
        Dispose();
        Events.UpdateEvents();
    }

    /// <summary>Updates the number of wins, which other players can see.</summary>
    protected void CountResult(bool hasWon)
    {
        if (hasWon) SystemController.User.userProfile.ServerEventWin(Proto.Type);
        else SystemController.User.userProfile.ServerEventNotWin(Proto.Type);
    }

    /// <summary>Adds points locally at once, and on the server as soon as it can be reached.</summary>
    protected Task<bool> AddScores(int scores)
    {
        Data.noInternetScores += scores;
        SaveData();
        return SendScores();
    }

    /// <summary>Sends waiting points. Returns false if some could not be sent.</summary>
    protected Task<bool> SendScores() => _sending is { IsCompleted: false } ? _sending : _sending = SendWaitingScores();

    protected virtual Task<bool> SendProgress(int scores, string reportId) => Requests.EventProgress(Data.ServerName, Data.SessionId, scores, reportId);

    /// <summary>Returns the remarks for an occasion; none if the configuration has none.</summary>
    protected IEnumerable<BubbleNotification> GetBubbleNotification(BubbleNotificationType type) =>
        Proto.BubbleNotifications?.Bubbles.Where(bubble => bubble.Type == type).Take(1) ?? [];

    async Task<bool> SendWaitingScores()
    {
        while (Data.sentScores > 0 || Data.noInternetScores > 0)
        {
            if (Data.sentScores == 0)
            {
                (Data.sentScores, Data.noInternetScores, Data.sentReport) = (Data.noInternetScores, 0, Guid.NewGuid().ToString());
                // The server may receive it even if its answer is lost.
                SaveData();
            }
            string report = Data.sentReport;
            if (!IsOnline || !await SendProgress(Data.sentScores, report)) return false;
            // A new session may have started in the meantime.
            if (Data.sentReport == report) Data.sentScores = 0;
            SaveData();
        }
        return true;
    }

    /// <summary>Pauses or resumes the event.</summary>
    void CheckActual()
    {
        bool isReady = EventsConfig.IsServerEventActiveAtScene(Proto.Type, SystemController.User.gameData)
            && (EventPacks?.InMemoryPacks.TrueForAll(SystemController.ResourceManager.IsResourceGroupLoaded) ?? true);
        if (Data.IsPaused != isReady) return;
        Data.IsPaused = !isReady;
        BaseEventsController.TellIconsChanged();
    }
}
