using System.Globalization;
using System.Text;
using core;
using engine;
using match3.model;
using model.config;
using model.content;
using services.external;
using services.store;

namespace analytics;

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

    /// <summary>Other services that are informed of the player's progress.</summary>
    static ExternalController Milestones => BaseController.SystemController.ExternalController;

    /// <summary>Some categories and actions are too frequent to be sent. They are only logged.</summary>
    /// <param name="values">Numbers and texts. Each kind fills its own fields in this order.</param>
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

    /// <param name="mode">The current step of the start or of loading a scene.</param>
    public static void SendLoadingEventByMode(string mode) => Logger.LogTrace($"loading {mode}");

    /// <summary>Reports the start or end of an attempt at a level, or that the player has opened another window during it.</summary>
    /// <param name="type">start, win, lose, quit or hide.</param>
    public static void SendLevelEvent(string type)
    {
        if (type == "start") Now.Player.BeginAttempt();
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

    /// <summary>Reports that a bot begins or ends a level of its own.</summary>
    /// <param name="type">start, win or lose.</param>
    public static void SendBotEvent(string type, LevelData level, int moves) =>
        Send(new StatisticEventBotLevel(level, moves) { action_type = type, level_name = level.levelName });

    /// <summary>Reports a purchase with the game's own currency.</summary>
    public static void SendVirtualPurchaseEvent(string productType, string productSubType, int price)
    {
        Milestones.Report(follower => follower.OnVirtualPurchase(productType, productSubType));
        Send(new StatisticEventVirtualPurchase { type = productType, subtype = productSubType, value = price });
    }

    /// <summary>Reports a purchase with real money.</summary>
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

    /// <summary>Reports that the player has received something.</summary>
    /// <param name="isInfinity">Whether lives or boosters are unlimited.</param>
    /// <param name="isFastReward">Whether it was collected without the rewards window.</param>
    public static void SendRewardEvent(string source, string id, string type, bool isInfinity, int value, bool isFastReward) =>
        Logger.LogTrace($"reward of {value} {type}{(isInfinity ? " without end" : "")} from {source} {id}{(isFastReward ? " on the spot" : "")}");

    /// <summary>Reports that the player is choosing the look of a building.</summary>
    /// <param name="action">open, chose or quit.</param>
    /// <param name="buildType">"first", or "re_choose" if there was an earlier choice.</param>
    public static void SendDecorEvent(string quest, string action, string buildType, string selectedId, int slot) =>
        Logger.LogTrace($"decor {quest} {action} {buildType} {selectedId} {slot}");

    /// <param name="name">Name of the booster used on the board.</param>
    public static void SendBoosterUsageEvent(string name)
    {
        Milestones.Report(follower => follower.OnBoosterUsed("gamefield_booster", name));
        Send(new StatisticEventBoosterUsage { booster_id = name });
    }

    /// <summary>Reports the device's capabilities at each start.</summary>
    public static void SendCapabilities() => Send(new StatisticEventCapabilities(Engine.Current.Renderer.Graphics?.Device));

    /// <summary>Receives the results of requests to the servers. Currently unused.</summary>
    public static void SendLogEvent(params ReadOnlySpan<StatisticValue> values) { }

    /// <summary>Reports everything that events have counted in this attempt.</summary>
    /// <param name="reason">Why the attempt has ended.</param>
    static void SendGoalsStatisticEvent(string reason, LevelData level) => SendActionsEvent("match_3", "collect", reason, string.Join(
        ',', Enum.GetValues<LevelData.AdditionalGoalType>().Select(
            goal => string.Create(CultureInfo.InvariantCulture, $"{goal}:{level.AdditionalGoalCount(goal)}"))));

    static BaseStatisticEvent Describe(BankGoods goods, StatisticEventRealPurchase purchase)
    {
        (purchase.goods_id, purchase.internal_id) = (goods.Id, goods.PackId);
        (purchase.value, purchase.currency, purchase.statistic_price) = ((float)goods.Price, goods.Currency, goods.StatisticPrice);
        purchase.received_cash = goods.RewardModel?.GetRewardByType<MoneyRewardItem>(RewardType.money)?.Value ?? 0;
        return purchase;
    }
}
