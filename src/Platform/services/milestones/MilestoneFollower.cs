using core;

namespace services.milestones;

/// <summary>Reports the player's progress to an external service. The game reports each milestone once.</summary>
public abstract class MilestoneFollower : BaseController
{
    /// <summary>Maximum number of hours since the installation on the first day.</summary>
    protected const int FirstDay = 23;

    protected static bool IsFirstDay => HoursSinceInstall <= FirstDay;

    static long HoursSinceInstall =>
        (DateTimeOffset.UtcNow - DateTimeOffset.FromUnixTimeSeconds(SystemController.User.statisticData.installTime)).Ticks / TimeSpan.TicksPerHour;

    /// <param name="completed">The highest completed level.</param>
    public virtual void OnLevelStart(int completed) { }

    public virtual void OnLevelWin(int level) { }
    public virtual void OnQuestsCompleted(int count) { }

    /// <summary>Called when a lesson begins or ends.</summary>
    public virtual void OnTutorial() { }

    /// <summary>Called when the lesson of a level begins or ends.</summary>
    public virtual void OnLevelTutorial() { }

    /// <summary>Called after a purchase with the game's own currency.</summary>
    public virtual void OnVirtualPurchase(string type, string subtype) { }

    public virtual void OnBoosterUsed(string type, string id) { }

    /// <param name="count">How often the player has spent coins.</param>
    public virtual void OnMoneySpent(int count) { }

    public virtual void OnMoneyEarned() { }

    /// <summary>Called after a purchase with real money.</summary>
    public virtual void OnPurchase(string goodsId, int count) { }

    /// <summary>Called when the store has confirmed a purchase.</summary>
    public virtual void OnPurchaseConfirmed(float value, string currency, string goodsId) { }

    public virtual void OnMoneyboxBought() { }

    /// <summary>Called when the player taps the coins.</summary>
    public virtual void OnBankOpen() { }

    public virtual void OnBankShow() { }

    /// <summary>Called when the player opens the list of all goods.</summary>
    public virtual void OnBankMore() { }
}
