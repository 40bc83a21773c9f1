/*
 * Brings the player's data into the state of a lost level and then shows the window for it.
 * Openers that only change data do this at once; those that wait for a scene, a cheat or a delay
 * drop their task with Forget and return before the window appears. Strike and Win feed the window
 * made-up losses and gains: they must join the active events first, because GiveUp then opens the
 * window and presses its button. Changes to the user stay in the game afterwards.
 */
using cheats;
using core;
using engine;
using engine.tasks;
using engine.ui.controls;
using events.challengelevels;
using level.prelose;
using match3.control;
using model.config;
using model.content;
using model.user;

namespace samples;

/// <summary>The window of a lost level, with the possible losses.</summary>
static class PreloseSamples
{
    /// <summary>
    /// "PreloseWindow" is also the name of a window, but SampleGame.Show looks here first, so Open
    /// prepares the level before the window appears.
    /// </summary>
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["PreloseWindow"] = Open,
        ["PreloseWindow-challenge"] = static game => LoseChallenge(game).Forget(),
        ["PreloseWindow-offer"] = static game => ShowOffer(game).Forget(),
        ["LivesRestore-endless"] = static game =>
        {
            game.User.additionalLives.AddEndlessTime(LifeDataType.Default, 125, RewardSource.NONE);
            game.ViewManager.Show(Window.LivesRestore);
        },
        ["LivesRestore-full"] = static game =>
        {
            game.User.additionalLives.Add(LifeDataType.Default, 5, RewardSource.NONE);
            game.ViewManager.Show(Window.LivesRestore);
        },
        ["Match3OutOfMovesPanel"] = static game => LoseLastLife(game).Forget(),
        ["PreloseWindow-points"] = static game =>
        {
            // Both strikes have to join before GiveUp, which opens the window that asks for them.
            new Strike(new PrelosePointData("OP_icons_treasure_box_2", "2", Name("start_boosters_2"))).Join(game);
            new Strike(new PrelosePointData("pinapple_x10", "x10", Name("LostRewards_op_pineapples"), PrelosePointPenaltyIconType.DownArrow,
                CustomStagePrefab: "PreloseProgressPointStageItemMovedText")).Join(game);
            GiveUp(game).Forget();
        },
        ["PreloseWindow-reward"] = static game =>
        {
            new Win().Join(game);
            GiveUp(game).Forget();
        },
    };

    /// <summary>
    /// "start_boosters_2" looks up the key "Match3LevelQuitConfirmWindow_start_boosters_2".
    /// </summary>
    static string Name(string loss) => LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_" + loss);

    static void Open(ISystemController game)
    {
        game.User.gameData!.LevelAttempts = 10;
        game.User.LevelData!.MovesPurchaseCount = 2;
        // Passes the goal's own count, so it fits whatever number the level asks for. The level
        // needs at least one goal.
        game.User.LevelData.goals[0].Reach(game.User.LevelData.goals[0].count, 0, null);
        game.ViewManager.Show(Window.PreloseWindow);
    }

    static async Task ShowOffer(ISystemController game)
    {
        game.SystemModel.EventsModel.Events.Find(static model => model.Id == "prelose_offer")!.DeactivateOnOutOfSync = false;
        // The end of the cheat is not enough: the loop below also waits for the pack. Its pattern
        // rejects both a missing pack and a price of zero, and it has no time limit.
        await CheatCommands.Run("start prelose_offer");
        while (game.SystemModel.BankModel.GetGoodsByPackId("rescue") is not { Price: > 0 }) await Wait.NextFrame();
        await CheatCommands.Run("tutorials off");
        (await BattlePassSamples.Begin(game)).Data.alreadyShownFirstWindow = true;
        // The level's lesson would cover the offers.
        game.User.LevelData!.tutorial = null;
        await game.ViewManager.SwitchSceneAsync(Scene.Match3);
        Open(game);
    }

    /// <summary>Loses a challenge of the Town Games.</summary>
    static async Task LoseChallenge(ISystemController game)
    {
        await CheatCommands.Run("start village_games");
        await CheatCommands.Run("challenge 3");
        // Find gives null unless the cheats above have started the event, so the order matters.
        await game.GameController.Find<ChallengeLevelsEventController>()!.OpenLevel();
        await game.GameController.StartLevelController.StartMatch3();
        await Wait.Seconds(2);
        game.ViewManager.Show(Window.PreloseWindow);
    }

    /// <summary>Loses a level with the last life.</summary>
    static async Task LoseLastLife(ISystemController game)
    {
        // Set before the scene loads, so the level already begins with one life.
        game.User.additionalLives.GetLifeData(LifeDataType.Default).Value = 1;
        await game.ViewManager.SwitchSceneAsync(Scene.Match3);
        await Wait.Seconds(2);
        // Here the game's own losing code decides what to show; no window is opened by hand.
        await game.ViewManager.GetSceneController<GameFieldComponentController>()!.LoseGame(0);
    }

    static async Task GiveUp(ISystemController game)
    {
        game.ViewManager.Show(Window.PreloseWindow);
        // The button is looked up only after the window has had a second to appear. If it were not
        // found, the call below would throw.
        await Wait.Seconds(1);
        Engine.Current.Root.FindActive("giveUpButton")!.Require<Button>().Clicked.Invoke();
    }

    sealed class Strike(PrelosePointData data) : SampleEvent, IPreloseStrikePointProvider
    {
        public PreloseStrike PreloseStrike => PreloseStrike.Cards;
        public bool CanShowPreloseStrikePoint() => true;
        public PrelosePointData GetPreloseStrikePointData(int levelDifficulty) => data;
    }

    sealed class Win : SampleEvent, IPreloseWinPointProvider
    {
        public string StatisticName => "sample";
        public PreloseProgress PreloseProgress => PreloseProgress.TreasureHunt;
        public bool CanShowPreloseWinPoint() => true;
        /// <summary>
        /// Builds a new model on each call, so a change to one result does not reach the next.
        /// </summary>
        public PreloseWinPointData GetPreloseWinPointData() => new("OP_icons_key_1", 3, "Treasure hunt", new RewardModel
        {
            rewards = [new StarsRewardItem { type = RewardType.stars, stars = 3 }, new MovesRewardItem { type = RewardType.moves, count = 5 }],
        });
    }
}
