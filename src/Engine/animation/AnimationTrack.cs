namespace engine.animation;

/// <summary>Plays animations one after another on the same parts. Each blends in from the previous one.</summary>
public sealed class AnimationTrack
{
    readonly List<TrackEntry> _queue = [];
    readonly AnimationSet _set;
    Snapshot _shown, _from;
    float _mix, _mixed;
    double _idle;
    bool _wasShown;

    internal AnimationTrack(AnimationSet set)
    {
        _set = set;
        (_shown, _from) = (new Snapshot(set), new Snapshot(set));
    }

    /// <summary>The current animation. It stays here after its end, while its last picture is still shown. Null on an empty track.</summary>
    public TrackEntry? Current { get; private set; }

    public IReadOnlyList<TrackEntry> Queue => _queue;

    /// <summary>How strongly the track overrides those below it, from 0 to 1.</summary>
    public float Alpha { get; set; } = 1;

    internal Signal<TrackEntry> Completed { get; init; } = new();
    internal Signal<AnimationEvent> Happened { get; init; } = new();

    /// <summary>Plays an animation at once and discards everything that played or waited here.</summary>
    public TrackEntry Set(AnimationClip clip, bool loops, float mix = 0)
    {
        _queue.Clear();
        var entry = new TrackEntry(this, clip, loops) { Mix = mix };
        Begin(entry);
        return entry;
    }

    /// <summary>
    /// Queues an animation behind the last one. A delay above 0 counts from the start of that one; otherwise it counts from its end, or from the end
    /// of its current loop.
    /// </summary>
    public TrackEntry Add(AnimationClip clip, bool loops, float delay = 0, float mix = 0)
    {
        var entry = new TrackEntry(this, clip, loops) { Mix = mix };
        var last = _queue.Count > 0 ? _queue[^1] : Current;
        if (last == null && delay <= 0)
        {
            Begin(entry);
            return entry;
        }
        if (last == null) _idle = 0;
        entry.HandoverAt = delay > 0 || last == null ? delay : last.EndOfRound + delay;
        _queue.Add(entry);
        return entry;
    }

    /// <summary>Empties the track. Its last picture fades out within the given seconds.</summary>
    public void Clear(float mix = 0)
    {
        _queue.Clear();
        BeginMix(mix);
        Current = null;
    }

    /// <summary>Resets the track as if nothing had ever played.</summary>
    internal void Reset()
    {
        Clear();
        _from.Forget();
        _shown.Forget();
    }

    internal void Advance(float seconds)
    {
        _mixed += seconds;
        double left = seconds;
        while (left >= 0)
        {
            var entry = Current;
            double speed = entry?.TimeScale ?? 1, step = left * speed;
            double wait = _queue.Count > 0 ? Math.Max(_queue[0].HandoverAt - (entry?.Passed ?? _idle), 0) : double.PositiveInfinity;
            bool handsOver = wait <= step;
            if (handsOver) step = wait;
            if (entry == null) _idle += step;
            else entry.Advance(step);
            // A listener may have started something else.
            if (!handsOver || Current != entry || _queue.Count == 0) return;
            if (speed > 0) left -= step / speed;
            var next = _queue[0];
            _queue.RemoveAt(0);
            Begin(next);
        }
    }

    internal void Apply(Pose pose)
    {
        if (Current is { } entry) pose.Apply(entry.Clip, entry.ClipTime, entry.Alpha * Alpha);
        bool isMixing = _mixed < _mix;
        if (isMixing) _from.Blend(pose, _mixed / _mix, Current?.Clip);
        _shown.Take(pose, Current?.Clip, isMixing ? _from : null);
        _wasShown = true;
    }

    void Begin(TrackEntry entry)
    {
        BeginMix(entry.Mix);
        Current = entry;
    }

    void BeginMix(float seconds)
    {
        // If the animation changes several times between two frames, all of them blend from what was really shown.
        if (_wasShown) (_from, _shown) = (_shown, _from);
        _wasShown = false;
        _mix = _from.IsEmpty ? 0 : seconds;
        _mixed = 0;
    }
}
