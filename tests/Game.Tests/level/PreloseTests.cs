/*
 * Covers what happens when the moves run out or the player wants to leave: the offer to continue,
 * the list of what would be lost, the life that is taken, and the way back to a window or the
 * board. Most tests use the Hopeless level, where a bot spends the only move and the PreloseWindow
 * follows. Events must join before that window opens to have a say in it. A few tests call the
 * choosing and wording functions directly, without a game.
 */
using engine.tasks;
using engine.text;
using level.prelose;
using match3.control;
using match3.model;
using model.config;
using model.user;
using tests.events;
using views;

namespace tests.level;

/// <summary>The end of a level without any moves left.</summary>
public sealed class PreloseTests
{
    static UserData User => RunningGame.System.User;
    static ViewManager Views => RunningGame.System.ViewManager;
    static int Lives => User.additionalLives.GetLifeData(LifeDataType.Default).Value;

    [Fact]
    public void Giving_up_first_shows_what_is_lost_with_the_level()
    {
        using var level = new PlayedLevel(PlayedLevel.Hopeless);
        // The first strike throws when asked for its data. The second must be shown regardless.
        foreach (var strike in new[] { new Strike("broken", fails: true), new Strike("row") }) strike.Join();
        level.Play();
        level.StepUntil(static () => RunningGame.System.ViewManager.IsShowing(Window.PreloseWindow));
        level.Step(60);
        Assert.Null(level.Engine.Root.FindActive("pointsStage"));
        // The first tap only turns the window to the list of losses and leaves it open, so the
        // overload that waits for it to close would not fit here.
        level.Tap("giveUpButton");
        level.Step(60);
        Assert.NotNull(level.Engine.Root.FindActive("pointsStage"));
        // Seeing the losses costs nothing yet. The life goes with the second tap, from 5 to 4.
        Assert.Equal(5, Lives);
        level.Tap(Window.PreloseWindow, "giveUpButton");
        Assert.Equal(4, Lives);
        // The saved state must hold the loss and no longer an open level. Otherwise the next start
        // of the game would take another life for the same level. The pattern also covers the time
        // before anything is saved.
        level.StandUntil(static () => RunningGame.System.UserController.GetLastSavedState() is { } saved
            && RecordJson.Read<UserData>(saved).additionalLives.GetLifeData(LifeDataType.Default) is { Value: 4, OpenedLevelTime: 0 });
        // This is only shown once.
        level.StepUntil(static () => Views.IsShowing(Window.LevelFailed));
        level.Step(45);
        Assert.NotNull(level.Engine.Root.GetBelow<PreloseLifeLostAnimation>()!.Node.FindActive("animation"));
        // The window has already taken the notice of the lost life, so asking again returns false
        // and the animation cannot play twice.
        Assert.False(RunningGame.System.GameController.PreloseController.TakeLostLife());
    }

    [Fact]
    public void A_feature_that_fails_to_name_its_loss_leaves_the_window_usable()
    {
        using var level = new PlayedLevel(PlayedLevel.Hopeless);
        // This event announces a point and then throws when asked for it. One tap must still be
        // enough to get on to the failed level.
        new BrokenWin().Join();
        level.Play();
        level.StepUntil(static () => Views.IsShowing(Window.PreloseWindow));
        level.Step(60);
        level.Tap("giveUpButton");
        level.StepUntil(static () => Views.IsShowing(Window.LevelFailed));
    }

    [Fact]
    public void A_window_that_goes_while_moves_fly_to_it_does_not_keep_taps_blocked()
    {
        using var level = new PlayedLevel(PlayedLevel.Hopeless);
        // Grants two extra moves at the first attempt, which is what sets off the flight to the
        // window. It has to be set before the bot uses the last move.
        RunningGame.System.SystemModel.Balance.AdditionalMovesByAttempts = [new() { Attempt = 0, Moves = 2 }];
        level.Play();
        level.StepUntil(static () => Views.IsShowing(Window.PreloseWindow));
        level.StepUntil(() => level.Engine.Root.FindActive("bonusFlash") != null);
        // Confirms that taps really are blocked at this point, or the last wait would succeed
        // without testing anything.
        Assert.False(Views.GetInputEnabled());
        // Destroys the node directly instead of closing the window, so the flight loses its target
        // and the usual end of the window is skipped.
        level.Engine.Root.GetBelow<PreloseWindowController>()!.Node.Destroy();
        level.StepUntil(static () => Views.GetInputEnabled());
    }

    [Theory]
    [InlineData(1, "")]
    [InlineData(3, "3")]
    public void Some_numbers_are_only_shown_while_rewards_are_multiplied(int multiplier, string told)
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        // A multiplier of 1 stands for none, so nothing is added for it.
        if (multiplier > 1) User.rewardsMultiplierUserData.Add(multiplier, 30, RewardSource.NONE);
        var item = RunningGame.System.ResourceManager.InstantiatePrefabByName<BaseStageQuitPossibleRewardPresenter>(
            "StageQuitPossibleReward", ResourceGroup.gui, level.Engine.Root)!;
        item.Init(new PrelosePointData("star", "3", "stars", HideCountText: true));
        // HideCountText leaves the label empty until rewards are multiplied. The count then
        // appears as given, not as 3 * 3.
        Assert.Equal(told, item.Node.GetBelow<Label>()!.Text);
    }

    /// <summary>However a window opened in between ends, the player always returns to a window and not to the bare board.</summary>
    [Fact]
    public void Every_window_opened_at_the_end_of_a_level_leads_back_to_the_choice()
    {
        using var level = new PlayedLevel(PlayedLevel.Hopeless);
        level.Play();
        // The windows are in the order in which the player meets them: the button of the first
        // leads to the second, and that of the second to a new level.
        foreach (var (choice, button) in new[] { (Window.PreloseWindow, "giveUpButton"), (Window.LevelFailed, "playButton") })
        {
            level.StepUntil(() => Views.IsShowing(choice));
            level.Step(60);
            // The offer hides the choice that it was opened from, and closing it has to bring that
            // choice back.
            Views.Show(Window.LivesRestore, withHide: choice);
            level.Tap(Window.LivesRestore, "closeButton");
            level.StepUntil(() => Views.IsShowing(choice));
            level.Step(60);
            // "Play" leads there too.
            Views.Show(Window.LivesRestore, withHide: choice);
            level.StepUntil(static () => Views.IsShowing(Window.LivesRestore));
            level.Step(60);
            // The ended level is still on screen, so this call must return to the choice and not
            // start a new level past it.
            RunningGame.System.GameController.StartPlayController.TryStartMatch3().Forget();
            level.Tap(choice, button);
        }
        level.StepUntil(() => level.IsPlaying);
        // One loss in total, from 5 to 4, however many windows were opened in between.
        Assert.Equal(4, Lives);
    }

    [Fact]
    public void The_player_is_shown_at_most_two_losses_and_one_of_each_kind()
    {
        Strike hidden = new("a", isShown: false), first = new("a"), same = new("a"), second = new("b"), third = new("c");
        // The hidden one is skipped, "same" repeats the key "a" of the first, and the limit of two
        // is reached before the third.
        Assert.Equal([first, second], PrelosePoints.ChooseStrikes([hidden, first, same, second, third]));
        // The first group has nothing to show and uses up no place. In the second, the first
        // visible entry wins, here "same". The third group fills the second place, so the last is
        // left out.
        Assert.Equal([same, second], PrelosePoints.ChooseRegulars([[hidden], [hidden, same, first], [second], [third]]));
    }

    /// <summary>
    /// What counts is every goal, not just the best one. With 36/40 only 4 are missing, and with
    /// 19/20 and 38/40 only 1 and 2, which is very close. With 2/20 beside 38/40 nothing is
    /// claimed. One goal complete and the other at 12/40 is merely close.
    /// </summary>
    [Theory]
    [InlineData("12/40", "")]
    [InlineData("30/38", "")]
    [InlineData("36/40", "_very_close")]
    [InlineData("20/20 12/40", "_close")]
    [InlineData("19/20 38/40", "_very_close")]
    [InlineData("2/20 38/40", "")]
    public void The_window_only_says_that_little_is_missing_if_it_is_true(string goals, string verdict)
    {
        var reached = goals.Split(' ').Select(static goal =>
        {
            var data = new GoalData { type = GoalData.GOAL_TYPE.BOX, count = int.Parse(goal.Split('/')[1]) };
            // Reaches the first number of the pair in one go; the second is the goal's count.
            data.Reach(int.Parse(goal.Split('/')[0]), 0, null);
            return data;
        });
        Assert.Equal("Match3LevelPrefailedWindow_Text" + verdict, PreloseWindowController.GetVerdict([.. reached]));
    }

    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 5)]
    public void Leaving_a_level_costs_a_life_unless_lives_are_unlimited(bool isEndless, int left)
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        if (isEndless) User.additionalLives.AddEndlessTime(LifeDataType.Default, 10, RewardSource.NONE);
        RunningGame.System.ViewManager.Show(Window.QuitLevelWindow);
        // In this window "playButton" means staying: the level goes on and no life is taken.
        level.Tap(Window.QuitLevelWindow, "playButton");
        Assert.True(level.IsPlaying);
        Assert.Equal(5, Lives);

        RunningGame.System.ViewManager.Show(Window.QuitLevelWindow);
        level.Tap(Window.QuitLevelWindow, "quitButton");
        level.StepUntil(static () => RunningGame.System.ViewManager.CurrentScene == Scene.World);
        // Quitting takes one of 5 lives, but none while unlimited time is running.
        Assert.Equal(left, Lives);
    }

    [Fact]
    public void Leaving_is_too_late_once_falling_pieces_have_won_the_level()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        Views.Show(Window.QuitLevelWindow);
        level.Step(60);
        level.Tap("quitButton");
        // The win is recorded after the tap on quit and before the frames in which leaving would
        // be carried out. It has to take precedence, so the window goes, the scene stays and the
        // life is kept.
        Views.GetSceneController<GameFieldComponentController>()!.LogicController.LogicCore.GameEndResult = LevelData.END_RESON.WIN;
        level.Step(120);
        Assert.False(Views.IsShowingAnyWindow);
        Assert.True(level.IsPlaying);
        Assert.Equal(5, Lives);
    }

    [Fact]
    public void Escape_presses_the_close_button_of_the_topmost_window_or_does_nothing()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        // With no window open, Escape must not leave or disturb the level.
        PressEscape();
        Assert.True(level.IsPlaying);
        Views.Show(Window.QuitLevelWindow);
        level.Step(90);
        // Opened by force, the offer lies over the other window, and both count as showing. One
        // press may close only the upper one.
        Views.Show(Window.LivesRestore, forceOpen: true);
        level.Step(90);
        PressEscape();
        Assert.Equal((false, true), (Views.IsShowing(Window.LivesRestore), Views.IsShowing(Window.QuitLevelWindow)));
        PressEscape();
        Assert.False(Views.IsShowingAnyWindow);
        Assert.True(level.IsPlaying);

        // The 90 frames give a window time to disappear before the next check.
        void PressEscape()
        {
            level.PressEscape();
            level.Step(90);
        }
    }

    /// <summary>
    /// Says that it has a point to show and then fails to deliver it.
    /// </summary>
    sealed class BrokenWin : SampleEvent, IPreloseWinPointProvider
    {
        public PreloseProgress PreloseProgress => PreloseProgress.Ruler;
        public string StatisticName => "broken";
        public bool CanShowPreloseWinPoint() => true;
        public PreloseWinPointData GetPreloseWinPointData() => throw new InvalidOperationException("It has no data");
    }

    /// <summary>
    /// Offers its loss through both interfaces with the same data, so one object can be given to
    /// either way of choosing. The key decides which strikes count as the same kind.
    /// </summary>
    sealed class Strike(string key, bool isShown = true, bool fails = false)
        : SampleEvent, IPreloseStrikePointProvider, IPreloseRegularPointProvider, IPrelosePointUniqueKeyProvider
    {
        public PreloseStrike PreloseStrike => PreloseStrike.Cards;
        public PreloseProgress PreloseProgress => PreloseProgress.Ruler;
        public string GetKey() => key;
        public bool CanShowPreloseStrikePoint() => isShown;
        public bool CanShowPreloseRegularPoint() => isShown;
        public PrelosePointData GetPreloseRegularPointData(int levelDifficulty) => GetPreloseStrikePointData(levelDifficulty);
        public PrelosePointData GetPreloseStrikePointData(int levelDifficulty) =>
            fails ? throw new InvalidOperationException("It has no data") : new PrelosePointData("star", "", key);
    }
}
