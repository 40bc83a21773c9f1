/*
 * Checks how bananas from won levels fill the chests in order, with the surplus carried over, and
 * that each chest is paid once even if the game restarts. The tests win levels through WinWith,
 * and call Init again where they need a new start of the game.
 */
using events.treasurehunt;
using match3.model;
using model.config;
using model.events.local;
using static tests.events.LocalEvent;

namespace tests.events;

/// <summary>Bananas fill one chest with 10 and one with 20.</summary>
public sealed class TreasureHuntTests : IDisposable
{
    readonly RunningGame _game = new();
    readonly TreasureHuntEventController _hunt;

    public TreasureHuntTests() => _hunt = Start<TreasureHuntEventController>(_game, new TreasureHuntEventModel
    {
        Type = LocalEventType.TreasureHunt, GoalType = LevelData.AdditionalGoalType.Banana,
        StepsProto = [new() { goalsCount = 10, rewardModel = Coins(5) }, new() { goalsCount = 20, rewardModel = Coins(7) }],
    });

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Full_chests_are_given_at_once_and_the_rest_counts_for_the_next()
    {
        int before = Money;
        WinWith(8);
        Assert.Equal((before, 8, 0), (Money, _hunt.Data.collectedGoals, _hunt.Data.currentStep));
        // Takes a total and gives the last chest that it fills: 9 fills none, 10 the first, and 30
        // = 10 + 20 the second.
        Assert.Equal((-1, 0, 1), (_hunt.GetRewardStep(9), _hunt.GetRewardStep(10), _hunt.GetRewardStep(30)));
        WinWith(25);
        // 8 + 25 = 33 bananas fill both chests and leave 3; the coins are 5 + 7.
        Assert.Equal((before + 12, 3, 2), (Money, _hunt.Data.collectedGoals, _hunt.Data.currentStep));
        Assert.Equal((0, 8, 25, 2),
            (_hunt.MTParams!.PreviousStep, _hunt.MTParams.PreviousGoalsCount, _hunt.MTParams.CollectedGoalsCount, _hunt.MTParams.ReachedRewards.Count));
        // No chest is left, so more bananas pay nothing and the hunt ends.
        WinWith(30);
        Assert.Equal(before + 12, Money);
        _game.Step(3);
        Assert.Null(Find<TreasureHuntEventController>());
    }

    [Fact]
    public void Levels_won_before_the_event_do_not_count()
    {
        // Sets the level's result without a win, so Init must not count it.
        RunningGame.System.User.LevelData = LevelWith(50);
        _hunt.Init();
        Assert.Equal((0, null), (_hunt.Data.collectedGoals, _hunt.MTParams));
    }

    [Fact]
    public void Chests_that_now_need_fewer_items_are_given_at_the_next_start()
    {
        int before = Money;
        WinWith(8);
        // The 8 bananas now exceed the need of 6, so Init pays 5 coins and keeps 2.
        _hunt.Proto.StepsProto[0].goalsCount = 6;
        _hunt.Init();
        Assert.Equal((before + 5, 2, 1), (Money, _hunt.Data.collectedGoals, _hunt.Data.currentStep));
    }

    [Fact]
    public void A_full_chest_is_given_once_and_shown_later_if_the_game_is_closed_after_the_level()
    {
        int before = Money;
        WinWith(10);
        Assert.Equal(1, _hunt.Data.unseenSteps);
        // The chest was paid at the win. Init only clears the count of unseen chests, as
        // ResetHudMTConditions does below for the second.
        _hunt.Init();
        Assert.Equal((before + 5, 0), (Money, _hunt.Data.unseenSteps));
        WinWith(20);
        _hunt.ResetHudMTConditions();
        Assert.Equal((before + 12, 0), (Money, _hunt.Data.unseenSteps));
    }

    [Fact]
    public void The_hunt_ends_when_its_time_is_up()
    {
        _hunt.SkipToEnd();
        _game.Step(3);
        Assert.Null(Find<TreasureHuntEventController>());
    }

    static void WinWith(int bananas)
    {
        // The result must be in place before Win, because the hunt reads the bananas when the win
        // is counted.
        RunningGame.System.User.LevelData = LevelWith(bananas);
        Win();
    }

    static LevelData LevelWith(int bananas)
    {
        var level = new LevelData();
        level.SetAdditionalGoalCount(LevelData.AdditionalGoalType.Banana, bananas);
        return level;
    }
}
