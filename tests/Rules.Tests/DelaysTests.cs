/*
 * Checks how forks of a board state block cells for a time, and how the pool recycles forks. The
 * forks made by Fork share one GameFieldDelays, so each sees the delays of the others, measured
 * from its own time. The tests set delays through the forks and read them back through the forks
 * or the shared object.
 */
using static match3.rules.GameFieldDelays.DelayType;

namespace tests;

public class DelaysTests
{
    readonly GameFieldDelays _delays = new();
    readonly GameFieldStatesResultPool _pool = new();

    GameFieldStatesResultData Fork(double time)
    {
        var fork = _pool.GetResultFromPool();
        fork.delays = _delays;
        fork.time = time;
        return fork;
    }

    [Fact]
    public void An_addition_only_prolongs_what_may_be_replaced()
    {
        var fork = Fork(0);
        fork.SetDelay(3, 1, FALL);
        fork.AddDelay(3, 1, REGULAR);
        Assert.Equal(FALL, fork.GetDelay(3).type);
        // Adding 1 to a delay of 1 changes nothing, while 1.2 is longer and replaces both the
        // length and the type.
        fork.AddDelay(3, 1.2f, REGULAR);
        Assert.Equal((true, true, 1.2f, REGULAR), fork.GetDelay(3));

        fork.SetDelay(3, 0.5f, HARD);
        // A HARD delay does not give way to an addition, even a much longer one.
        fork.AddDelay(3, 9, REGULAR);
        Assert.Equal((true, true, 0.5f, HARD), fork.GetDelay(3));
        // The shared maximum keeps the 1.2 although the delay behind it was replaced by a shorter
        // one.
        Assert.Equal(1.2, _delays.MaxDelayUntil, 5);
    }

    [Fact]
    public void Matches_and_swaps_end_only_with_their_fork()
    {
        var (fork, other) = (Fork(0), Fork(0.25));
        fork.SetDelay(0, 0.5f, MATCH);
        fork.SetDelay(1, 1, HARD);
        fork.SetDelay(2, 0.5f, SWAP);
        other.SetDelay(7, 2, FALL);
        // The second value tells whether the delay is the fork's own. The match ends at 0.5 and
        // this fork stands at 0.25, so 0.25 is left.
        Assert.Equal((true, false, 0.25f, MATCH), other.GetDelay(0));
        Assert.Equal((1f, 2f), (fork.MaxDelay(), other.MaxDelay()));

        // At time 1, the HARD delay of cell 1 goes. Cells 0 and 2 ended at 0.5 but stay because of
        // their types, and cell 7 lasts until 2.25.
        _delays.ClearExpiredDelays(1);
        Assert.Equal([0, 2, 7], _delays.AllDelays().Select(delay => delay.index));
        Assert.True(_delays.DelayedHard(0) && !_delays.DelayedHard(7) && !_delays.Delayed(1));

        fork.ClearDelays();
        Assert.False(fork.HasAnyDelay());
        Assert.Equal(0, fork.MaxDelay());
        Assert.True(other.HasDelayType(FALL));
    }

    [Fact]
    public void A_fork_comes_back_from_the_pool_as_new()
    {
        var fork = Fork(3);
        fork.startIndex = fork.endIndex = 5;
        fork.matchResult.Add(4);
        fork.delayedAttacks.Add((1, 0));
        Assert.True(fork.HasDelayedAttackAt(1));

        Assert.True(_pool.ReturnResultToPool(fork));
        // A second return is refused, so one fork cannot be handed out twice.
        Assert.False(_pool.ReturnResultToPool(fork));
        Assert.Same(fork, _pool.GetResultFromPool());
        Assert.True(fork is { id: 2, startIndex: -1, endIndex: -1, time: 0, delays: null });
        Assert.False(fork.matchResult.Contains(4) || fork.HasDelayedAttackAt(1));
    }
}
