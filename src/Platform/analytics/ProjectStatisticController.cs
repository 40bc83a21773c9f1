/*
 * Completes an event just before it is sent, by copying the current state of the player, the
 * session and the level into its fields. Fill is the entry: it sets the common fields first, then
 * adds progress and level data if the event's type has room for them, and lets features change the
 * result at the end. BeginSession and BeginAttempt set the only state kept here, the session key
 * and the start of the attempt, so each has to run before the events that rely on it. The static
 * members also serve events of bots that have no running game.
 */
using System.Globalization;
using content;
using core;
using match3.model;
using model.config;
using model.content.boosters;
using model.user;
using server;

namespace analytics;

/// <summary>Adds the player's identity, progress and possessions to every event.</summary>
public sealed class ProjectStatisticController : BaseController
{
    /// <summary>Replaces the key of a level or session that does not exist.</summary>
    public const string NoKey = "00000000-0000-0000-0000-000000000000";

    string _sessionKey = "";
    /// <summary>
    /// Taken from ServerSeconds, not Now: FillLevel subtracts it from ServerSeconds, and a
    /// difference between two clocks would be meaningless.
    /// </summary>
    long _attemptStart;

    public static long Now => DateTimeOffset.UtcNow.ToUnixTimeSeconds();
    /// <summary>
    /// The invariant culture matters even with a fixed pattern, because "/" and ":" stand for the
    /// separators of the current culture.
    /// </summary>
    public static string DeviceTime => TimeProvider.System.GetLocalNow().DateTime.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);

    static UserData User => SystemController.User;
    static UserGameData Levels => User.gameData!;
    static long ServerSeconds => ServerController.GetServerTimeInSeconds().ServerLocalTime;

    public void BeginSession()
    {
        _sessionKey = Guid.NewGuid().ToString();
        User.statisticData.SessionCount++;
    }

    public void BeginAttempt() => _attemptStart = ServerSeconds;

    public void Fill(BaseStatisticEvent one)
    {
        FillBase(one);
        // Has to precede the bot's data: FillProgress writes the player's unlimited lives into
        // infinite_lives, which FillBotLevel then replaces with the bot's moves.
        if (one is ExtendedStatisticEvent extended) FillProgress(extended);
        // Tested before the wider type, which a bot's event also matches. Otherwise it would get
        // the key, attempts and timer of the player's level.
        if (one is StatisticEventBotLevel bot) FillBotLevel(bot);
        else if (one is ExtendedStatisticEventWithLevelData played) FillLevel(played);
        if (one is StatisticEventActions action)
        {
            if (SystemController.ViewManager.CurrentScene == Scene.Match3) action.level_key = GetLevelKey();
            action.attempts = Levels.LevelAttempts;
        }
        // The running event is applied last, so that it overrides paused ones of its kind.
        foreach (var feature in Features.All<IAddToStatistics>().Reverse()) feature.AddTo(one);
    }

    /// <summary>
    /// Reads only the given level, never the player's. Goals beyond the four slots are dropped, and
    /// unused slots keep their empty name and zeros.
    /// </summary>
    public static void FillLevel(ExtendedStatisticEventWithLevelData one, LevelData level)
    {
        (one.planned_moves, one.spend_moves) = (level.GetPlannedMoves(), level.MovesCount);
        foreach (var (i, goal) in level.goals.Take(one.target_name_.Length).Index())
        {
            // Colour 0 adds no suffix, while colour 2 appends "_2" to the type.
            one.target_name_[i] = goal.color == 0 ? $"_target_{goal.type}" : string.Create(CultureInfo.InvariantCulture, $"_target_{goal.type}_{goal.color}");
            (one.plan_target_[i], one.fact_target_[i]) = (goal.count, goal.Reached);
        }
        // Joins the boosters of all sources, so one that comes from two sources counts twice. A
        // lookup gives an empty group for a missing key, hence 0.
        var used = Enum.GetValues<LevelData.StartBoosterSourceType>().SelectMany(level.GetStartBoosters).ToLookup(static booster => booster);
        one.start_booster_1_used = used[TYPE.BOOSTER_1].Count();
        one.start_booster_2_used = used[TYPE.BOOSTER_2].Count();
        one.start_booster_3_used = used[TYPE.BOOSTER_3].Count();
        (one.reshuffle_count, one.is_bonus, one.level_version) = (level.ReshuffleCount, level.isBonus ? 1 : 0, level.levelVersion);
    }

    /// <summary>A bot plays its own level, and its time does not count.</summary>
    static void FillBotLevel(StatisticEventBotLevel one)
    {
        (one.level_key, one.level_timer, one.infinite_lives) = (one.Level.levelKey, 0, one.Moves);
        FillLevel(one, one.Level);
    }

    static string GetLevelKey() => User.LevelData is { levelKey: not "" } level ? level.levelKey : NoKey;

    void FillBase(BaseStatisticEvent one)
    {
        var (player, tests) = (User.statisticData, SystemController.ABTestController);
        one.pst_time = one.local_time = Now;
        one.user_id = player.userId;
        one.device_id = User.userProfile.deviceId?.Replace("-", "") ?? "";
        one.app_version = VersionOrigin.GetIntAppVersion();
        one.soft_update = SoftUpdateController.GetSoftUpdateVersion();
        one.session_key = _sessionKey;
        one.install_version = player.installVersion;
        one.session_counter = player.SessionCount;
        one.group = tests.GetUserGroup();
        one.timestamp = Now - player.installTime;
        one.level_segment = User.segmentationData.levelSegment;
        one.device_time = DeviceTime;
        (one.group_0, one.group_1, one.group_2) = (tests.GetValueBySlot(0), tests.GetValueBySlot(1), tests.GetValueBySlot(2));
        (one.group_3, one.group_4, one.group_5) = (tests.GetValueBySlot(3), tests.GetValueBySlot(4), tests.GetValueBySlot(5));
    }

    static void FillProgress(ExtendedStatisticEvent one)
    {
        var player = User.statisticData;
        one.completed_lvls = User.MaxCompletedMatch3Level;
        one.completed_quests = User.quests.completedQuests.Count;
        one.level_thread = Levels.LevelPrefix;
        one.level_number = Levels.MaxCompletedMatch3Level;
        one.lt = player.GetLifeTimeInDay();
        one.meta_level = User.quests.GetCurrentDay();
        (one.ltv, one.transactions, one.transactions_hard) = (player.ltv, player.transactions, player.transactionHard);
        (one.hard, one.stars) = (User.money.GetValue(MoneyData.Types.Hard), User.stars.GetValue());
        one.lives = User.additionalLives.GetLifeData(LifeDataType.Default).Value;
        one.infinite_lives = Math.Max(User.additionalLives.GetEndlessTime(LifeDataType.Default), 0);
        for (int i = 0; i < 3; i++)
        {
            // The position in the list decides the slot, and a list with fewer than three entries
            // leaves 0 in the rest.
            one.booster_[i] = User.boosters.ElementAtOrDefault(i)?.value ?? 0;
            one.start_booster_[i] = User.start_boosters.ElementAtOrDefault(i)?.value ?? 0;
        }
        string territory = User.worldState.CurrentTerritoryID ?? "";
        one.progress_bar_length = User.quests.GetTerritoryLength(territory);
        // The cast cuts off decimals: a progress of 0.456 is sent as 45. A territory of length 0
        // keeps 0.
        if (one.progress_bar_length > 0) one.progress_bar_current = (int)(User.quests.GetTerritoryProgress(territory) * 100);
        var (multiplier, time) = User.rewardsMultiplierUserData.GetMax();
        (one.multiplier, one.multiplier_time) = (multiplier, (int)Math.Clamp(time, 0, int.MaxValue));
    }

    void FillLevel(ExtendedStatisticEventWithLevelData one)
    {
        one.level_key = GetLevelKey();
        one.attempts = Levels.LevelAttempts;
        // An attempt begun at second 1000 gives 45 at second 1045.
        one.level_timer = ServerSeconds - _attemptStart;
        if (User.LevelData is { } level) FillLevel(one, level);
    }
}
