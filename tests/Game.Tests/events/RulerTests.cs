using events;
using events.ruler;
using model.config;
using model.events;
using model.events.local;
using popups;
using tests.views;
using static tests.events.LocalEvent;

namespace tests.events;

/// <summary>Rewards along a ruler, at the steps 2, 4 and 6.</summary>
public sealed class RulerTests : IDisposable
{
    readonly RunningGame _game = new();
    readonly RulerEventController _event;

    public RulerTests()
    {
        _game.Content["gui", nameof(Window.RulerEventWindow)] = TestView.Create(nameof(Window.RulerEventWindow));
        _event = Start<RulerEventController>(_game, new RulerEventModel
        {
            Type = LocalEventType.Ruler, MainWindow = Window.RulerEventWindow, StepsProto = { [2] = Pinata(10), [4] = Pinata(20), [6] = Pinata(40) },
        });
    }

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Every_reward_is_paid_once_and_the_last_ends_the_event()
    {
        int before = Money;
        Win(1);
        // The maximum means every reward reached so far. One win has not reached step 2, so
        // nothing is paid.
        _event.ReceiveGoalReward(int.MaxValue);
        Assert.Equal(before, Money);
        Win(3);
        // Four steps have been made, but only the 10 coins of step 2 are collected, and only once;
        // the reward at step 4 is still waiting.
        _event.ReceiveGoalReward(2);
        _event.ReceiveGoalReward(2);
        Assert.Equal((before + 10, true, false), (Money, _event.HaveAnyReward(), _event.AllStepsCompleted()));
        Win(5);
        // Four and five wins would make 9 steps, but the ruler ends at 6.
        Assert.Equal(6, _event.Data.CompletedSteps);
        _event.ReceiveGoalReward(int.MaxValue);
        _event.ReceiveGoalReward(int.MaxValue);
        // The 20 and 40 coins that were left bring the total to 70.
        Assert.Equal((before + 70, true), (Money, _event.AllStepsCompleted()));
        _event.Complete();
        // A repeated completion must not raise the count in the profile again.
        _event.Complete();
        Assert.Equal((1, null), (RunningGame.System.User.userProfile.RulerCompleteCount, Find<RulerEventController>()));
    }

    /// <summary>
    /// Step 3 lies halfway from 2 to 4, so the share is (3 - 2) / (4 - 2) = 0.5. Step 4 opens the
    /// section to 6 at 0, while the last step has no further section and fills its own.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 2, 0)]
    [InlineData(3, 2, 4, 0.5f)]
    [InlineData(4, 4, 6, 0)]
    [InlineData(6, 4, 6, 1)]
    public void A_bar_shows_the_progress_between_two_rewards(int step, int from, int to, float share)
    {
        _event.Data.CompletedSteps = step;
        Assert.Equal(((from, to), share), (_event.GetRange(), _event.NormalizedProgress()));
    }

    [Fact]
    public void After_a_reward_the_bar_shows_the_section_before_it()
    {
        Win(2);
        // Reaching step 2 by winning shows the section from 0 to 2 as full, unlike the assigned
        // step 4 above, which already opens the next section.
        Assert.Equal(((0, 2), 1f), (_event.GetRange(), _event.NormalizedProgress()));
    }

    [Fact]
    public void A_win_counts_even_if_the_event_ends_while_it_is_celebrated()
    {
        Win(1);
        // The celebration begins before the time is up, so the win after the end still makes the
        // second step and reaches a reward.
        _event.BeginCelebration();
        _event.SkipToEnd();
        _game.Step(3);
        Win(1);
        Assert.True(_event.HaveAnyReward());
    }

    [Fact]
    public void The_next_run_ends_the_previous_one_and_gives_its_rewards()
    {
        int before = Money;
        Win(4);
        ReturnForNextRun(_game, _event, _event.Data);
        // Four wins have reached the steps 2 and 4, so 10 + 20 coins are paid without the player
        // collecting them.
        Assert.Equal((before + 30, null), (Money, Find<RulerEventController>()));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void After_its_time_the_event_waits_for_players_with_uncollected_rewards(int wins, bool isWaiting)
    {
        Win(wins);
        _event.SkipToEnd();
        _game.Step(3);
        Assert.Equal(isWaiting, Find<RulerEventController>() != null);
        // All other players are notified of the end.
        Assert.Equal(!isWaiting, ActionSystemController.HasAction(Priority.EventTimesUp));
        // A win after the end does not count: a waiting event keeps its two steps, and an ended
        // one reads 0.
        Win(1);
        Assert.Equal(isWaiting ? wins : 0, _event.Data.CompletedSteps);
    }

    [Theory]
    [InlineData(20, true)]
    [InlineData(25, false)]
    public void Players_who_quit_before_they_are_notified_of_the_end_are_notified_in_the_next_run_within_a_day(int hours, bool isNotified)
    {
        Win(1);
        _event.SkipToEnd();
        _game.Step(3);
        // Resetting the queue drops the notice that was not yet shown, as quitting the game would.
        ActionSystemController.Dispose();
        ActionSystemController.Init();
        string saved = RecordJson.Write(RunningGame.System.User.newEvents);
        RunningGame.System.User.newEvents = RecordJson.Read<Events>(saved);
        // The pending notice survives saving and loading in Untold. Its end is moved back by 20 or
        // 25 hours, to either side of the one-day limit.
        Assert.Single(RunningGame.System.User.newEvents.Untold).EndTimestamp -= hours * 3600_000;
        using var nextRun = new LocalEventsController();
        nextRun.Init();
        Assert.Equal(isNotified, ActionSystemController.HasAction(Priority.EventTimesUp));
    }

    [Fact]
    public void Uncollected_rewards_are_shown_after_the_end_even_to_players_who_have_never_opened_the_window()
    {
        // The steps are set directly, so a reward is waiting although the window has never been
        // opened.
        _event.Data.CompletedSteps = 2;
        _game.StepUntil(static () => ActionSystemController.HasAction(Priority.RulerWindow));
        _event.SkipToEnd();
        _game.Step(3);
        Return(_game);
        Return(_game);
        _game.StepUntil(static () => RunningGame.System.ViewManager.IsShowing(Window.RulerEventWindow));
    }

    [Fact]
    public void A_daily_task_requires_no_more_steps_than_are_left()
    {
        Win(3);
        // Three of the six steps are left, so a task for three can be completed and one for four
        // cannot.
        Assert.Equal((true, false), (_event.CanCollect(3, time: 0), _event.CanCollect(4, time: 0)));
    }

    static RewardEventModel Pinata(int coins) => new() { rewardModel = Coins(coins) };
}
