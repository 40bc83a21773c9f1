using System.Globalization;
using System.Text;
using core;
using match3.model;
using model.config;
using model.content;
using services.external;
using services.store;

namespace analytics;

/// <summary>What there is to report.</summary>
partial class StatisticController
{
    static readonly HashSet<string> DisabledNames =
    [
        "action_system", "announcement_icon", "announcement_window", "anr", "apps_flyer", "base_window", "battle_pass_motivation",
        "battle_pass_over", "battle_pass_preview", "battle_pass_widget", "bubble_notification", "challenge_widget", "challenge_window",
        "clans_chat_stickers", "decor", "dialog", "error", "event_help", "expansion_pack", "expansion_pack_ram",
        "expansion_pack_ram_single", "feedback", "how_to_play", "load_resources", "loading_match3", "local_push", "ping", "reference",
        "screenplay", "soft_update", "swipes_clicks", "system", "territory_controller", "viewmanager", "unknown", "resource_manager",
    ];

    static readonly HashSet<string> DisabledActions = ["hide", "not_found"];

    /// <summary>Others who hear how the player gets on.</summary>
    static ExternalController Milestones => BaseController.SystemController.ExternalController;

    /// <summary>Some categories and actions are too frequent to be worth it: they only reach the log.</summary>
    /// <param name="values">Whole numbers and texts; each kind fills its own slots in this order.</param>
    public static void SendActionsEvent(string actionName, string actionType, params ReadOnlySpan<StatisticValue> values)
    {
        var line = new StringBuilder($"{actionName} {actionType}");
        foreach (var value in values) line.Append(' ').Append(value);
        Logger.LogTrace(line.ToString());
        if (DisabledNames.Contains(actionName) || DisabledActions.Contains(actionType)) return;
        var report = new StatisticEventActions { name = actionName, action = actionType };
        int numbers = 0, texts = 0;
        foreach (var value in values)
            if (value.Text is { } text) report.str[texts++] = text;
            else report.@int[numbers++] = value.Number;
        Send(report);
    }

    /// <param name="mode">How far start-up or the loading of a scene has come.</param>
    public static void SendLoadingEventByMode(string mode) => Logger.LogTrace($"loading {mode}");

    /// <summary>An attempt at a level begins or ends, or the player turns to another window in the midst of it.</summary>
    /// <param name="type">start, win, lose, quit or hide.</param>
    public static void SendLevelEvent(string type)
    {
        if (type == "start") _player.BeginAttempt();
        int completed = User.MaxCompletedMatch3Level;
        if (type == "start") Milestones.Report(follower => follower.OnLevelStart(completed));
        else if (type == "win") Milestones.Report(follower => follower.OnLevelWin(completed));
        Send(new StatisticEventLevel
        {
            action_type = type, level_name = TestSwitches.Current.testLevelURL ?? User.gameData!.GetLevelName(),
            plan_difficulty = User.LevelData?.planDifficult ?? 0,
        });
        if (type is "win" or "lose" && User.LevelData is { } played) SendGoalsStatisticEvent(type, played);
    }

    /// <summary>Everything that events count in levels, as far as this attempt has brought it.</summary>
    /// <param name="reason">What has ended the attempt.</param>
    static void SendGoalsStatisticEvent(string reason, LevelData level) => SendActionsEvent("match_3", "collect", reason, string.Join(
        ',', Enum.GetValues<LevelData.AdditionalGoalType>().Select(
            goal => string.Create(CultureInfo.InvariantCulture, $"{goal}:{level.AdditionalGoalCount(goal)}"))));

    /// <summary>A bot begins or ends a level, which is not the player's.</summary>
    /// <param name="type">start, win or lose.</param>
    public static void SendBotEvent(string type, LevelData level, int moves) =>
        Send(new StatisticEventBotLevel(level, moves) { action_type = type, level_name = level.levelName });

    /// <summary>Something was bought with the game's own money.</summary>
    public static void SendVirtualPurchaseEvent(string productType, string productSubType, int price)
    {
        Milestones.Report(follower => follower.OnVirtualPurchase(productType, productSubType));
        Send(new StatisticEventVirtualPurchase { type = productType, subtype = productSubType, value = price });
    }

    /// <summary>Something was bought with real money.</summary>
    public static void SendRealPurchaseEvent(BankGoods goods, StorePurchase purchase)
    {
        Milestones.Report(follower => follower.OnPurchase(goods.Id, User.statisticData.transactions));
        Send(Describe(goods, new StatisticEventRealPurchase()));
        Send(Describe(goods, new StatisticEventValidatePurchase { receipt = purchase.PurchaseToken, stripe_id = purchase.OrderId }));
        SendActionsEvent("purchase", "info", goods.microPrice.ToString(CultureInfo.InvariantCulture), goods.Price.ToString(CultureInfo.InvariantCulture));
    }

    /// <param name="type">new or complete.</param>
    public static void SendQuestEvent(string type, string id, int cost)
    {
        if (type == "complete") Milestones.Report(static follower => follower.OnQuestsCompleted(User.quests.completedQuests.Count));
        Send(new StatisticEventQuest { name = id, action = type, price = cost });
    }

    /// <summary>The player has received something.</summary>
    /// <param name="isInfinity">Lives or boosters without end.</param>
    /// <param name="isFastReward">Collected where it was shown, without the rewards window.</param>
    public static void SendRewardEvent(string source, string id, string type, bool isInfinity, int value, bool isFastReward) =>
        Logger.LogTrace($"reward of {value} {type}{(isInfinity ? " without end" : "")} from {source} {id}{(isFastReward ? " on the spot" : "")}");

    /// <summary>The player looks at the looks of a building.</summary>
    /// <param name="action">open, chose or quit.</param>
    /// <param name="buildType">first, or re_choose when there has been a choice before.</param>
    public static void SendDecorEvent(string quest, string action, string buildType, string selectedId, int slot) =>
        Logger.LogTrace($"decor {quest} {action} {buildType} {selectedId} {slot}");

    /// <param name="name">Of the booster that was used on the board.</param>
    public static void SendBoosterUsageEvent(string name)
    {
        Milestones.Report(follower => follower.OnBoosterUsed("gamefield_booster", name));
        Send(new StatisticEventBoosterUsage { booster_id = name });
    }

    /// <summary>What the game runs on, each time that it begins.</summary>
    public static void SendCapabilities() => Send(new StatisticEventCapabilities());

    /// <summary>How a request to the servers went. Nothing is kept of it so far.</summary>
    public static void SendLogEvent(params ReadOnlySpan<StatisticValue> values) { }

    static BaseStatisticEvent Describe(BankGoods goods, StatisticEventRealPurchase purchase)
    {
        (purchase.goods_id, purchase.internal_id) = (goods.Id, goods.PackId);
        (purchase.value, purchase.currency, purchase.statistic_price) = ((float)goods.Price, goods.Currency, goods.StatisticPrice);
        purchase.received_cash = goods.RewardModel?.GetRewardByType<MoneyRewardItem>(RewardType.money)?.Value ?? 0;
        return purchase;
    }
}
