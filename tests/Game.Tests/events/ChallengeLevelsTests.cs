/*
 * Checks the event in which a special level opens after every two ordinary wins, from its prizes
 * to its end. The constructor compiles the challenge levels into the game's content and starts the
 * event with prizes of 5, 7 and finally 100 coins. A usual round is Win(2), OpenChallenge, then
 * Win or GiveUp, and BackToTheWorld before ordinary wins are counted again. LevelKind.Current
 * tells which sort of level is being played, and Settle pays the result and removes the
 * controller.
 */
using engine.text;
using engine.ui;
using events.challengelevels;
using level.kinds;
using levelcap;
using match3.model;
using model.config;
using model.events.local;
using model.user;
using popups;
using tests.views;
using static tests.events.LocalEvent;

namespace tests.events;

/// <summary>Two challenges, each after two ordinary wins.</summary>
public sealed class ChallengeLevelsTests : IDisposable
{
    readonly RunningGame _game = new();
    readonly ChallengeLevelsEventController _games;

    public ChallengeLevelsTests()
    {
        // A challenge is found by its name, which joins the pack, the postfix and the number:
        // meadow_ + challenge_ + 1. Both levels of the first pack must therefore be in the content
        // before the event starts.
        foreach (string level in new[] { "meadow_challenge_1", "meadow_challenge_2" })
            _game.Content["", $"Levels/{level}.json"] = LevelText.Compile(File.ReadAllText(AuthoredViews.FindFile($"levels/challenge/{level}.level"))).json;
        foreach (string view in new[] { "CompletedLevelMagicTime", "HardCurrencyPanel" }) _game.Content["gui", view] = AuthoredViews.Find(view);
        _game.Content["gui", nameof(Window.ChallengeLevelsWindow)] = TestView.Create(nameof(Window.ChallengeLevelsWindow));
        _games = Start<ChallengeLevelsEventController>(_game, new ChallengeLevelsEventModel
        {
            Type = LocalEventType.ChallengeLevels, MainWindow = Window.ChallengeLevelsWindow, pseudoPostfix = "challenge_", levelPacks = ["meadow_", "beach_"], finalReward = Coins(100),
            steps = [new() { levelCount = 2, rewardModel = Coins(5) }, new() { levelCount = 2, rewardModel = Coins(7) }],
        });
    }

    static UserGameData Levels => RunningGame.System.User.gameData!;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Five wins count as 2, because progress stops at the levelCount of the step. The prizes add
    /// up to 5 + 7 + 100 = 112 despite the second Settle. The pack index moves on to 1, so the next
    /// run would use beach_.
    /// </summary>
    [Fact]
    public void Winning_every_challenge_gives_each_prize_and_the_grand_prize_once()
    {
        int before = Money;
        Win(5);
        Assert.Equal(2, _games.Data.passedLevelCount);
        OpenChallenge();
        Win();
        BackToTheWorld();
        Assert.Equal((before + 5, 1, 1), (Money, _games.Data.winCount, _games.Data.currentStep));
        Win(2);
        OpenChallenge();
        Assert.Equal("meadow_challenge_2", Levels.GetLevelName());
        Win();
        BackToTheWorld();
        _games.Settle();
        _games.Settle();
        Assert.Equal((before + 112, null), (Money, Find<ChallengeLevelsEventController>()));
        Assert.Equal(1, _games.Data.currentPackIndex);
    }

    /// <summary>
    /// The window must show one sum, 30 + 5 = 35, and not two amounts. The wait for full opacity of
    /// the button lets the prizes finish appearing before the labels are read.
    /// </summary>
    [Fact]
    public void The_prize_of_a_challenge_is_shown_together_with_the_coins_that_every_level_pays()
    {
        Win(2);
        OpenChallenge();
        RunningGame.System.User.LevelData!.winReward = Coins(30);
        Win();
        RunningGame.System.ViewManager.Show(Window.CompletedLevelMagicTime);
        _game.StepUntil(() => _game.Engine.Root.FindActive("fakeContinueButton")?.Require<CanvasGroup>().Alpha == 1);
        Assert.Equal(
            ["35"], _game.Engine.Root.FindActive("prizes")!.AllBelow<Label>().Where(static label => label.Text != "").Select(static label => label.Text));
        Assert.False(RunningGame.System.ViewManager.IsShowing(UiPanel.HardCurrencyPanel));
    }

    /// <summary>
    /// Giving up still moves on to step 1 and clears the counted wins, so two new wins are needed.
    /// Only the 7 coins of the second challenge are paid, as winCount can no longer reach both
    /// steps.
    /// </summary>
    [Fact]
    public void A_lost_challenge_cannot_be_repeated_and_costs_the_grand_prize()
    {
        int before = Money;
        Win(2);
        OpenChallenge();
        LevelKind.Current.GiveUp();
        BackToTheWorld();
        Assert.Equal((0, 1, 0), (_games.Data.winCount, _games.Data.currentStep, _games.Data.passedLevelCount));
        Win(2);
        OpenChallenge();
        Win();
        BackToTheWorld();
        _games.Settle();
        Assert.Equal((before + 7, null), (Money, Find<ChallengeLevelsEventController>()));
    }

    [Fact]
    public void The_result_of_a_challenge_opens_even_if_the_invitation_to_it_is_still_waiting()
    {
        // The first invitation is cleared away, so the one found after the two wins must be the
        // one for the challenge. It is left waiting on purpose while the challenge is played.
        _game.Step();
        ActionSystemController.RemoveAction(Priority.ChallengeLevelsPreview);
        _games.Data.alreadyShownFirstWindow = true;
        Win(2);
        Assert.True(ActionSystemController.HasAction(Priority.ChallengeLevelsPreview));
        OpenChallenge();
        Win();
        BackToTheWorld();
        Return(_game);
        Return(_game);
        _game.StepUntil(static () => RunningGame.System.ViewManager.IsShowing(Window.ChallengeLevelsWindow));
        Assert.IsType<MainLevel>(LevelKind.Current);
    }

    /// <summary>
    /// The flag stands for a record saved while a challenge was open. When Init finds it, the step
    /// and the level number of the challenge both move on to 1, and the flag is cleared so that the
    /// loss is counted once.
    /// </summary>
    [Fact]
    public void Closing_the_game_during_a_challenge_loses_it()
    {
        _games.Data.levelIsOpened = true;
        _games.Init();
        Assert.Equal((1, 1, false), (_games.Data.currentStep, _games.Data.customGameData!.MaxCompletedMatch3Level, _games.Data.levelIsOpened));
    }

    [Fact]
    public void The_player_can_look_at_a_challenge_and_continue_with_ordinary_levels()
    {
        Win(2);
        OpenChallenge();
        Assert.IsType<ChallengeLevel>(LevelKind.Current);
        LevelKind.Current.Decline();
        Assert.IsType<MainLevel>(LevelKind.Current);
        Assert.True(_games.ChallengeLevelIsAvailable());
    }

    /// <summary>
    /// Declining leads back to the kind of level the player came from. The scene has to be reached
    /// before the challenge opens, otherwise that would be the main levels.
    /// </summary>
    [Fact]
    public void On_the_High_Road_a_player_who_declines_a_challenge_continues_with_its_levels()
    {
        _game.Content["gui", nameof(Scene.LevelCap)] = TestScene.Create(nameof(Scene.LevelCap));
        RunningGame.System.SystemModel.LevelCapModel.PseudoPostfix = "_cap";
        var arrival = RunningGame.System.ViewManager.Show(Scene.LevelCap);
        _game.StepUntil(() => arrival.IsCompleted);
        Win(2);
        OpenChallenge();
        LevelKind.Current.Decline();
        Assert.IsType<LevelCapLevel>(LevelKind.Current);
    }

    /// <summary>
    /// Wins after the end no longer count, so passedLevelCount stays 0. needComplete keeps the
    /// controller alive until Settle is called.
    /// </summary>
    [Fact]
    public void After_its_time_the_result_waits_for_the_player()
    {
        _games.SkipToEnd();
        _game.Step(3);
        Win(2);
        Assert.Equal((true, 0), (_games.Data.needComplete, _games.Data.passedLevelCount));
        Assert.NotNull(Find<ChallengeLevelsEventController>());
        _games.Settle();
        Assert.Null(Find<ChallengeLevelsEventController>());
    }

    void OpenChallenge()
    {
        // The opening continues in the game's frames, so the game is stepped until it completes;
        // blocking on the task would leave those frames without anyone to run them.
        var opening = _games.OpenLevel();
        _game.StepUntil(() => opening.IsCompleted);
    }

    static void BackToTheWorld() => Levels.Reset();
}
