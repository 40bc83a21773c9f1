/*
 * Checks the two ways to spread work over frames: routines, which are enumerators run by a
 * component, and async tasks that await Wait. Both log to a shared Diary, and Step runs one frame
 * and returns what was logged in it, so the tests pin down the exact frame in which something
 * resumes. The main difference between them is ownership: a routine ends with its Host or when the
 * node is deactivated, while a task goes on.
 */
using System.Collections;
using engine;
using engine.scene;
using engine.tasks;

namespace tests.scene;

public sealed class TaskTests : IDisposable
{
    readonly Engine _engine = new();
    readonly Diary _log = new();
    readonly Host _host;

    public TaskTests() => _host = new Node("host", _engine.Root).Add<Host>();

    public void Dispose() => _engine.Dispose();

    string Step(float seconds = 1 / 60f)
    {
        _engine.Step(seconds);
        return _log.Take();
    }

    [Fact]
    public void Routines_and_tasks_run_at_once_up_to_their_first_wait_and_a_wait_of_zero_ends_on_the_next_frame()
    {
        _host.Run(Routine());
        var task = Task();
        // No step has run yet, so both bodies ran inside the calls that started them.
        Assert.Equal("routine 1, task 1", _log.Take());
        Assert.Equal("routine 2, task 2", Step());
        Assert.False(task.IsCompleted);
        Assert.Equal("routine 3, task 3", Step());
        Assert.True(task.IsCompleted);

        IEnumerator Routine()
        {
            _log.Add("routine 1");
            // Even a pause of zero gives up the rest of the frame, just as yielding null does.
            yield return new Pause(0);
            _log.Add("routine 2");
            yield return null;
            _log.Add("routine 3");
        }

        async Task Task()
        {
            _log.Add("task 1");
            await Wait.Seconds(0);
            _log.Add("task 2");
            await Wait.NextFrame();
            _log.Add("task 3");
        }
    }

    [Fact]
    public void Waits_begun_in_an_update_or_after_a_wait_end_on_the_next_frame()
    {
        _host.Update = () =>
        {
            // Cleared first, so that later updates do not start the pair again.
            _host.Update = null;
            _host.Run(Twice());
            TwiceAsTask().Forget();
        };
        // The waits begin during this step and must not end within it, hence the empty text.
        Assert.Equal("", Step());
        Assert.Equal("routine, task", Step());
        Assert.Equal("routine again, task again", Step());

        IEnumerator Twice()
        {
            yield return null;
            _log.Add("routine");
            yield return null;
            _log.Add("routine again");
        }

        async Task TwiceAsTask()
        {
            await Wait.NextFrame();
            _log.Add("task");
            await Wait.NextFrame();
            _log.Add("task again");
        }
    }

    [Fact]
    public void A_routine_ends_with_its_component_or_when_its_node_is_deactivated_but_a_task_continues()
    {
        var nested = new Node("nested", _host.Node).Add<Host>();
        _host.Run(Loop("host"));
        nested.Run(Loop("nested"));
        var other = nested.Run(Loop("other"));
        Task().Forget();
        Assert.Equal("host, nested, other, task", Step());
        other.Stop();
        Assert.Equal("host, nested, task", Step());
        nested.Enabled = false;
        Assert.Equal("host, task", Step());
        // Off and on again between two frames is enough to end the routine; it is not taken up
        // again on activation.
        _host.Node.ActiveSelf = false;
        _host.Node.ActiveSelf = true;
        Assert.Equal("task", Step());
        _host.Run(Loop("host"));
        _host.Node.Destroy();
        // The frame in which the node ends is not checked, just the one after it.
        Step();
        Assert.Equal("task", Step());
        // A destroyed component accepts the call but returns a routine that is already done.
        Assert.True(_host.Run(Loop("late")).IsDone);

        IEnumerator Loop(string name)
        {
            while (true)
            {
                yield return null;
                _log.Add(name);
            }
        }

        async Task Task()
        {
            while (true)
            {
                await Wait.NextFrame();
                _log.Add("task");
            }
        }
    }

    [Fact]
    public void A_routine_waits_for_others_and_stopping_it_runs_the_ends_of_all_its_parts()
    {
        var inner = _host.Run(Rest(0.05f));
        var outer = _host.Run(Outer());
        Assert.Equal("", Step(0.04f));
        // After 0.04 and 0.04 the pause of 0.05 is over, and the outer routine goes on in the same
        // frame as the inner one ends.
        Assert.Equal("inner over", Step(0.04f));
        Assert.Equal("", Step());
        outer.Stop();
        // Stop runs the finally blocks at once, from the innermost outwards, although the nested
        // pause of 10 seconds is far from over.
        Assert.Equal("nested end, outer end", _log.Take());
        Assert.True(outer.IsDone);

        IEnumerator Outer()
        {
            try
            {
                yield return inner;
                _log.Add("inner over");
                yield return Nested();
            }
            finally
            {
                _log.Add("outer end");
            }
        }

        IEnumerator Nested()
        {
            try
            {
                yield return new Pause(10);
            }
            finally
            {
                _log.Add("nested end");
            }
        }

        static IEnumerator Rest(float seconds)
        {
            yield return new Pause(seconds);
        }
    }

    [Fact]
    public void Waits_use_scaled_time_by_default_and_pause_with_the_game()
    {
        _engine.Clock.Scale = 2;
        Note(Wait.Seconds(0.1), "scaled").Forget();
        Note(Wait.UnscaledSeconds(0.1), "unscaled").Forget();
        // At double speed 0.04 counts as 0.08 of scaled time, just short of 0.1.
        Assert.Equal("", Step(0.04f));
        // Ten seconds pass while paused, and neither wait advances, not even the unscaled one.
        for (int i = 0; i < 100; i++) _engine.StepPaused(0.1f);
        // Scaled time is now 0.16 and past 0.1, while unscaled time is 0.08 and needs one more
        // step to reach 0.12.
        Assert.Equal("scaled", Step(0.04f));
        Assert.Equal("unscaled", Step(0.04f));
    }

    [Fact]
    public void Awaits_on_the_main_thread_resume_there_and_several_can_await_one_task()
    {
        var thread = Thread.CurrentThread;
        var work = new TaskCompletionSource();
        Note(work.Task, "first").Forget();
        Note(work.Task, "second").Forget();
        var worker = new Thread(work.SetResult);
        worker.Start();
        // The result is certainly set after the join, so the empty diary shows that the awaiting
        // code did not run on the worker but waits for a step.
        worker.Join();
        Assert.Equal("", _log.Take());
        // Sorted, because the test does not care which of the two resumes first.
        Assert.Equal(["first", "second"], Step().Split(", ").Order());

        var onWorker = Task.Run(static () => { });
        var resumed = Check();
        onWorker.Wait();
        // Gives the continuation up to 1000 frames to come back to the main thread, so that a
        // failure ends the test instead of hanging it.
        for (int i = 0; i < 1000 && !resumed.IsCompleted; i++) _engine.Step();
        Assert.True(resumed.IsCompletedSuccessfully);

        async Task Check()
        {
            await onWorker;
            // A failure here is stored in the returned task, and shows up as resumed not having
            // completed successfully.
            Assert.Same(thread, Thread.CurrentThread);
        }
    }

    [Fact]
    public void A_cancelled_wait_ends_as_cancelled()
    {
        using var source = new CancellationTokenSource();
        // The condition cannot come true, so cancelling is the one way for this wait to end.
        var wait = Wait.Until(static () => false, source.Token);
        Step();
        source.Cancel();
        Step();
        Assert.True(wait.IsCanceled);
    }

    async Task Note(Task task, string text)
    {
        // If the awaited task fails or is cancelled, this throws and the text is not logged.
        await task;
        _log.Add(text);
    }

    sealed class Host : Component
    {
        public Action? Update;
        protected override void OnUpdate() => Update?.Invoke();
    }
}
