/*
 * Holds the table of commands that change the player's stored data, the open level, the quests or
 * the time. Entries that hand out rewards go through Give, entries for the board go through
 * Screen, which throws if no level is open, and longer ones have a method of their own. The clock
 * is a single saved preference: MoveClock writes it and passes it on to the servers, and
 * ClockOffset reads it back, also for EventCheats and EventCalendar. Wrong input ends in an
 * exception, whose message CheatCommands.Run shows to the tester.
 */
using System.Globalization;
using core;
using daily.quests;
using engine;
using level;
using match3.control;
using model.config;
using model.content;
using model.user;
using popups;
using rewards;
using server;
using tutorial;

namespace cheats;

/// <summary>Commands for money, lives, levels, quests and the clock, which do not belong to a single feature.</summary>
sealed class GeneralCheats : BaseController
{
    /// <summary>
    /// Holds whole minutes as text, although ClockOffset and the servers work in seconds; both
    /// sides convert with a factor of 60.
    /// </summary>
    const string ClockPreference = "serverTimeOffset";

    public static Cheat[] All { get; } =
    [
        Cheat.Counted("stars", "NUMBER gives stars", static count => Give(new StarsRewardItem { type = RewardType.stars, stars = count })),
        Cheat.Counted("coins", "NUMBER gives coins", static count => Give(MoneyRewardItem.OfCoins(count))),
        Cheat.Counted("lives", "NUMBER gives or takes lives", static count => User.additionalLives.Add(
            LifeController.GetLifeDataTypeByScene(SystemController.ViewManager.LastMetaScene), count, RewardSource.NONE)),
        Cheat.Counted(
            "endless", "MINUTES of unlimited lives", static minutes => User.additionalLives.AddEndlessTime(LifeDataType.Default, minutes, RewardSource.NONE)),
        Cheat.Counted("boosters", "NUMBER gives boosters of every kind; 0 takes them all", static count =>
        {
            foreach (var booster in Boosters)
            {
                // With 3 in stock, 2 makes 5, while 0 empties the stock instead of adding nothing.
                booster.value = count == 0 ? 0 : booster.value + count;
                // Taking boosters away also resets the time in which they are free, or they could
                // still be used with a stock of 0.
                if (count == 0) booster.EndlessTimer = -1;
            }
        }),
        Cheat.Counted("endlessboosters", "MINUTES in which all boosters are free", static minutes =>
        {
            foreach (var booster in Boosters) booster.AddEndlessTimeMinutes(minutes, RewardSource.NONE);
        }),
        Cheat.Counted(
            "double", "MINUTES doubles the event points of levels", static minutes => User.rewardsMultiplierUserData.Add(2, minutes, RewardSource.NONE)),
        new("reward", "KIND NUMBER gives any reward, by its name in the records; multipliers have the factor 2", static words => Give(ReadReward(words)), 1),
        new("level", "NUMBER sets the last won level, in the main series or the one that the player is in", GoToLevel, 1),
        Cheat.Counted("moves", "NUMBER sets the remaining moves", static count => Board.CheatMovesCount(count > 0 ? count : throw TooLow(1))),
        new("win", "wins the open level", static _ => Board.Ending.StopAndWinGame()),
        new("lose", "uses up the moves of the open level", static _ =>
        {
            User.LevelData!.MovesCount = 0;
            return Screen.LoseGame(0);
        }),
        new("quest", "ID, or last, starts a quest, and completes all before it", static words =>
        {
            // Tested before the lookup, because "last" is not the id of a quest.
            if (words is ["last"]) return new SkipQuestController().SkipLastQuest();
            // SkipQuest returns silently for an unknown id, so the tester learns of a typing error
            // only from this check.
            if (SystemModel.Quests.QuestModel.GetQuestById(words[0]) == null) throw new FormatException($"There is no quest {words[0]}");
            return new SkipQuestController().SkipQuest(words[0]);
        }, 1),
        new("quests", "completes all quests", static _ => new SkipQuestController().CompleteAllQuests()),
        new("daily", "completes the daily tasks; \"daily last\" leaves one step of each, \"daily new\" creates others", static words =>
        {
            // The patterns match exactly one word. Without words, or with others, no step is left
            // and the tasks are completed.
            if (words is ["new"]) Features.Get<DailyQuestsController>().ResetQuests();
            else Features.Get<DailyQuestsController>().CompleteQuest(left: words is ["last"] ? 1 : 0);
        }),
        new("clock", "+3h, +2d or -30m moves the game's clock; 0 restores the real time", MoveClock, 1),
        new("tutorials", "on or off", static words => Keep(() => TutorialController.TutorialEnabled = words[0] == "on"), 1),
        new("popups", "on or off: windows that open automatically", static words => Keep(() => ActionSystemController.ActionsEnabled = words[0] == "on"), 1),
        new("show", "WINDOW opens a window", static words => SystemController.ViewManager.Show(Enum.Parse<Window>(words[0], ignoreCase: true)), 1),
        new("lines", "shows or hides the space for icons at the edges of the screen", static _ =>
        {
            // Whether the node exists under the canvas is the only record of the state, so running
            // the command again reverses it.
            var canvas = SystemController.ViewManager.Canvas;
            if (canvas.Find("IconLines") is { } shown) shown.Destroy();
            else SystemController.ResourceManager.InstantiateGameObject("IconLines", ResourceGroup.cheat, canvas);
        }),
    ];

    static UserData User => SystemController.User;

    /// <summary>Those used on the board, and those before a level.</summary>
    static IEnumerable<UserBoosterData> Boosters => [.. User.boosters, .. User.start_boosters];

    /// <summary>
    /// Looked up at each use, because the scene with the board comes and goes. The exception gives
    /// "moves" and "win" a clear answer outside a level.
    /// </summary>
    static GameFieldComponentController Screen =>
        SystemController.ViewManager.GetSceneController<GameFieldComponentController>() ?? throw new InvalidOperationException("No level is open");

    static GameFieldLogicController Board => Screen.LogicController;

    static FormatException TooLow(int least) => new($"The number must be at least {least}");

    static void Give(IReward reward) => Features.Get<RewardController>().ApplyReward(
        new RewardModel { rewards = [reward] }, RewardSource.CHEAT_PANEL, new RewardStatisticData("cheat_panel", ""), forceRelease: true);

    /// <summary>Makes a choice that is also used in the next run of the game.</summary>
    static void Keep(Action choice)
    {
        // The choice comes first, because saving before it would store the old setting.
        choice();
        Engine.Current.Preferences.Save();
    }

    static IReward ReadReward(string[] words)
    {
        // Reading a small record leaves it to the reader of records to create the class that fits
        // the type. Enum.Parse rejects unknown names first, and here upper and lower case matter,
        // unlike for "show".
        var reward = RecordJson.Read<RewardModel>($$"""{ "rewards": [{ "type": "{{Enum.Parse<RewardType>(words[0])}}" }] }""").rewards[0];
        if (reward is RewardsMultiplierRewardItem twice) twice.multiplier = 2;
        // Without a number, the value stays as the reader of the record left it.
        if (words.Length > 1) reward.Value = int.Parse(words[1], CultureInfo.InvariantCulture);
        return reward;
    }

    static async Task GoToLevel(string[] words)
    {
        int level = int.Parse(words[0], CultureInfo.InvariantCulture);
        if (level < 0) throw TooLow(0);
        // In the town, this changes the main series, even if a daily level is next, and also the position to which the player returns.
        bool isMain = SystemController.ViewManager.CurrentScene == Scene.World || !User.gameData!.IsCustomLevel();
        if (isMain) User.MaxCompletedMatch3Level = level;
        // There are three cases. In a custom level outside the town, only this number changes. In
        // the town with a custom level next, only the main series above changes. Otherwise both
        // get the same number, so that they do not drift apart.
        if (!isMain || !User.gameData!.IsCustomLevel()) User.gameData!.MaxCompletedMatch3Level = level;
        // Loads only after both numbers are set, and the panels follow last, so that they show the
        // new level.
        await Features.Get<StartLevelController>().LoadNextLevel();
        SystemController.ViewManager.ReloadPanels();
    }

    /// <summary>Seconds by which the game's clock is ahead.</summary>
    internal static long ClockOffset =>
        long.TryParse(Engine.Current.Preferences.GetText(ClockPreference), CultureInfo.InvariantCulture, out long minutes) ? minutes * 60 : 0;

    internal static async Task MoveClock(string[] words)
    {
        var preferences = Engine.Current.Preferences;
        // Moves add up: at 120 minutes, "+3h" leads to 300 and "-30m" to 90. The word "0" is
        // handled apart, because it has no unit for ReadMinutes and sets the total instead of
        // adding to it.
        long minutes = words[0] == "0" ? 0 : ReadMinutes(words[0]) + ClockOffset / 60;
        preferences.Set(ClockPreference, minutes.ToString(CultureInfo.InvariantCulture));
        preferences.Save();
        // Comes after the preference is stored, since that is where ClockOffset finds the new
        // time.
        SystemController.ServerController.UpdateCheatOffset();
        // Awaited, so that a caller such as EventCheats.Start asks for events only after the
        // servers have the new time. 300 minutes are sent as 18000 seconds.
        await ServerController.RequestController.EventsRequestController.SetTimeOffset(minutes * 60);
    }

    /// <summary>
    /// The last letter is the unit and the rest a number with an optional sign: "+2d" is 2 * 1440 =
    /// 2880, and "-30m" is -30.
    /// </summary>
    static long ReadMinutes(string text) => long.Parse(text[..^1], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture) * text[^1] switch
    {
        'm' => 1,
        'h' => 60,
        'd' => 24 * 60,
        _ => throw new FormatException("Minutes end in m, hours in h, days in d"),
    };
}
