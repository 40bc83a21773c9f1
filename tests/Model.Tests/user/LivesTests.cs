/*
 * Tests the life pools of AdditionalLivesData: limits, endless time, delayed rewards and refilling
 * by time. The constructor makes both events write to _events, so a test can compare their order
 * as well as their values. The StateTest base configures a maximum of 5 lives and 1,800,000 ms for
 * each life. Tests set a pool's Value directly to start from a known number, which raises no
 * event.
 */
using model.config;
using model.user;
using static model.user.LifeDataType;

namespace tests.user;

public class LivesTests : StateTest
{
    readonly AdditionalLivesData _lives = new();
    readonly List<string> _events = [];

    public LivesTests()
    {
        _lives.Changed += (_, old, now, delta) => _events.Add($"shown {old}-{now} {delta:+0;-0;0}");
        _lives.ValueChanged += (_, old, now, delta) => _events.Add($"stored {old}-{now} {delta:+0;-0;0}");
    }

    [Theory]
    [InlineData(4, 3, 5)]
    [InlineData(4, -7, 0)]
    [InlineData(5, 1, 5)]
    [InlineData(7, 1, 7)] // More than the maximum, from before it was reduced
    [InlineData(7, -1, 6)]
    public void Lives_stay_between_none_and_the_maximum(int lives, int delta, int left)
    {
        _lives.GetLifeData(Default).Value = lives;
        _lives.Add(Default, delta, RewardSource.NONE);
        Assert.Equal(left, _lives.GetLifeData(Default).Value);
        // The reported change is what the pool really gained or lost: 4 plus 3 gives +1, and 4
        // minus 7 gives -4.
        Assert.Equal([$"stored {lives}-{left} {left - lives:+0;-0;0}", $"shown {lives}-{left} {left - lives:+0;-0;0}"], _events);
    }

    [Fact]
    public void A_new_maximum_fills_the_pool()
    {
        _lives.GetLifeData(Default).Value = 5;
        _lives.AddToMaxCount(Default, 2);
        Assert.Equal(7, _lives.GetLifeData(Default).Value);
        // The maximum goes from 7 to 5 and not to 2, as it does not fall below the configured
        // number.
        _lives.AddToMaxCount(Default, -5);
        Assert.Equal((5, 5), (_lives.GetLifeData(Default).Value, _lives.GetMaxLivesCount(Default)));

        _lives.AddToMaxCount(Default, 2);
        _lives.Add(Default, -5, RewardSource.NONE);
        // The pool holds 2 of 7 here, and even a lower maximum fills it up to 5.
        _lives.AddToMaxCount(Default, -2);
        Assert.Equal(5, _lives.GetLifeData(Default).Value);
    }

    [Fact]
    public void Endless_lives_fill_the_pool_and_cost_nothing()
    {
        _lives.GetLifeData(Default).Value = 2;
        // Zero minutes are refused with one logged error, and the pool keeps its 2 lives.
        _lives.AddEndlessTime(Default, 0, RewardSource.NONE);
        Assert.Equal((2, false, 1), (_lives.GetLifeData(Default).Value, _lives.IsEndless(Default), Errors.Count));

        _lives.AddEndlessTime(Default, 30, RewardSource.NONE);
        Assert.Empty(_events);
        _lives.Add(Default, -1, RewardSource.NONE);
        // The value stays at 5, but the reported change still carries the requested -1.
        Assert.Equal(["stored 5-5 -1", "shown 5-5 -1"], _events);

        // The clock now stands exactly on the end, which no longer counts as endless.
        SystemModel.ServerTime += 30 * 60_000;
        Assert.False(_lives.IsEndless(Default));
        _lives.Add(Default, -1, RewardSource.NONE);
        Assert.Equal(4, _lives.GetLifeData(Default).Value);
    }

    [Fact]
    public void Lives_of_a_reward_show_once_when_it_is_released_even_twice()
    {
        _lives.Add(Event, 3, RewardSource.REWARD);
        // Lives from a reward are stored at once, but GetDelayedValue leaves them out until they
        // are released.
        Assert.Equal((3, 0), (_lives.GetLifeData(Event).Value, _lives.GetDelayedValue(Event)));
        Task[] releases = [_lives.ReleaseLives(RewardSource.REWARD, 1), _lives.ReleaseLives(RewardSource.REWARD, 1)];
        Time.Pass(1);
        Assert.All(releases, release => Assert.True(release.IsCompletedSuccessfully));
        Assert.Equal(3, _lives.GetDelayedValue(Event));
        Assert.Equal(["stored 0-3 +3", "shown 0-3 +3", "stored 0-3 +3"], _events);
    }

    [Theory]
    [InlineData(3, 4_000_000, 5, 0)]
    [InlineData(1, 4_000_000, 3, 400_000)] // The time already waited for a life is kept
    [InlineData(1, 1_000_000, 1, 1_000_000)]
    [InlineData(1, -1_000_000, 1, 0)] // The clock was set back: players never wait longer than for one life
    public void Lives_come_back_with_time(int lives, long waited, int then, long stillWaited)
    {
        var pool = _lives.GetLifeData(Default);
        (pool.Value, pool.LastSpentLifeTimer) = (lives, Now - waited);
        _lives.Refill(Default, Now);
        // Waiting 4,000,000 ms covers two lives and leaves 400,000 ms. From 1 life this gives 3,
        // and from 3 lives a full pool, whose timer is 0.
        Assert.Equal((then, then == 5 ? 0 : Now - stillWaited), (pool.Value, pool.LastSpentLifeTimer));
    }

    [Fact]
    public void The_wait_for_a_life_begins_when_the_pool_is_no_longer_full()
    {
        var pool = _lives.GetLifeData(Default);
        pool.Value = 5;
        _lives.Refill(Default, Now);
        Assert.Equal(0, pool.LastSpentLifeTimer);
        _lives.Add(Default, -1, RewardSource.NONE);
        _lives.Refill(Default, Now);
        Assert.Equal((4, Now), (pool.Value, pool.LastSpentLifeTimer));
    }
}
