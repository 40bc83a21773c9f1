namespace engine.animation;

/// <summary>Plays one animation after the other on the same parts, each emerging smoothly from the one before.</summary>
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

    /// <summary>What plays, or has played to its end and still shows; null on an empty track.</summary>
    public TrackEntry? Current { get; private set; }

    /// <summary>What waits for its turn.</summary>
    public IReadOnlyList<TrackEntry> Queue => _queue;

    /// <summary>How far the track prevails over those below it.</summary>
    public float Alpha { get; set; } = 1;

    internal Signal<TrackEntry> Completed { get; init; } = new();
    internal Signal<AnimationEvent> Happened { get; init; } = new();

    /// <summary>Plays an animation at once, instead of all that played or waited here.</summary>
    public TrackEntry Set(AnimationClip clip, bool loops, float mix = 0)
    {
        _queue.Clear();
        var entry = new TrackEntry(this, clip, loops) { Mix = mix };
        Begin(entry);
        return entry;
    }

    /// <summary>
    /// Plays an animation after the last one. A delay above 0 counts from the start of that one; else it counts from its
    /// end, which for a looping one is the end of its round.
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

    /// <summary>Empties the track; what it showed fades into what lies below within the given seconds.</summary>
    public void Clear(float mix = 0)
    {
        _queue.Clear();
        BeginMix(mix);
        Current = null;
    }

    /// <summary>Leaves the track as if nothing had ever played.</summary>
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
        // Of several changes between two pictures, all emerge from the first of these.
        if (_wasShown) (_from, _shown) = (_shown, _from);
        _wasShown = false;
        _mix = _from.IsEmpty ? 0 : seconds;
        _mixed = 0;
    }
}
