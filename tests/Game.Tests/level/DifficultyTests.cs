/*
 * Checks which adjustment of difficulty a level gets from the player's wins, losses and attempts,
 * and what else depends on them. Open creates a playable level and then replaces the rules in the
 * system model. Since the adjustment is settled when a level starts, the tests change results or
 * rules first, call Begin, and only then read Present. End records a result directly instead of
 * playing the level to its finish. One test starts a game of its own from a saved state.
 */
using match3.model;
using model.config;
using model.content;
using model.user;
using static match3.model.RuntimeModel;

namespace tests.level;

/// <summary>The difficulty of levels adapts to the player's success.</summary>
public sealed class DifficultyTests
{
    static UserData User => RunningGame.System.User;
    static Match3Levels Settings => RunningGame.System.SystemModel.Match3Levels;
    static Adjustment Present => PlayedLevel.Screen!.LogicController.LogicCore.GetRuntimeAdjustment();

    [Fact]
    public void Levels_become_harder_after_wins_and_easier_after_losses()
    {
        using var level = Open(PlayedLevel.Endless);
        Assert.Equal(Adjustment.OFF, Present);
        // Each row is a result and the adjustment of the level after it. Two wins in a row give
        // HARD1 and four give HARD2. A loss ends the streak, and the second loss brings HELP2 for
        // the third attempt. A win then ends the help and starts a streak of one, hence OFF.
        foreach (var (isWon, next) in new[]
        {
            (true, Adjustment.OFF), (true, Adjustment.HARD1),
            (false, Adjustment.OFF), (false, Adjustment.HELP2), (false, Adjustment.HELP2),
            (true, Adjustment.OFF), (true, Adjustment.HARD1), (true, Adjustment.HARD1), (true, Adjustment.HARD2),
        })
        {
            End(isWon);
            Begin(level);
            Assert.Equal(next, Present);
        }
        // The win after the losses must leave no help to be carried into later levels.
        Assert.Equal(0, User.userLevelDifficultData.helpForLevelCount);
    }

    [Fact]
    public void A_level_keeps_its_own_difficulty_unless_success_takes_precedence()
    {
        using var level = Open(PlayedLevel.Endless);
        User.LevelData!.runtimeCurve = 1;
        // The level's own rule now gives HELP1, while the two completed levels set below give
        // HARD1, so the result tells which rule was used.
        Settings.Runtime!.AdjustmentPresets = [[100, (int)Adjustment.HELP1]];
        RunningGame.System.GameController.GlobalRuntimeController.SetCompletedLevels(2);
        // The later name in the list wins: with "Runtime" last the level's own HELP1 applies, and
        // with "GlobalRuntime" last the streak's HARD1 does.
        Settings.Runtime.AdjustmentPriorities = ["GlobalRuntime", "Runtime"];
        Begin(level);
        Assert.Equal(Adjustment.HELP1, Present);
        Settings.Runtime.AdjustmentPriorities = ["Runtime", "GlobalRuntime"];
        Begin(level);
        Assert.Equal(Adjustment.HARD1, Present);
    }

    [Fact]
    public void A_player_who_wins_every_level_can_start_the_game()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        // The saved player has won 30 levels without a loss, far more than the single level that
        // this game has and beyond both thresholds for harder levels.
        File.WriteAllText(Path.Combine(folder, "qm_state.json"), RecordJson.Write(new UserData
        {
            version = 1_000_000, MaxCompletedMatch3Level = 30, userGlobalRuntimeData = { completedLevelsWithoutLoose = 30 },
        }));
        using var game = new RunningGame(folder);
        game.Content["configs", "main_config_bin"] = RecordCodec.Write(new SystemModel
        {
            Match3Levels = new Match3Levels { Quantity = 1 },
            GlobalRuntimeModel = new GlobalRuntimeModel { available = true, firstAdjustmentAfterCompletedLevels = 2, secondAdjustmentAfterCompletedLevels = 4 },
        });
        game.Start();
        // Reaching this line shows that the start succeeded, and the value shows that the save was
        // really read.
        Assert.Equal(30, User.userGlobalRuntimeData.completedLevelsWithoutLoose);
    }

    [Fact]
    public void The_third_attempt_brings_a_last_chance_once()
    {
        // The last chance needs a crystal ball, which cannot be reached here.
        using var level = Open("moves 2\ncolors grv\ngoals g 900\nboard\n  @ # . . . .\n  # # . . . .\n  . . . . . .\n  . . . . . .\n");
        // Open turns on help for repeated attempts. It is off here, so the third attempt is not
        // made easier as well.
        RunningGame.System.SystemModel.LevelDifficultModel.available = false;
        // Called once; the later attempts go on without another call. With two moves for a goal of
        // 900, each attempt ends at the prelose window.
        level.Play();
        var granted = User.gameFieldHubData.LastMultiOnPreLoseLevel;
        for (int attempt = 1; attempt <= 3; attempt++)
        {
            level.StepUntil(static () => RunningGame.System.ViewManager.IsShowing(Window.PreloseWindow));
            Assert.Equal(attempt == 3, granted.ContainsKey("main"));
            End(isWon: false);
            Begin(level);
        }
    }

    [Fact]
    public void A_piece_on_the_board_holds_cards_once_there_is_an_album()
    {
        // Ten times the moves keep the level going through the 600 frames without cards and the
        // waits that follow.
        using var level = Open(PlayedLevel.Endless.Replace("moves 20", "moves 200"));
        var cards = RunningGame.System.GameController.GameFieldConfigurationController.Collections;
        RunningGame.System.SystemModel.CollectiblesModel = new CollectiblesModel
        {
            IsActive = true, MaxMkDamage = 1, MkActivationChance = 1, MkTwoCardsChance = 1,
        };
        level.Play();
        level.Step(600);
        // An active album in the configuration is not enough: the user must also have received the
        // first cards.
        Assert.False(cards.ShowCollectiblesOnMatch3);

        User.collectiblesData.FirstCardsReceived = true;
        // The level is started again so that its board is set up with the album in place.
        Begin(level);
        level.StepUntil(() => cards.MkOnField);
        level.StepUntil(() => cards.ReachedReward != null);
        // The value is the number of cards, two because of the chance for two cards set above.
        Assert.Equal((RewardType.collectible, 2), (cards.ReachedReward!.Type, cards.ReachedReward.Value));
    }

    /// <summary>
    /// Opens a level with these rules: two consecutive wins make the next levels harder, four even more; the third attempt at a level is easier.
    /// </summary>
    static PlayedLevel Open(string text)
    {
        // The level comes first because it brings up the game whose system model is changed next.
        // The rules take effect from the next Begin.
        var level = new PlayedLevel(text);
        var model = RunningGame.System.SystemModel;
        model.GlobalRuntimeModel = new GlobalRuntimeModel
        {
            available = true, firstAdjustmentAfterCompletedLevels = 2, secondAdjustmentAfterCompletedLevels = 4,
        };
        model.LevelDifficultModel = new LevelDifficultModel
        {
            available = true, attempts = [new() { max = 2, value = 2 }], levelCountForHelpForAttemptsBySegment = [1],
        };
        Settings.Runtime = new RuntimeModel { AdjustmentPriorities = ["Runtime", "GlobalRuntime", "LuckyDay"] };
        return level;
    }

    /// <summary>
    /// A loss takes the path of quitting the prelose window, which updates streak and attempts. A
    /// win raises the number of completed levels and clears the attempts by hand.
    /// </summary>
    static void End(bool isWon)
    {
        if (!isWon)
        {
            RunningGame.System.GameController.PreloseController.OnQuit("lose");
            return;
        }
        User.gameData!.MaxCompletedMatch3Level++;
        User.gameData.LevelAttempts = 0;
    }

    static void Begin(PlayedLevel level)
    {
        var start = RunningGame.System.GameController.StartLevelController.StartMatch3();
        // The task alone is not enough: the level must also accept moves before its adjustment is
        // read or play goes on.
        level.StepUntil(() => start.IsCompleted && level.IsPlaying);
    }
}
