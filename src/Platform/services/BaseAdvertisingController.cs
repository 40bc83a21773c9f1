using core;
using engine.tasks;
using model.config;
using model.user;
using server;

namespace services;

/// <summary>Decides where the player is offered a reward for watching an advert. Providers of adverts derive from it.</summary>
public abstract class BaseAdvertisingController : BaseController, IDisposable
{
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

    /// <returns>Whether the advert was shown to its end, and whether there is a reward.</returns>
    public abstract BaseAdResult ShowAd(ADPlacementState placement);

    public static int GetCurrentDay(long milliseconds) => TimeUtility.GetCurrentDay(milliseconds, atHour: 0);

    /// <summary>Returns the player's data for a place.</summary>
    public T? GetPlacementState<T>() where T : ADPlacementState => State.Placements.OfType<T>().FirstOrDefault();

    /// <summary>Whether the button for an advert may be shown.</summary>
    public bool AdPlacementAvailable(ADPlacementState? state) =>
        state?.GetBaseModel() is { PlacementActive: true } place && IsAdAvailable(place) && CheckAllConditions(state, place)
        && SystemController.ServerController.CheckInternet() && SystemModel.ADConfig.AdAvailable && !VersionUtility.IsMetaOffVersion();

    public void Dispose() => SystemController.ViewManager.SceneShown -= EnterScene;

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
