using core;
using hud;
using level.kinds;
using model.config;
using model.content;
using model.events.server;
using rewards;
using server;
using views.texts;

namespace events.server;

/// <summary>
/// An event that many players share, from this player's side. What his levels score reaches the server once, however often the connection
/// breaks and whenever the game is closed: until an answer comes it waits in his record.
/// </summary>
public abstract class ServerEventControllerBase<TData, TModel>(TModel proto) : BaseEventController, IServerEventController, IRemainingTimeProvider
    where TData : ServerActiveEventBase<TModel> where TModel : ServerEventModelBase
{
    Task<bool>? _sending;

    public TModel Proto => proto;

    /// <summary>The player's record.</summary>
    public TData Data { get; private set; } = null!;

    public override string Kind => Proto.Type.ToString();

    protected override ResourceSource CurrentSource => ResourceSource.ServerEvents;

    /// <summary>The event still runs, and nobody has begun it anew.</summary>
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
        ActivateListeners();
        CheckActual();
    }

    public override bool OnPause() => Data.IsPaused;
    public override string GetEventId() => Proto.Id;

    public override void SkipToEnd() => Data.EndTimestamp = SystemModel.ServerTime - 1;

    /// <summary>Milliseconds; below 0 when the event is over.</summary>
    public virtual long GetRemainingTime() => Data.EndTimestamp - SystemModel.ServerTime;

    public virtual bool CheckEventEnd() => GetRemainingTime() < 0;

    public virtual string MainEventTimesLeftText() => TimeLeft.Of(GetRemainingTime()).ToString();

    protected override HudIcon? CreateHudIcon() =>
        Data.IsFakeEnd ? null : new HudIcon(Kind, Proto.IconPrefab, Proto.ResourceGroup, this, CanShowWidget() ? Proto.WidgetPrefab : "");

    /// <summary>Beside the next level there is only what it counts for.</summary>
    protected virtual bool CanShowWidget() => IsOnline && SystemController.ViewManager.CurrentScene != Scene.Match3 && LevelKind.Current.HasEvents;

    protected abstract TData NewDataCreator(TModel model);

    /// <summary>What players get to begin with.</summary>
    /// <param name="statistic">Which kind of event it came from.</param>
    /// <param name="description">Stands below the title.</param>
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

    /// <summary>The event is over for the player, and makes room for the next one.</summary>
    protected void CompleteEvent()
    {
        if (!IsCurrent) return;
        string serverName = Data.ServerName;
        CompleteEvent(Proto.Id);
        Events.CompleteEvent(Data, serverName);
        Dispose();
        Events.UpdateEvents();
    }

    /// <summary>Players can see how often others have won.</summary>
    protected void CountResult(bool hasWon)
    {
        if (hasWon) SystemController.User.userProfile.ServerEventWin(Proto.Type);
        else SystemController.User.userProfile.ServerEventNotWin(Proto.Type);
    }

    /// <summary>Counts for the player at once, and for the others as soon as the server can be reached.</summary>
    protected Task<bool> AddScores(int scores)
    {
        Data.noInternetScores += scores;
        SaveData();
        return SendScores();
    }

    /// <summary>Sends what waits. False when some of it goes on waiting.</summary>
    protected Task<bool> SendScores() => _sending is { IsCompleted: false } ? _sending : _sending = SendWaitingScores();

    protected virtual Task<bool> SendProgress(int scores, string reportId) => Requests.EventProgress(Data.ServerName, Data.SessionId, scores, reportId);

    /// <summary>What characters say on an occasion; nothing when the configuration has nothing for it.</summary>
    protected IEnumerable<BubbleNotification> GetBubbleNotification(BubbleNotificationType type) =>
        Proto.BubbleNotifications?.Bubbles.Where(bubble => bubble.Type == type).Take(1) ?? [];

    async Task<bool> SendWaitingScores()
    {
        while (Data.sentScores > 0 || Data.noInternetScores > 0)
        {
            if (Data.sentScores == 0)
            {
                (Data.sentScores, Data.noInternetScores, Data.sentReport) = (Data.noInternetScores, 0, Guid.NewGuid().ToString());
                // The server may hear of it although the game never hears of that.
                SaveData();
            }
            string report = Data.sentReport;
            if (!IsOnline || !await SendProgress(Data.sentScores, report)) return false;
            // A new session may have begun meanwhile.
            if (Data.sentReport == report) Data.sentScores = 0;
            SaveData();
        }
        return true;
    }

    /// <summary>Decides whether the event is paused.</summary>
    void CheckActual()
    {
        bool isReady = EventsConfig.IsServerEventActiveAtScene(Proto.Type, SystemController.User.gameData)
            && (EventPacks?.InMemoryPacks.TrueForAll(SystemController.ResourceManager.IsResourceGroupLoaded) ?? true);
        if (Data.IsPaused != isReady) return;
        Data.IsPaused = !isReady;
        BaseEventsController.TellIconsChanged();
    }
}
