using core;
using engine.tasks;
using model.config;
using model.events.local;
using server;

namespace events;

/// <summary>An offer whose window opens automatically from time to time.</summary>
public interface IHaveReminder
{
    /// <summary>Whether the player has not seen it yet.</summary>
    bool CanShowFirstWindow { get; }

    bool CanShowWindowReminder { get; }

    /// <summary>Queues the window. The offer must then call <see cref="OfferReminderController.Release"/>.</summary>
    void ReleaseReminder();
}

/// <summary>Groups of offers, in the order of their priority. Each has its own pause.</summary>
public enum OfferReminderPriority
{
    SimpleSale = 0,
    EndlessSale = 1,
    Moneybox = 2,
}

/// <summary>Reminds players of offers when they enter a world, but not too often.</summary>
public sealed class OfferReminderController : BaseController, IDisposable
{
    /// <summary>Minimum seconds after any offer, unless the next one is new to the player, and after one of the same group.</summary>
    const long CommonCooldown = 900, CooldownByPriority = 7200;

    const float Delay = 0.3f;

    readonly List<(OfferReminderPriority Priority, IHaveReminder Offer)> _offers = [];

    /// <summary>Offers whose windows are queued.</summary>
    readonly HashSet<IHaveReminder> _processedOffers = [];

    static OfferReminderData Data => SystemController.User.newEvents.offerReminderData;

    public void Init() => SystemController.ViewManager.SceneShown += OnSceneShown;

    public void Dispose()
    {
        SystemController.ViewManager.SceneShown -= OnSceneShown;
        _offers.Clear();
    }

    public void Register(OfferReminderPriority priority, IHaveReminder offer) => _offers.Add((priority, offer));

    public void UnRegister(IHaveReminder offer)
    {
        _offers.RemoveAll(registered => registered.Offer == offer);
        Release(offer);
    }

    public void Release(IHaveReminder offer) => _processedOffers.Remove(offer);

    void OnSceneShown(Scene scene)
    {
        if (SystemController.ViewManager.CurrentSceneIsMeta) Check().Forget();
    }

    async Task Check()
    {
        await Wait.Seconds(Delay);
        long now = ServerController.GetServerTimeInSeconds().ServerTime;
        foreach (var (priority, offer) in _offers.OrderBy(static registered => registered.Priority).ToArray())
        {
            if (_processedOffers.Contains(offer) || !CanShow(offer, now)) continue;
            if (Data.lastReminderTimeByPriority.TryGetValue((int)priority, out long last) && !IsOver(last, CooldownByPriority - 1, now)) continue;
            Data.lastReminderTime = Data.lastReminderTimeByPriority[(int)priority] = now;
            _processedOffers.Add(offer);
            offer.ReleaseReminder();
        }
    }

    static bool CanShow(IHaveReminder offer, long now) =>
        offer.CanShowFirstWindow || offer.CanShowWindowReminder && IsOver(Data.lastReminderTime, CommonCooldown, now);

    /// <summary>Whether the pause is over. Times in the future, saved while the clock was wrong, are ignored.</summary>
    static bool IsOver(long last, long pause, long now) => now < last || now > last + pause;
}
