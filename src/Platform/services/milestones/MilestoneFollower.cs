using core;

namespace services.milestones;

/// <summary>Tells somebody outside how the player gets on. The game reports each moment once, whoever listens.</summary>
public abstract class MilestoneFollower : BaseController
{
    /// <summary>Whole hours since the install are at most these on the first day.</summary>
    protected const int FirstDay = 23;

    protected static bool IsFirstDay => HoursSinceInstall <= FirstDay;

    static long HoursSinceInstall =>
        (DateTimeOffset.UtcNow - DateTimeOffset.FromUnixTimeSeconds(SystemController.User.statisticData.installTime)).Ticks / TimeSpan.TicksPerHour;

    /// <param name="completed">The highest completed level.</param>
    public virtual void OnLevelStart(int completed) { }

    public virtual void OnLevelWin(int level) { }
    public virtual void OnQuestsCompleted(int count) { }

    /// <summary>A lesson begins or ends.</summary>
    public virtual void OnTutorial() { }

    /// <summary>A level teaches something, or has done so.</summary>
    public virtual void OnLevelTutorial() { }

    /// <summary>Something was bought with the game's own money.</summary>
    public virtual void OnVirtualPurchase(string type, string subtype) { }

    public virtual void OnBoosterUsed(string type, string id) { }

    /// <param name="count">How often the player has spent coins so far.</param>
    public virtual void OnMoneySpent(int count) { }

    public virtual void OnMoneyEarned() { }

    /// <summary>Something was bought with real money.</summary>
    public virtual void OnPurchase(string goodsId, int count) { }

    /// <summary>The store knows of the purchase.</summary>
    public virtual void OnPurchaseConfirmed(float value, string currency, string goodsId) { }

    public virtual void OnMoneyboxBought() { }

    /// <summary>The player taps his coins.</summary>
    public virtual void OnBankOpen() { }

    public virtual void OnBankShow() { }

    /// <summary>The player wants to see all goods.</summary>
    public virtual void OnBankMore() { }
}
