/*
 * Checks how background work, delays, signals and unawaited failures reach the game through
 * TaskFacade, AsyncHelper and AsyncTaskExtensions. The first two tests drive a RunningGame step by
 * step, so time passes with the frames they ask for. The others need no game and control tasks, a
 * signal or callbacks directly.
 */
using core;
using engine;

namespace tests.core;

/// <summary>Real time and work outside the main thread.</summary>
public sealed class TaskFacadeTests
{
    [Fact]
    public void In_staged_play_real_time_passes_with_the_frames_and_results_are_there_at_once()
    {
        using var game = new RunningGame().Start();
        var delay = TaskFacade.Delay(TimeSpan.FromSeconds(2));
        // With a delay that followed game time, sixty steps at this scale would already be enough.
        // It ends only by step 121, so the scale does not shorten it.
        game.Engine.Clock.Scale = 10;
        game.Step(60);
        Assert.False(delay.IsCompleted);
        game.Step(61);
        Assert.True(delay.IsCompleted);
        // The task is complete when Run returns it, yet the work inside must still see that it is
        // off the main thread.
        Assert.True(TaskFacade.Run(static () => Engine.IsMainThread) is { IsCompleted: true } work && !work.GetAwaiter().GetResult());
        Assert.True(TaskFacade.Run<int>(static () => int.Parse("none")).IsFaulted);
    }

    [Fact]
    public void The_players_last_activity_is_updated_while_the_window_is_minimised()
    {
        using var game = new RunningGame().Start();
        game.Step();
        RunningGame.System.User.statisticData.lastActivityTime = 0;
        game.Engine.StepPaused(14);
        // Fourteen paused steps leave the zero untouched and two more replace it, so the update
        // comes at intervals, not at each step.
        Assert.Equal(0, RunningGame.System.User.statisticData.lastActivityTime);
        game.Engine.StepPaused(2);
        Assert.NotEqual(0, RunningGame.System.User.statisticData.lastActivityTime);
    }

    [Fact]
    public async Task A_closing_game_only_cancels_work_that_it_no_longer_needs()
    {
        var (download, save) = (new TaskFacadeCompletionSource(), new TaskFacadeCompletionSource());
        // The download receives a cancellation token through AsyncHelper and ends with Destroy.
        // The save gets none and can still finish afterwards.
        var (downloading, saving) = (AsyncHelper.Run(download.Task.WaitAsync), TaskFacade.Run(() => save.Task));
        AsyncHelper.Destroy();
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => downloading);
        save.TrySetResult();
        await saving;
        // A delay given a cancelled token would throw, so this proves that Run hands out a fresh
        // token after Destroy.
        await AsyncHelper.Run(static closing => Task.Delay(0, closing));
    }

    [Fact]
    public async Task A_signal_is_awaited_once_whether_it_came_before_or_comes_later()
    {
        using var signal = new AutoResetEvent(initialState: true);
        await signal.AsTask();
        // The first await used up the initial signal, so this one must wait for Set.
        var next = signal.AsTask();
        Assert.False(next.IsCompleted);
        signal.Set();
        await next;
    }

    [Fact]
    public void A_failure_of_a_task_that_no_one_awaits_goes_to_its_handler_before_the_end()
    {
        var steps = new List<string>();
        AsyncTaskExtensions.Try(static () => throw new IOException("lost"), failure => steps.Add(failure.Message), () => steps.Add("end"));
        AsyncTaskExtensions.Try(static () => Task.CompletedTask, static _ => Assert.Fail("It has not failed"), () => steps.Add("end"));
        Assert.Equal(["lost", "end", "end"], steps);
    }
}
