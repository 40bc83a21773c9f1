/*
 * Tests tweens and sequences by stepping an engine by hand and looking at a value, a node or a log
 * of callbacks. Lead makes a linear tween of _value, so the value expected at a given moment can
 * be calculated, and Pass lets time go by in frames of 0.05 seconds. Tolerances allow for about
 * one frame, while ends are mostly compared exactly. Nothing moves until the engine steps, apart
 * from calls such as Complete and Rewind, which act at once.
 */
using System.Numerics;
using engine;
using engine.scene;
using engine.tweens;

namespace tests.tweens;

public sealed class TweenTests : IDisposable
{
    readonly Engine _engine = new();
    readonly List<string> _log = [];
    float _value;

    public void Dispose() => _engine.Dispose();

    ValueTween<float> Lead(float end, float duration) =>
        To.Value(() => _value, v => _value = v, end, duration).WithEase(Ease.Linear);

    /// <summary>
    /// Rounding keeps the number of frames whole where the product is slightly off, so 0.9 seconds
    /// are 18 frames.
    /// </summary>
    void Pass(double seconds)
    {
        for (int i = 0; i < Math.Round(seconds * 20); i++) _engine.Step(0.05f);
    }

    [Fact]
    public void Starts_from_the_value_found_when_the_delay_is_over()
    {
        Lead(10, 1).After(1);
        _value = 3;
        Pass(0.9);
        _value = 4;
        Pass(0.6);
        // The tween begins at 1 second from 4, not from the 3 found earlier. Half a second later
        // it is midway to 10, at 7.
        Assert.Equal(7, _value, 0.5f);
        Pass(1);
        Assert.Equal(10, _value);
        Assert.Equal(0, _engine.Tweens.Count);
    }

    [Fact]
    public void An_empty_sequence_completes_on_a_later_frame_and_never_within_the_call()
    {
        var done = false;
        var sequence = new Sequence().OnComplete(() => done = true);
        Assert.Equal(0, sequence.Duration);
        // The callback can still be attached after the constructor, because completion waits for a
        // frame.
        Assert.False(done);
        Pass(0.1);
        Assert.True(done);
        Assert.True(sequence.Done.IsCompleted);
    }

    [Theory]
    [InlineData(0.05f)]
    [InlineData(0.1f)]
    public void A_sequence_runs_everything_in_order_of_time(float frame)
    {
        // Calls do not extend the sequence: 1 + 0.5 + 0.5 = 2. A time below 0 counts as 0, where
        // calls run in the order they were added and before the tween begins. The second tween
        // starts from 10, so the first must end before it.
        var sequence = new Sequence()
            .Append(Lead(10, 1).OnStart(() => _log.Add("a starts")).OnComplete(() => _log.Add($"a ends {_value}")))
            .Append(Lead(0, 0.5f).OnStart(() => _log.Add($"b starts {_value}")))
            .InsertCall(0.5, () => _log.Add("half"))
            .InsertCall(0, () => _log.Add("zero"))
            .InsertCall(-1, () => _log.Add("early"))
            .AppendInterval(0.5)
            .AppendCall(() => _log.Add("last"));
        Assert.Equal(2, sequence.Duration);
        // At the shorter frame these are 2.25 seconds, just past the end.
        for (int i = 0; i < 45; i++) _engine.Step(frame);
        Assert.Equal(["zero", "early", "a starts", "half", "a ends 10", "b starts 10", "last"], _log);
        Assert.Equal(0, _value);
    }

    [Fact]
    public void Completing_runs_the_remaining_callbacks_in_order_and_killing_runs_none()
    {
        Sequence Build()
        {
            // Declared first, since a callback below reads the variable that is only then being
            // assigned.
            Sequence sequence = null!;
            sequence = new Sequence()
                .Append(Lead(10, 1).OnComplete(() => _log.Add("tween")))
                .InsertCall(0.2, () => _log.Add("passed"))
                .InsertCall(0.8, () => _log.Add($"left {sequence.IsComplete}"))
                .OnComplete(() => _log.Add("complete")).OnKill(() => _log.Add("killed"));
            return sequence;
        }

        var first = Build();
        Pass(0.5);
        first.Complete();
        // The call at 0.2 had already run and is not repeated. During the remaining ones the
        // sequence counts as complete.
        Assert.Equal(["passed", "left True", "tween", "complete", "killed"], _log);
        Assert.Equal(10, _value);

        _log.Clear();
        _value = 0;
        var second = Build();
        Pass(0.5);
        var done = second.Done;
        second.Kill();
        Pass(1);
        Assert.Equal(["passed", "killed"], _log);
        // Done also finishes on a kill, so code that awaits it goes on.
        Assert.True(done.IsCompleted);
        Assert.Equal(5, _value, 0.6f);
    }

    [Fact]
    public void Loops_restart_or_swing_back_and_repeat_their_callbacks()
    {
        new Sequence().Append(Lead(10, 0.5f)).InsertCall(0.25, () => _log.Add("tick")).Looped(3);
        Pass(0.75);
        // The second of three rounds is half over at 0.75 seconds. One frame moves the value by 1,
        // hence the tolerance.
        Assert.Equal(5, _value, 1.1f);
        Pass(1);
        Assert.Equal(["tick", "tick", "tick"], _log);

        _value = 0;
        var swing = Lead(10, 0.5f).Looped(yoYo: true);
        Pass(0.75);
        // Half of the way back, which began at 0.5 seconds.
        Assert.Equal(5, _value, 1.1f);
        Pass(0.25);
        Assert.Equal(0, _value, 1.1f);
        // Without a count the loop has no end and must be killed.
        Assert.True(double.IsInfinity(swing.Duration));
        swing.Kill();
    }

    [Fact]
    public void The_time_scale_can_be_changed_by_a_tween_inside_the_sequence()
    {
        var sequence = new Sequence();
        // At normal speed, 0.8 seconds would bring the value only to 4. With the speed raised to 4
        // within the first 0.1, the other 1.9 take about 0.5 seconds.
        sequence.Append(Lead(10, 2)).Insert(0, To.Value(() => sequence.TimeScale, v => sequence.TimeScale = v, 4, 0.1f));
        Pass(0.8);
        Assert.Equal(10, _value);
    }

    [Fact]
    public void A_kept_tween_plays_backwards_rewinds_and_restarts()
    {
        var tween = Lead(10, 0.5f).Kept().OnComplete(() => _log.Add("end"));
        Pass(1);
        tween.PlayBackwards();
        Pass(0.25);
        Assert.Equal(5, _value, 1.1f);
        Pass(1);
        Assert.Equal(0, _value);
        tween.Restart();
        Pass(1);
        Assert.Equal(10, _value);
        tween.Rewind();
        Assert.Equal(0, _value);
        // Only the two forward runs report their end; playing back to the start does not.
        Assert.Equal(["end", "end"], _log);
        Assert.True(tween.IsActive);
    }

    [Fact]
    public void A_tween_that_starts_again_waits_again()
    {
        var tween = Lead(10, 0.5f).After(1).Kept();
        Pass(2);
        tween.Restart();
        Pass(0.9);
        // Restart has put the value back to 0, and 0.9 seconds are still within the delay of 1.
        Assert.Equal(0, _value);
        tween.Restart(withDelay: false);
        Pass(0.6);
        Assert.Equal(10, _value);
    }

    [Fact]
    public void A_destroyed_target_ends_its_tween_silently()
    {
        var node = new Node("coin", _engine.Root);
        var tween = node.TweenAnchored(new Vector2(100, 0), 1).OnComplete(() => _log.Add("end")).OnKill(() => _log.Add("kill"));
        Pass(0.5);
        // Neither callback may run, as they could touch the destroyed node, yet Done must still
        // finish.
        node.Destroy();
        Pass(1);
        Assert.False(tween.IsActive);
        Assert.True(tween.Done.IsCompleted);
        Assert.Empty(_log);
    }

    [Fact]
    public void Tweens_are_found_by_target_and_by_id()
    {
        var node = new Node("coin", _engine.Root);
        node.TweenScale(2, 1);
        node.TweenAngle(720, 1).WithId("spin");
        Pass(0.1);
        _engine.Tweens.Kill("spin", complete: true);
        // Completing by id jumps to the full 720 degrees, which are not reduced to one turn, and
        // leaves the tween of the scale running.
        Assert.Equal(720, node.Angle);
        Assert.True(_engine.Tweens.IsPlaying(node));
        _engine.Tweens.Kill(node);
        Assert.False(_engine.Tweens.IsPlaying(node));
        Assert.True(node.Scale.X < 2);
    }

    [Fact]
    public void Punches_and_shakes_end_where_they_began_and_paths_at_their_last_point()
    {
        var node = new Node("coin", _engine.Root) { Scale = new Vector2(0.8f) };
        node.PunchScale(new Vector2(0.3f), 0.4f);
        node.ShakePosition(new Vector2(20), 0.4f);
        Pass(0.2);
        Assert.NotEqual(new Vector2(0.8f), node.Scale);
        Pass(1);
        // The node began at 0.8, so a punch that fell back to 1 would fail here.
        Assert.Equal(new Vector2(0.8f), node.Scale);
        Assert.Equal(Vector2.Zero, node.AnchoredPosition);

        // The second argument is the end and the last two pull the curve: midway along it, y is 2
        // * 0.375 * 80 = 60.
        node.Follow(start => TweenPath.Bezier(start, new(100, 0), new(0, 80), new(100, 80)), 0.5f);
        Pass(0.25);
        Assert.True(node.AnchoredPosition.Y > 30);
        Pass(1);
        Assert.Equal(new Vector2(100, 0), node.AnchoredPosition);
    }

    [Fact]
    public void Every_ease_begins_at_0_and_ends_at_1()
    {
        // Going through the enum takes in an ease added later without a change here.
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, Easing.Apply(ease, 0), 1e-5f);
            Assert.Equal(1, Easing.Apply(ease, 1), 1e-5f);
            if (ease.ToString().StartsWith("InOut")) Assert.Equal(0.5f, Easing.Apply(ease, 0.5f), 1e-2f);
        }
    }
}
