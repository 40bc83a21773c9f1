using analytics;
using core;
using engine.tasks;
using model.config;
using model.user;
using server;
using views;

namespace services;

/// <summary>Decides where the player is offered a reward for watching an advert. Providers of adverts derive from it.</summary>
public abstract class BaseAdvertisingController : BaseController, IDisposable
{
    bool _isWatching, _isDisposed;

    protected BaseAdvertisingController()
    {
        if (!SystemModel.ADConfig.AdAvailable) return;
        foreach (var place in SystemModel.ADConfig.Placements)
            if (!State.Placements.Exists(state => state.Type == place.Type)) State.Placements.Add(place.CreateDefaultState());
        SystemController.ViewManager.SceneShown += EnterScene;
    }

    static ADState State => User.adStateV2;
    static UserData User => SystemController.User;

    /// <summary>Whether an advert for this place could be shown immediately.</summary>
    public abstract bool IsAdAvailable(AdPlacementData data);

    /// <summary>Completes when the advert has ended, or could not be shown. Windows call <see cref="Watch"/> instead.</summary>
    public abstract Task<BaseAdResult> ShowAd(ADPlacementState placement);

    public static int GetCurrentDay(long milliseconds) => TimeUtility.GetCurrentDay(milliseconds, atHour: 0);

    /// <summary>Returns the player's data for a place.</summary>
    public T? GetPlacementState<T>() where T : ADPlacementState => GetPlacementsState<T>().FirstOrDefault();

    public IEnumerable<T> GetPlacementsState<T>() where T : ADPlacementState => State.Placements.OfType<T>();

    /// <summary>Whether the button for an advert may be shown.</summary>
    public bool AdPlacementAvailable(ADPlacementState? state) =>
        state?.GetBaseModel() is { PlacementActive: true } place && IsAdAvailable(place) && CheckAllConditions(state, place)
        && SystemController.ServerController.CheckInternet() && SystemModel.ADConfig.AdAvailable && !VersionUtility.IsMetaOffVersion();

    /// <summary>Shows the advert that the player has tapped in a window, and blocks input until it ends. Does nothing while another one runs.</summary>
    /// <param name="statisticName">Name of the place in statistics.</param>
    /// <param name="showConnection">If given, the connection is checked first, and this receives the result.</param>
    /// <returns>Whether the player has earned the reward. The window may have closed in the meantime.</returns>
    public async Task<bool> Watch(
        BaseUIController window, ADPlacementState placement, string statisticName, InputSource source, Action<bool>? showConnection = null)
    {
        if (_isWatching || window.LocalLock || !window.UiActive()) return false;
        var views = SystemController.ViewManager;
        StatisticController.SendActionsEvent("video", "watch", statisticName);
        _isWatching = true;
        views.SetInputEnabled(source, false);
        try
        {
            if (showConnection != null)
            {
                bool isOnline = await SystemController.ServerController.CheckInternetAsync();
                if (!window.UiActive()) return false;
                showConnection(isOnline);
                if (!isOnline) return false;
            }
            // After a restart the reward would go to another saved game.
            if (await ShowAd(placement) is not { Shown: true, WithReward: true } || _isDisposed) return false;
            StatisticController.SendActionsEvent("video", "succsess", statisticName);
            return true;
        }
        finally
        {
            _isWatching = false;
            views.SetInputEnabled(source, true);
        }
    }

    public void Dispose()
    {
        _isDisposed = true;
        SystemController.ViewManager.SceneShown -= EnterScene;
    }

    protected static void AdWatched(ADPlacementState placement)
    {
        placement.TotalWatchedCount++;
        placement.DayWatchedCount++;
        placement.LastWatchTime = (int)ServerController.GetServerTimeInSeconds().ServerLocalTime;
    }

    static void EnterScene(Scene scene)
    {
        if (scene == Scene.World) SyncDaytime();
    }

    /// <summary>A new day begins at midnight of the player's time zone, by the server's clock.</summary>
    static void SyncDaytime()
    {
        var now = ServerController.GetServerTimeInMilliseconds();
        int today = GetCurrentDay(now.ServerLocalTime);
        if (!now.IsSync || today <= State.LastWatchAdDay) return;
        State.LastWatchAdDay = today;
        foreach (var state in State.Placements) state.Reset();
        SystemController.UserController.SaveUserData().Forget();
    }

    static bool CheckAllConditions(ADPlacementState state, AdPlacementData place)
    {
        SyncDaytime();
        bool hasPaid = User.statisticData.transactions > 0;
        return (place.DayWatchLimit < 0 || state.DayWatchedCount < place.DayWatchLimit)
            && place.MinLevel <= User.MaxCompletedMatch3Level
            && User.statisticData.GetLifeTimeInDay() >= place.ActiveAfterDays
            && (place.ActivePayment == AdPaymentCondition.None || hasPaid == (place.ActivePayment == AdPaymentCondition.Yes));
    }
}

/// <summary>There is a reward only if the advert was shown and the place provides one.</summary>
public readonly record struct BaseAdResult(bool Loaded, bool Shown, bool WithReward);
