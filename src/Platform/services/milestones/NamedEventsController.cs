/*
 * Turns milestones into plain event names and hands them to the given action. Init attaches the
 * controller to the current player's purchases, then reports the login, the day and each fifth
 * entry; the overridden methods report the rest as the game calls them. Track appends a number to
 * a name, and both ways end in Send, which catches failures so that the caller goes on. The last
 * counted day and the payment totals already sent are kept in the player's statistics.
 */
using analytics;
using engine;
using model.user;
using System.Globalization;

namespace services.milestones;

/// <summary>Reports milestones by name only, without other data about the player.</summary>
/// <param name="service">Receives the names.</param>
public sealed class NamedEventsController(Action<string> service) : MilestoneFollower
{
    static readonly int[] EnterDays = [1, 2, 3, 4, 5, 6, 7, 14, 21, 30], RevenueValuesForSend = [2, 5, 10, 20, 30, 40, 50, 60, 70, 80, 90, 100];

    UserStatisticData? _player;

    static UserStatisticData Statistics => SystemController.User.statisticData;

    public void Init()
    {
        // Init runs again when the game restarts with another state. Without this, the previous
        // player's purchases would still be counted, or the same player's twice.
        if (_player != null) _player.NewPurchase -= CountRevenue;
        _player = Statistics;
        _player.NewPurchase += CountRevenue;
        Send("login");
        CountDays();
        if (_player.EnterCount % 5 == 0) Track("enter_number_", _player.EnterCount);
    }

    public override void OnLevelStart(int completed)
    {
        // Looks at the level being started, one above the highest completed: 4 completed gives
        // level_start_5.
        if ((completed + 1) % 5 == 0) Track("level_start_", completed + 1);
    }

    public override void OnLevelWin(int level)
    {
        if (level == 20 && IsFirstDay) Send("level_20_win_24h");
    }

    public override void OnQuestsCompleted(int count)
    {
        if (count % 10 == 0) Track("completed_quests_", count);
    }

    public override void OnTutorial() => Send("tutorial_begin");
    public override void OnLevelTutorial() => Send("tutorial_complete");

    public override void OnBankOpen() => Send("bank_open");

    public override void OnMoneyboxBought() => Send("buy_moneybox");

    public override void OnVirtualPurchase(string type, string subtype)
    {
        // Only the two booster types get a kind. Lives and moves are matched by type below, and
        // other types send nothing.
        string? kind = type switch { "gamefield_booster" => "field", "start_booster" => "start", _ => null };
        if (type == "LivesPurchaseModel") Send("buy_lives");
        else if (type == "MovesPurchaseModel") Send("buy_moves");
        else if (kind != null)
        {
            Send("buy_boosters");
            // BOOSTER_2 bought on the field sends buy_boosters and then buy_boosters_field_2. An
            // id that FindBooster does not know sends only the first.
            if (FindBooster(subtype) is { } number) Send($"buy_boosters_{kind}_{number}");
        }
    }

    public override void OnBoosterUsed(string type, string id)
    {
        if (FindBooster(id) is { } number) Send(type == "start_booster" ? $"spend_{number}_start_booster" : $"spend_{number}_boosters");
    }

    public override void OnMoneySpent(int count)
    {
        Send("spend_virtual_currency");
        Track("transactions_soft_", count);
        // Hours are cut to whole numbers and may reach 23, so the first day ends 24 hours after
        // the installation.
        if (count is 1 or 5 && IsFirstDay) Send(string.Create(CultureInfo.InvariantCulture, $"virtual_purchase_{count}_24h"));
    }

    public override void OnMoneyEarned() => Send("earn_virtual_currency");

    public override void OnPurchase(string goodsId, int count)
    {
        Send($"purchase_by_{goodsId}");
        Track("transactions_", count);
    }

    /// <summary>
    /// The result is the digit as a character, '3' for BOOSTER_3, and null for other ids.
    /// </summary>
    static char? FindBooster(string id) => id is "BOOSTER_1" or "BOOSTER_2" or "BOOSTER_3" ? id[^1] : null;

    void Send(string name)
    {
        try
        {
            service(name);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, name);
            StatisticController.SendActionsEvent("firebase", "error", name);
        }
    }

    void Track(string name, int number) => Send(name + number.ToString(CultureInfo.InvariantCulture));

    void CountDays()
    {
        int day = Statistics.GetLifeTimeInDay();
        // The day is stored even if it has no event. A player who enters on day 6 and next on day
        // 10 sends nothing for day 7, and 10 becomes the new bound.
        if (day <= Math.Max(Statistics.firebaseData.lastSendLtValue, 0)) return;
        Statistics.firebaseData.lastSendLtValue = day;
        if (EnterDays.Contains(day)) Send(string.Create(CultureInfo.InvariantCulture, $"enter_{day}_day"));
    }

    /// <summary>Reports each payment total that has been reached.</summary>
    void CountRevenue()
    {
        var sent = Statistics.firebaseData.sentRevenueValues;
        // One payment can reach several totals: with 12 paid and only 2 sent so far, rev_5 and
        // rev_10 follow, in ascending order.
        foreach (int value in RevenueValuesForSend.Where(value => value <= Statistics.ltv && !sent.Contains(value)).ToArray())
        {
            // Noted before sending, so a total whose event fails is not reported again.
            sent.Add(value);
            Track("rev_", value);
        }
    }
}
