/*
 * Checks the game clock by advancing it by hand, so no test waits for real time. Start creates and
 * initializes a clock, the tests then mix Advance with changes of scale, pauses and Disable, and
 * compare the game time or the state of a pending Delay.
 */
namespace tests;

public class ClockTests
{
    static GameFieldTimeController Start(float scale = 1)
    {
        var clock = new GameFieldTimeController();
        clock.Init(scale);
        return clock;
    }

    [Fact]
    public void Frames_move_the_clock_at_its_scale_without_a_jump()
    {
        var clock = Start(2);
        clock.Advance(0.5f);
        Assert.Equal(1, clock.Time());
        // A new scale affects later frames, not the time already reached: 0.5 * 2 = 1 stays, and
        // the next frame adds 0.5 * 4 = 2.
        clock.SetTimeScale(4);
        Assert.Equal(1, clock.Time());
        clock.Advance(0.5f);
        // Neither of these two scales is taken over, so 4 remains. SkipTime adds its 5 unscaled: 3
        // + 5 = 8.
        clock.SetTimeScale(0.005f);
        clock.SetTimeScale(1500);
        clock.SkipTime(5);
        Assert.Equal((8, 4), (clock.Time(), clock.TimeScale));
    }

    [Fact]
    public async Task A_wait_lasts_through_a_pause_and_a_change_of_scale()
    {
        var clock = Start();
        var wait = clock.Delay(2);
        clock.Advance(1);
        clock.Pause(true);
        clock.Advance(5);
        clock.SetTimeScale(0.5f);
        clock.Pause(false);
        // The wait has had 1 s before the pause and gets 1.5 * 0.5 = 0.75 now, so 0.25 is missing
        // until the next frame of 0.5.
        clock.Advance(1.5f);
        Assert.False(wait.IsCompleted);
        clock.Advance(0.5f);
        await wait;
        Assert.Equal(2, clock.Time(), 5);
    }

    [Fact]
    public async Task A_stopped_clock_ends_every_wait()
    {
        var clock = Start();
        var wait = clock.Delay(1);
        clock.Pause(true);
        clock.Disable();
        // Stopping twice must be harmless.
        clock.Disable();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => wait);
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => clock.Delay(1));
        clock.Pause(false);
        clock.Advance(1);
        Assert.Equal(0, clock.Time());
    }

    [Fact]
    public async Task Waits_of_more_than_a_minute_are_refused()
    {
        var clock = Start();
        // A negative wait ends at once, 60 is still accepted, and anything above throws at the
        // call.
        await clock.Delay(-3);
        Assert.False(clock.Delay(60).IsCompleted);
        var failure = await Assert.ThrowsAsync<ArgumentOutOfRangeException>(() => clock.Delay(60.01f));
        Assert.StartsWith("Match3 unexpectedly long delay 60.01s", failure.Message);
    }
}
