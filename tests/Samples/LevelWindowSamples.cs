/*
 * Brings up the windows around a level by writing the state they depend on into the user's data
 * and then showing them. Open sets the difficulty and Win adds a reward before it; ShowStreak and
 * ShowSeason prepare an event first. The daily and bonus samples instead set the user's progress
 * and ask the game to start a level, with a LevelBot in the tree to play it.
 */
using cheats;
using core;
using daily.levels;
using engine;
using engine.scene;
using engine.tasks;
using level;
using model.config;
using model.content;
using spares.windows;

namespace samples;

/// <summary>The windows before and after levels of every kind.</summary>
static class LevelWindowSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["StartMatch3Level_hard"] = static game => Open(game, Window.StartMatch3Level, difficulty: 1),
        ["StartMatch3Level_with_events"] = static game =>
        {
            // The event joins and the user data changes before the window is shown, so that the
            // window opens on the finished state.
            new SampleEvents().Join(game);
            game.User.rewardsMultiplierUserData.Add(2, 90, RewardSource.NONE);
            game.User.gameData!.LevelAttempts = 1;
            Open(game, Window.StartMatch3Level, difficulty: 1);
        },
        ["StartMatch3Level-season"] = static game => ShowSeason(game).Forget(),
        ["HardLevelSticker"] = static _ =>
            SampleGame.Create("HardLevelSticker", Engine.Current.Root.Find("MainCanvas")!).Require<HardLevelStickerPresenter>()
                .Init(levelDifficult: 1, rewardValue: 50),
        ["LevelGoal"] = static game => game.ViewManager.Show<LevelGoalWindowController, bool>(Window.LevelGoal, true),
        ["StartMatch3Level_streak"] = static game => ShowStreak(game, Window.StartMatch3Level).Forget(),
        ["StartBoostersEvent"] = static game => ShowStreak(game, Window.StartBoostersEvent).Forget(),
        ["StartMatch3Level_very_hard"] = static game => Open(game, Window.StartMatch3Level, difficulty: 2),
        // Includes a bot that plays the level when a script starts it.
        ["DailyLevelStartMatch3Window"] = static game =>
        {
            // The bot can be added ahead of the level because it does nothing until a field exists
            // and is in play.
            new Node("bot", Engine.Current.Root).Add(new LevelBot { Rest = 2 });
            var daily = game.SystemModel.DailyLevelsModel;
            // Replaces the progress with the daily set at its very beginning: no level completed
            // and no attempts made.
            game.User.gameData!.SetData(daily.levelsPrefix, daily.maxLevelCount, maxCompletedMatch3Level: 0, levelAttempts: 0);
            game.GameController.StartPlayController.TryStartMatch3().Forget();
        },
        ["BonusStartMatch3Level"] = static game =>
        {
            const int firstBonusLevel = 33;
            new Node("bot", Engine.Current.Root).Add(new LevelBot { Rest = 2 });
            // Progress is stored as the last completed level, so 32 is written to make 33 the next
            // one.
            game.User.gameData!.MaxCompletedMatch3Level = firstBonusLevel - 1;
            game.GameController.StartPlayController.TryStartMatch3().Forget();
        },
        // The world, with a bot that plays any level that a script opens.
        ["World_with_bot"] = static _ => new Node("bot", Engine.Current.Root).Add(new LevelBot { Rest = 2, IsTireless = true }),
        ["CompletedLevelMagicTime"] = static game => Win(game, difficulty: 0, coins: 38),
        ["CompletedLevelMagicTime_hard"] = static game => Win(game, difficulty: 1, coins: 64),
        ["CompletedLevelMagicTime_very_hard"] = static game => Win(game, difficulty: 2, coins: 118),
        ["LevelComplete"] = static game =>
        {
            // The reward is written before the window is shown, as in Win, but the difficulty is
            // left as it was.
            game.User.LevelData!.winReward = RewardModel.OfCoins(38);
            game.ViewManager.Show(Window.LevelComplete);
        },
        ["DailyLevelsMagicTimeWindow"] = static game => game.ViewManager.Show<DailyLevelsMagicTimeWindowController, DailyLevelMtWindowParams>(
            Window.DailyLevelsMagicTimeWindow, new DailyLevelMtWindowParams(7, 30, static () => { })),
    };

    static async Task ShowStreak(ISystemController game, Window window)
    {
        // The commands are awaited in turn: the event has to be started before its streak can be
        // set, and the window comes last. If a command throws, no window is shown.
        await CheatCommands.Run("start start_boosters");
        await CheatCommands.Run("streak 2");
        game.ViewManager.Show(window);
    }

    static async Task ShowSeason(ISystemController game)
    {
        (await BattlePassSamples.Begin(game)).Data.alreadyShownFirstWindow = true;
        // Waits for the season to begin and marks its first window as already shown, so that this
        // window does not have to compete with it.
        Open(game, Window.StartMatch3Level, difficulty: 0);
    }

    /// <summary>
    /// Requires level data to be present. The openers pass 0 for an ordinary level, 1 for a hard
    /// one and 2 for a very hard one.
    /// </summary>
    static void Open(ISystemController game, Window window, int difficulty)
    {
        game.User.LevelData!.difficult = difficulty;
        game.ViewManager.Show(window);
    }

    static void Win(ISystemController game, int difficulty, int coins)
    {
        // The whole reward is replaced: the coins vary with the caller, from 38 to 118, while the
        // star is fixed at one.
        game.User.LevelData!.winReward = new RewardModel
        {
            rewards =
            [
                MoneyRewardItem.OfCoins(coins),
                new StarsRewardItem { type = RewardType.stars, stars = 1 },
            ],
        };
        Open(game, Window.CompletedLevelMagicTime, difficulty);
    }

    /// <summary>
    /// Stands for a single event that offers both a reward multiplier and attempt items, so one
    /// Join covers both interfaces.
    /// </summary>
    sealed class SampleEvents : SampleEvent, IHaveMultiplyRewards, IHaveAttemptItem
    {
        public MultiplyRewardItem GetMultiplyRewardItem() => new("EventIcon", ResourceGroup.gui);
        /// <summary>
        /// The three entries share an icon and differ in their number, which falls from 3 to 1.
        /// </summary>
        public IReadOnlyList<AttemptItem> GetAttemptItems() =>
            [new("floral_dash_prelose_1", 3), new("floral_dash_prelose_1", 2), new("floral_dash_prelose_1", 1)];
    }
}
