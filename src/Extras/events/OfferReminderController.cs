using core;
using engine.tasks;
using model.config;
using model.events.local;
using server;

namespace events;

/// <summary>An offer whose window opens by itself now and then.</summary>
public interface IHaveReminder
{
    /// <summary>The player has not seen it yet.</summary>
    bool CanShowFirstWindow { get; }

    bool CanShowWindowReminder { get; }

    /// <summary>Has the window wait for its turn. After that the offer comes back with <see cref="OfferReminderController.Release"/>.</summary>
    void ReleaseReminder();
}

/// <summary>The groups of offers, in the order in which they are asked. Each has a pause of its own.</summary>
public enum OfferReminderPriority
{
    SimpleSale = 0,
    EndlessSale = 1,
    Moneybox = 2,
}

/// <summary>Reminds the player of offers when he comes to a world, but not too often.</summary>
public sealed class OfferReminderController : BaseController, IDisposable
{
    /// <summary>Seconds that have to pass after any offer, unless the next one is new to the player, and after one of the same group.</summary>
    const long CommonCooldown = 900, CooldownByPriority = 7200;

    const float Delay = 0.3f;

    readonly List<(OfferReminderPriority Priority, IHaveReminder Offer)> _offers = [];

    /// <summary>Their windows wait for their turn.</summary>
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

    /// <summary>A wrong clock may have written a time that is still to come, which must not silence all offers until then.</summary>
    static bool IsOver(long last, long pause, long now) => now < last || now > last + pause;
}
