/*
 * Drives the windows around a level through simulated taps and frames, and checks what the player
 * then sees and owns. Most tests start a PlayedLevel, which returns once its board is in play, and
 * call Leave before they open the start window from the world. Others need no board and ask the
 * controllers of a bare RunningGame directly. Game state is reached through the static
 * RunningGame.System, so the game has to be created before User, Stock or IsShowing is used. The
 * nested events stand in for live events and affect the game only after Join.
 */
using daily.levels;
using engine.tasks;
using engine.text;
using events;
using hud;
using level;
using match3.model;
using model.config;
using model.content;
using model.user;
using rewards;
using spares.windows;
using tests.events;
using static match3.model.LevelData.Mechanics;
using BoosterType = model.content.boosters.TYPE;

namespace tests.level;

/// <summary>The windows before and after a level.</summary>
public sealed class LevelWindowTests
{
    /// <summary>
    /// Each name does double duty: it is the element that a test taps in the window, and the text
    /// that Stock parses back into the enum value.
    /// </summary>
    const string Line = nameof(BoosterType.BOOSTER_1), Bomb = nameof(BoosterType.BOOSTER_2), Ball = nameof(BoosterType.BOOSTER_3);

    static UserData User => RunningGame.System.User;
    /// <summary>
    /// The amount on display, which can lag behind the amount owned: GetValue already includes
    /// coins that are still on their way to the counter.
    /// </summary>
    static int ShownMoney => User.money.GetViewValue(MoneyData.Types.Hard);
    static bool IsShowing(Window window) => RunningGame.System.ViewManager.IsShowing(window);
    /// <summary>
    /// Single makes a test fail if the player's record has no entry for the booster, or has two.
    /// </summary>
    static GameFieldUserStartBoosterData Stock(string booster) => User.start_boosters.Single(stock => stock.type == Enum.Parse<BoosterType>(booster));

    [Fact]
    public void Only_boosters_that_are_still_selected_are_used_in_the_level()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        level.Leave();
        ShowStart(level);
        level.Tap(Line);
        level.Tap("closeButton");
        level.StepUntil(static () => !IsShowing(Window.StartMatch3Level));
        // The tap had selected the line booster. Closing the window without playing has to drop
        // that choice, or the next level would spend it.
        Assert.False(Stock(Line).IsSelected);

        // This booster unlocks at level 10 in the level's configuration. Unlimited time makes it
        // take part anyway, without being selected and without using up the stock.
        Stock(Ball).EndlessTimer = long.MaxValue;
        ShowStart(level);
        // The line is tapped twice, so it is switched on and off again. The bomb is tapped once
        // and stays on. The ball's tap selects nothing, because its unlimited time already brings
        // it.
        foreach (string booster in new[] { Line, Bomb, Line, Ball }) level.Tap(booster);
        Assert.Equal((false, true, false), (Stock(Line).IsSelected, Stock(Bomb).IsSelected, Stock(Ball).IsSelected));
        // Two taps in a row must start one level and spend one bomb.
        level.Tap("playButton");
        level.Tap("playButton");
        // Input is ignored while the level is still being set up, so the status PLAY alone would
        // be too early to look for the pieces.
        level.StepUntil(() => level.IsPlaying && !PlayedLevel.Screen!.LogicController.IsInputIgnored());
        // Only the selected bomb is paid for, from 3 to 2. The deselected line and the unlimited
        // ball keep their 3.
        Assert.Equal((3, 2, 3), (Stock(Line).value, Stock(Bomb).value, Stock(Ball).value));
        // Sorting the names makes the check independent of where the pieces land on the board.
        Assert.Equal(["BOMB", "MULTI"],
            PlayedLevel.Screen!.LogicController.LogicCore.Chips.Where(static chip => chip!.Activable).Select(static chip => $"{chip!.type}").Order());
    }

    [Fact]
    public void Rewards_that_wait_are_shown_before_the_level()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        level.Leave();
        ShowStart(level);
        // Read before the reward is applied, so that the 50 coins show up as a difference.
        int money = ShownMoney;
        // With needWindow the reward waits for a window of its own, and openAfter names the window
        // that follows it.
        RunningGame.System.GameController.RewardController.ApplyReward(
            new RewardWindowParameter { RewardModel = RewardModel.OfCoins(50), RewardSource = RewardSource.REWARD }, needWindow: true,
            new RewardStatisticData("test", "1"), openAfter: Window.LivesRestore);
        level.Tap("playButton");
        level.Collect();
        // "Play" was tapped, yet the scene is still the world: the waiting reward took the place
        // of the level's start.
        Assert.Equal((money + 50, Scene.World), (ShownMoney, RunningGame.System.ViewManager.CurrentScene));
        // The player taps "Play" again in the window that the rewards lead to.
        level.StepUntil(static () => IsShowing(Window.LivesRestore));
        level.Step(60);
        RunningGame.System.GameController.StartPlayController.TryStartMatch3().Forget();
        level.StepUntil(() => level.IsPlaying);
    }

    [Fact]
    public void The_character_comes_when_the_event_in_its_place_is_over()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        level.Leave();
        var large = new LargeEvent();
        large.Join();
        ShowStart(level);
        Assert.False(RunningGame.System.ViewManager.IsShowing(UiPanel.MascotStartMatch3));
        // Changing the property tells nobody. The views ask for the icons again when
        // TellIconsChanged is called, and the check right after it, with no frame between,
        // requires an immediate reaction.
        large.IsOver = true;
        BaseEventsController.TellIconsChanged();
        Assert.True(RunningGame.System.ViewManager.IsShowing(UiPanel.MascotStartMatch3));
    }

    /// <summary>
    /// With permission to go, the window is still open a second later if nobody taps, but 0.1
    /// seconds (6 frames) after a tap it is closing. Without permission, a tap has no effect even
    /// after 100 seconds (6000 frames).
    /// </summary>
    [Theory]
    [InlineData(true, false, 1)]
    [InlineData(true, true, 0.1)]
    [InlineData(false, true, 100)]
    public void The_goals_close_automatically_or_with_a_tap(bool mayGo, bool taps, double seconds)
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        RunningGame.System.ViewManager.Show<LevelGoalWindowController, bool>(Window.LevelGoal, mayGo);
        level.Step(60);
        var window = RunningGame.System.ViewManager.Get<LevelGoalWindowController>(Window.LevelGoal)!;
        Assert.True(window.Shown);
        if (taps) level.Tap("parrot");
        level.Step((int)(seconds * 60));
        // A window that is being hidden may still count as showing, so one that has begun to hide
        // is treated as closed here.
        Assert.Equal(!mayGo || !taps, IsShowing(Window.LevelGoal) && !window.HideInProcess);

        // Gives the permission that was withheld in the third case. From here on the window has to
        // go without another tap.
        window.SetReadyForHide();
        level.StepUntil(static () => !IsShowing(Window.LevelGoal));
        Assert.True(level.IsPlaying);
    }

    [Fact]
    public void A_locked_booster_cannot_be_chosen_and_a_spent_one_can_be_bought_and_is_then_chosen()
    {
        using var level = new PlayedLevel(PlayedLevel.Endless);
        level.Leave();
        // Emptied before the window opens, so that the window finds the booster spent.
        Stock(Line).value = 0;
        ShowStart(level);
        // The ball needs level 10. Its tap must neither select it nor lead away from the start
        // window.
        level.Tap(Ball);
        Assert.Equal((false, true), (Stock(Ball).IsSelected, IsShowing(Window.StartMatch3Level)));

        level.Tap(Line);
        level.Tap(Window.BoosterPurchase, "buyBoosterButton");
        level.Collect();
        level.StepUntil(static () => IsShowing(Window.StartMatch3Level));
        // A pack holds 3 and costs 100 of the 300 coins. The booster is selected without a further
        // tap, since the purchase began with one.
        Assert.Equal((3, true, 200), (Stock(Line).value, Stock(Line).IsSelected, ShownMoney));
    }

    [Fact]
    public void The_coins_of_a_won_level_roll_into_the_counter_and_belong_to_the_player_after_the_next_tap()
    {
        using var level = new PlayedLevel();
        level.Play();
        level.StepUntil(static () => IsShowing(Window.CompletedLevelMagicTime));
        level.Step(30);
        // This tap hurries the celebration along but must not close the window, which is still
        // there 300 frames later.
        level.Tap("vfxSalut");
        level.Step(300);
        Assert.True(IsShowing(Window.CompletedLevelMagicTime));
        // The coins are owned by now, while the displayed amount is still the old 300. The label
        // in the window, however, already shows the full sum.
        int all = User.money.GetValue(MoneyData.Types.Hard);
        Assert.Equal(300, ShownMoney);
        Assert.Equal($"{all}", level.Engine.Root.FindActive("amount")!.Require<Label>().Text);

        level.Tap("fakeContinueButton");
        // The scene changes before taps are accepted again, so both are awaited.
        level.StepUntil(static () => RunningGame.System.ViewManager is { CurrentScene: Scene.World } views && views.GetInputEnabled());
        Assert.Equal(all, ShownMoney);
        Assert.DoesNotContain("Exception", level.Log);
    }

    /// <summary>
    /// A tap continues at once. Without one, nothing has happened after 60 frames, but the window
    /// continues by itself within the next 180.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_reward_of_a_daily_level_continues_once_with_or_without_a_tap(bool isTapped)
    {
        using var level = new PlayedLevel();
        int calls = 0;
        RunningGame.System.ViewManager.Show<DailyLevelsMagicTimeWindowController, DailyLevelMtWindowParams>(
            Window.DailyLevelsMagicTimeWindow, new DailyLevelMtWindowParams(7, 30, () => calls++));
        level.Step(60);
        if (isTapped) level.Tap("closeTrigger");
        Assert.Equal(isTapped ? 1 : 0, calls);
        level.Step(180);
        // For the tapped case this proves that the automatic continuation does not call back a
        // second time.
        Assert.Equal(1, calls);
    }

    /// <summary>The next mechanic, and whether it is close enough to be announced.</summary>
    [Theory]
    [InlineData(2, BOX, 5, 1, true)]
    [InlineData(5, BOX, 5, 1, true)]
    [InlineData(6, TILE, 12, 5, true)]
    [InlineData(13, PENDANT, 40, 30, false)]
    [InlineData(31, PENDANT, 40, 30, true)]
    public void The_next_mechanic_is_announced_when_it_is_near(int level, LevelData.Mechanics mechanic, int opensAt, int from, bool isShown)
    {
        using var game = new RunningGame().Start();
        // Announcements for PENDANT begin at 40 - 10 = 30, so level 13 is too early and level 31
        // is not. TILE begins at 5, where BOX opens, and BOX at 1. A mechanic still counts as the
        // next one on the level that opens it, as the case of level 5 shows.
        var model = RunningGame.System.SystemModel.Match3LevelsMechanicsLevels = new Match3LevelsMechanicsLevels
        {
            IsActive = true, StartShowProgressOffset = 10, EnableOffsetAfterMechanic = TILE,
            OpenLevels = new() { [""] = [new(5, BOX), new(12, TILE), new(40, PENDANT)] },
        };
        var mechanics = RunningGame.System.GameController.Match3LevelsMechanicsLevelsController;
        Assert.Equal(new ClosestMechanic(opensAt, mechanic, from), mechanics.GetClosestMechanic(level));
        Assert.Equal(isShown, mechanics.CanShowMechanicProgress(level));
        // The last mechanic opens at level 40, so on level 41 there is nothing left to announce.
        Assert.False(mechanics.CanShowMechanicProgress(41));
        // The variable refers to the same object that the system model holds, so the controller
        // sees the change.
        model.IsActive = false;
        Assert.False(mechanics.CanShowMechanicProgress(level));
    }

    [Fact]
    public void Hard_levels_and_multipliers_are_explained_once_per_level_and_three_times_in_total()
    {
        using var game = new RunningGame().Start();
        // Without a joined event that multiplies rewards there is nothing to explain.
        Assert.False(new HardLevelStickerController(1).AutoShowTooltip());
        new Tournament().Join();
        // The factor is the difficulty plus one.
        Assert.Equal((1, 2, 3), (new HardLevelStickerController(0).Factor, new HardLevelStickerController(1).Factor, new HardLevelStickerController(2).Factor));
        // The order matters, as each call can use up an explanation. The second 9 repeats a level,
        // and 24 comes after the three explanations at 9, 14 and 19.
        Assert.Equal([true, false, true, true, false], new[] { 9, 9, 14, 19, 24 }.Select(static completed => Explains(completed, difficulty: 1)));
        // The three explanations at difficulty 1 do not use up those for difficulty 2.
        Assert.True(Explains(29, difficulty: 2));

        User.rewardsMultiplierUserData.Add(3, minutes: 10, RewardSource.NONE);
        // The player's multiplier is applied on top of the difficulty: 2 * 3 = 6. This new factor
        // is explained again, although the plain factor 2 has had its three times.
        Assert.Equal(6, new HardLevelStickerController(1).Factor);
        Assert.True(Explains(34, difficulty: 1));

        static bool Explains(int completed, int difficulty)
        {
            // Each call creates a new controller, so the memory of earlier explanations has to
            // outlive the instance.
            User.gameData!.MaxCompletedMatch3Level = completed;
            return new HardLevelStickerController(difficulty).AutoShowTooltip();
        }
    }

    [Fact]
    public void The_sticker_prefers_competitions_and_then_the_event_that_began_first()
    {
        using var game = new RunningGame().Start();
        // The competitions join last and must still come first. Within each kind the order of
        // joining is kept.
        new Tournament("hunt").Join();
        new Tournament("party").Join();
        new Tournament("cup", isCompetition: true).Join();
        new Tournament("regatta", isCompetition: true).Join();
        Assert.Equal(["cup", "regatta", "hunt", "party"], new HardLevelStickerController(1).Items.Select(static item => item.MultiplyRewardName));
    }

    /// <summary>
    /// Joining one is what gives the sticker an item and a factor; the icon name identifies it in
    /// the sorted result.
    /// </summary>
    sealed class Tournament(string icon = "icon", bool isCompetition = false) : SampleEvent, IHaveMultiplyRewards
    {
        public bool IsCompetition => isCompetition;
        public MultiplyRewardItem GetMultiplyRewardItem() => new(icon, ResourceGroup.gui);
    }

    /// <summary>
    /// Offers an icon with a widget of its own until IsOver is set, which is how it takes the
    /// character's place.
    /// </summary>
    sealed class LargeEvent : SampleEvent, IHaveHudIcons
    {
        public bool IsOver { get; set; }
        public IEnumerable<HudIcon> GetHudIcons() => IsOver ? [] : [new("Race", "", ResourceGroup.gui, this, Widget: "QuitEventIcon")];
    }

    /// <summary>
    /// The 60 frames let the window open before a test taps in it.
    /// </summary>
    static void ShowStart(PlayedLevel level)
    {
        RunningGame.System.ViewManager.Show(Window.StartMatch3Level);
        level.Step(60);
    }
}
