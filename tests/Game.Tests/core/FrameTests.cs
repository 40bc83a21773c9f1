/*
 * Checks when the dispatcher and CoroutineHelper call the work given to them, and that a failing
 * call does not stop the others. Callbacks append their names to _calls, and the tests compare
 * that list after stepping single frames. Post supplies work from another thread and returns only
 * when all of it is queued, which makes the order predictable.
 */
using System.Collections;
using core;

namespace tests.core;

/// <summary>The order of calls within a frame.</summary>
public sealed class FrameTests : IDisposable
{
    readonly RunningGame _game = new RunningGame().Begin();
    readonly List<string> _calls = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Work_from_other_threads_runs_in_order_in_the_next_frame()
    {
        Post(() => MainThreadDispatcher.ExecuteCoroutine(Call("routine")),
            () => MainThreadDispatcher.ExecuteInUpdate(() => throw new InvalidOperationException("first fails")),
            () => MainThreadDispatcher.ExecuteInUpdate(() => _calls.Add("second")),
            () => MainThreadDispatcher.ExecuteInUpdate(() => _calls.Add("late"), 0.05f));
        // On the main thread, work without a delay runs inside the call itself, ahead of
        // everything posted earlier.
        MainThreadDispatcher.ExecuteInUpdate(() => _calls.Add("at once"));
        Assert.Equal(["at once"], _calls);
        _game.Step();
        // The routine was posted first but runs after the queued actions of the frame. The
        // exception between them is logged and "second" still runs.
        Assert.Equal(["at once", "second", "routine"], _calls);
        Assert.Contains("first fails", _game.LogText);
        _game.Step(4);
        Assert.Equal("late", _calls[^1]);
    }

    [Fact]
    public void A_finished_level_posts_nothing_more_and_the_world_continues()
    {
        var level = MainThreadDispatcher.Open();
        // Due in the same frame in which the level is closed; the closing must win.
        level.ExecuteInUpdate(() => _calls.Add("due in the frame of the end"), 0.001f);
        level.ExecuteInUpdate(() => _calls.Add("begun"), 0.05f);
        MainThreadDispatcher.ExecuteInUpdate(() => _calls.Add("world"), 0.05f);
        // Close runs from the queue, so the action posted right behind it is already dropped.
        Post(() => level.ExecuteInUpdate(level.Close), () => level.ExecuteInUpdate(() => _calls.Add("posted")));
        _game.Step();
        // A closed level also ignores calls from the main thread, which would otherwise run at
        // once.
        level.ExecuteInUpdate(() => _calls.Add("too late"));
        var next = MainThreadDispatcher.Open();
        Post(() => level.ExecuteCoroutine(Call("far too late")), () => next.ExecuteInUpdate(() => _calls.Add("next level")));
        _game.Step(10);
        // Work of the next level comes in the following frame, before the world's delay of 0.05
        // seconds has passed.
        Assert.Equal(["next level", "world"], _calls);
    }

    [Fact]
    public void Registered_objects_are_called_once_per_frame_even_if_others_fail()
    {
        var third = new Updatable(() => _calls.Add("third"));
        var second = new Updatable(() => _calls.Add("second"));
        // Declared before it is assigned because the callback refers to its own object.
        Updatable? once = null;
        once = new Updatable(() =>
        {
            _calls.Add("once");
            CoroutineHelper.Instance.RemoveFromGlobalUpdate(once!);
            CoroutineHelper.Instance.AddToGlobalUpdate(third);
        });
        CoroutineHelper.Instance.AddToGlobalUpdate(new Updatable(() => throw new InvalidOperationException("fails every frame")));
        CoroutineHelper.Instance.AddToGlobalUpdate(once);
        CoroutineHelper.Instance.AddToGlobalUpdate(second);
        // Adding an object twice must not make it run twice.
        CoroutineHelper.Instance.AddToGlobalUpdate(second);
        _game.Step();
        // An object added during the frame still gets its call in that frame, and the removal of
        // "once" must not make the loop skip "second".
        Assert.Equal(["once", "second", "third"], _calls);
        _game.Step();
        Assert.Equal(["once", "second", "third", "second", "third"], _calls);
    }

    /// <summary>
    /// The body of an iterator runs only when it is first advanced, so a name is recorded when the
    /// routine starts and not when it is passed on.
    /// </summary>
    IEnumerator Call(string name)
    {
        _calls.Add(name);
        yield break;
    }

    /// <summary>Posts from another thread, one by one.</summary>
    static void Post(params Action[] posts)
    {
        var worker = new Thread(() => Array.ForEach(posts, static post => post()));
        worker.Start();
        worker.Join();
    }

    sealed class Updatable(Action update) : IGlobalUpdatable
    {
        public void GlobalUpdate() => update();
    }
}
