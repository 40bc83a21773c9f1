/*
 * Checks the tower event at two levels: its rules, by calling the controller and reading its data,
 * and its windows, by stepping frames and tapping nodes. The constructor starts one tower for each
 * test case, and the tests bring it to a floor with Win and Slip before they act. Losing on a safe
 * floor changes nothing, so tests about a loss win a level first. What happens in a window can be
 * asserted only after enough frames have been stepped.
 */
using engine.input;
using engine.scene;
using engine.skeletons;
using engine.tasks;
using events.skill;
using model.config;
using model.events.local;
using model.tutorial;
using model.user;
using rewards;
using tutorial;
using static tests.events.LocalEvent;

namespace tests.events;

/// <summary>Seven floors: 0 and 3 are safe, and there are chests on 2, 3 and at the top. One loss is forgiven.</summary>
public sealed class SkillTowerTests : IDisposable
{
    readonly RunningGame _game = new();
    readonly SkillEventController _tower;

    public SkillTowerTests()
    {
        // The views have to be in the content before a test opens the window, because the floors,
        // chests and flags that the tests look for are built from them.
        foreach (var (name, view) in AuthoredViews.FindAll("expansion_25_skill_event_gui")) _game.Content["expansion_25_skill_event_gui", name] = view;
        _tower = Start<SkillEventController>(_game, new SkillEventModel
        {
            Type = LocalEventType.SkillEvent, FreeReviewCount = 2,
            Levels =
            [
                new() { IsCheckPoint = true }, new(), new() { Reward = Coins(1) }, new() { IsCheckPoint = true, Reward = Coins(2) }, new(), new(),
                new() { Reward = Coins(4) },
            ],
        });
    }

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Two losses above a safe floor make one fall: from floor 5 the first only lowers
    /// freeReviveCount from 2 to 1, and the second leads down to 3 and restores the 2.
    /// </summary>
    [Fact]
    public void Losses_lead_down_to_the_last_safe_floor()
    {
        // On floor 0 even three losses leave the count at 2, as there is nothing to lose.
        Slip(3);
        Assert.Equal((0, 2), (_tower.Data.completedLevelCount, _tower.Data.freeReviveCount));
        Win(5);
        Slip(1);
        Assert.Equal((5, 1, true), (_tower.Data.completedLevelCount, _tower.Data.freeReviveCount, _tower.CanShowPreloseStrikePoint()));
        Slip(1);
        Assert.Equal((3, 2, false), (_tower.Data.completedLevelCount, _tower.Data.freeReviveCount, _tower.CanShowPreloseStrikePoint()));
        Win(3);
        // The top holds as well. Had these losses led down to floor 3, the next win would give 4
        // and not 6.
        Slip(5);
        Win(1);
        Assert.Equal(6, _tower.Data.completedLevelCount);
    }

    /// <summary>
    /// The second number is the freeReviveCount that is left: 1 after a loss that took a life, and
    /// still 2 while lives are endless.
    /// </summary>
    [Theory]
    [InlineData(0, 1)]
    [InlineData(60, 2)]
    public void Only_a_loss_that_takes_a_life_counts(int unlimitedMinutes, int forgiven)
    {
        RunningGame.System.SystemModel.LivesModel.Lives[LifeDataType.Default] = new LifeModel { MaxLives = 5, LivesRechargeTime = 1_800_000 };
        RunningGame.System.User.additionalLives.AddEndlessTime(LifeDataType.Default, unlimitedMinutes, RewardSource.NONE);
        // Leaves the safe floor 0, where a loss would not change the count in either case.
        Win(1);
        RunningGame.System.GameController.PreloseController.OnQuit("lose");
        Assert.Equal(forgiven, _tower.Data.freeReviveCount);
    }

    [Fact]
    public void Every_chest_is_paid_once_and_the_last_ends_the_event()
    {
        int before = Money;
        Win(2);
        // Floor 3 is not reached yet, so its chest must pay nothing.
        _tower.ClaimReward(3);
        Assert.Equal(before, Money);
        _tower.ClaimReward(2);
        _tower.ClaimReward(2);
        Assert.Equal(before + 1, Money);
        Win(4);
        // Completing pays the chests that are still closed, 2 + 4 coins, which makes 7 with the
        // one claimed before. The second call must neither pay nor count again.
        _tower.Complete();
        _tower.Complete();
        Assert.Equal((before + 7, 1, null), (Money, RunningGame.System.User.userProfile.SkillEventCompleteCount, Find<SkillEventController>()));
    }

    /// <summary>
    /// Only the tapped chest pays. On floor 6 the chests of floors 2 and 3 are unclaimed too, yet
    /// the player gets 4 coins and not 7.
    /// </summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(6, 4)]
    public void A_chest_opens_with_the_label_below_it(int floor, int coins)
    {
        int before = Money;
        Win(floor);
        Open();
        _game.Step(600);
        _game.Tap(GetFloor(floor).FindActive("claim")!.Position);
        _game.Step(120);
        Assert.Equal(before + coins, Money);
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(6, true)]
    public void Of_the_opened_chests_only_the_top_one_shows_what_it_held(int floor, bool isShown)
    {
        Win(floor);
        // Marks the chest as opened without ClaimReward, so no coins are paid and any change of
        // Money would come from the tap.
        _tower.Data.claimedLevelsRewards.Add(floor);
        int before = Money;
        Open();
        _game.Step(600);
        _game.Tap(GetFloor(floor).FindActive("opened")!.Position);
        _game.Step(120);
        Assert.Equal((isShown, before), (_game.Engine.Root.AllBelow<RewardBubblePresenter>().Any(static bubble => bubble.IsOpen), Money));
    }

    [Fact]
    public void A_flag_rises_when_its_floor_is_reached_and_then_waves()
    {
        var animations = new List<string>();
        Win(3);
        Open();
        Assert.Equal("idle", Flag(0));
        // Looks at the flag before each single frame and notes only changes, so the test depends
        // on the order of the animations and not on their length.
        for (int frame = 0; frame < 600; frame++, _game.Step(1))
            if (animations.LastOrDefault() != Flag(3)) animations.Add(Flag(3));
        Assert.Equal(["down", "in", "idle"], animations);

        string Flag(int floor) => GetFloor(floor).GetBelow<SkeletonView>()!.Animation;
    }

    /// <summary>
    /// One win reaches no chest, so the tower goes away. Two wins reach the chest on floor 2, and
    /// its unclaimed coin keeps the controller alive.
    /// </summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void After_its_time_the_tower_waits_for_players_with_uncollected_rewards(int wins, bool isWaiting)
    {
        Win(wins);
        _tower.SkipToEnd();
        _game.Step(3);
        Assert.Equal(isWaiting, Find<SkillEventController>() != null);
    }

    [Fact]
    public void The_next_tower_ends_the_previous_one_and_gives_its_rewards()
    {
        Win(2);
        int before = Money;
        ReturnForNextRun(_game, _tower, _tower.Data);
        // The coin from floor 2 is paid although nobody claimed it, and the old controller is gone
        // before the new tower starts.
        Assert.Equal((before + 1, null), (Money, Find<SkillEventController>()));
        Return(_game);
        // Floor 0 tells the new tower from the old one, which stood on floor 2.
        _game.StepUntil(() => Find<SkillEventController>() is { Data.completedLevelCount: 0 });
        Assert.Equal(before + 1, Money);
    }

    [Fact]
    public void A_tutorial_leads_from_the_icon_through_the_invitation_to_the_tower()
    {
        var views = RunningGame.System.ViewManager;
        _tower.Data.startAutoshown = AutoshowState.Shown;
        // The step is not awaited, because the clicks and frames below have to go on while it
        // runs.
        TutorialGUIHelper.DoAction(
            new TutorialStepAction { type = TutorialStepAction.ActionType.customAction, target = nameof(SkillEventController), param = "0" }, default).Forget();
        _tower.OpenByIcon();
        // Waits for the lock to clear as well as for the window to exist, so that the click comes
        // when the window accepts it.
        _game.StepUntil(() => views.Get<SkillEventSplashScreenWindowController>(Window.SkillEventSplashScreen) is { LocalLock: false });
        views.Get<SkillEventSplashScreenWindowController>(Window.SkillEventSplashScreen)!.OnPointerClick(new PointerEvent());
        _game.StepUntil(() => views.IsShowing(Window.SkillEventWindow));
        // Then the tower explains itself once.
        _game.StepUntil(() => views.IsShowing(Window.SkillEventHelpWindow));
        Assert.Equal(-1, _tower.StartTutorialStep);
    }

    [Fact]
    public void An_invitation_that_outlives_the_tower_leads_back_to_town()
    {
        var views = RunningGame.System.ViewManager;
        views.Show(Window.SkillEventSplashScreen);
        _game.StepUntil(() => views.Get<SkillEventSplashScreenWindowController>(Window.SkillEventSplashScreen) is { LocalLock: false });
        // Ends the tower while its invitation is still on the screen, so the click below has no
        // tower to lead to.
        _tower.Complete();
        _game.StepUntil(static () => Find<SkillEventController>() == null);
        views.Get<SkillEventSplashScreenWindowController>(Window.SkillEventSplashScreen)!.OnPointerClick(new PointerEvent());
        _game.StepUntil(() => !views.IsShowingAnyWindow);
        Assert.False(views.IsShowing(Window.SkillEventWindow));
    }

    [Fact]
    public void A_level_that_was_open_when_the_game_was_closed_counts_as_lost_once()
    {
        Win(1);
        // Imitates a game that was closed during a level: the flag is still set when Init runs.
        // Init takes one forgiven loss and clears the flag, so the next start finds no open level.
        _tower.Data.isLevelOpened = true;
        _tower.Init();
        Assert.Equal((1, false), (_tower.Data.freeReviveCount, _tower.Data.isLevelOpened));
    }

    /// <summary>
    /// The share runs from one safe floor to the next: floor 1 is a third of the way from 0 to 3,
    /// and floor 3 starts again at 0. The top ends the last section although it is no safe floor,
    /// so 5 gives 2/3 and 6 gives 1.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1 / 3f)]
    [InlineData(3, 0)]
    [InlineData(5, 2 / 3f)]
    [InlineData(6, 1)]
    public void The_icon_shows_the_progress_to_the_next_safe_floor(int floor, float share) => Assert.Equal(share, _tower.GetSectionProgress(floor), 3);

    void Open()
    {
        RunningGame.System.ViewManager.Show(Window.SkillEventWindow);
        _game.StepUntil(() => _game.Find("SkillEventWindow") != null);
    }

    /// <summary>
    /// Works only after Open, since First throws if no floor with this level is in the scene.
    /// </summary>
    Node GetFloor(int level) => _game.Engine.Root.AllBelow<SkillEventFloor>().First(shown => shown.Level == level).Node;

    /// <summary>Loses levels, which cost a life each.</summary>
    void Slip(int levels)
    {
        // The number goes to the cheat as text. Wait blocks without stepping frames, so the cheat
        // must be able to finish without them.
        foreach (var slip in _tower.Cheats.Where(static cheat => cheat.Name == "slip")) slip.Do([$"{levels}"]).Wait();
    }
}
