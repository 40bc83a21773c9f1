namespace engine.animation;

/// <summary>An animation on a track: playing, waiting or finished.</summary>
public sealed class TrackEntry
{
    const double Rounding = 1e-6;

    readonly AnimationTrack _track;

    /// <summary>Time up to which events have been raised; below 0, so that events at 0 count as new.</summary>
    double _told = -1;
    double _inLoop;
    int _loops;

    internal TrackEntry(AnimationTrack track, AnimationClip clip, bool loops) => (_track, Clip, Loops) = (track, clip, loops);

    public AnimationClip Clip { get; }
    public string Name => Clip.Name;

    /// <summary>Whether it repeats. If this is switched off while it plays, it ends with the current loop.</summary>
    public bool Loops { get; set; }

    /// <summary>Speed of this animation only; 0 freezes it.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>How strongly it overrides the tracks below, from 0 to 1.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Seconds of one loop.</summary>
    public float Length => Clip.Length;

    /// <summary>Seconds played, including all loops. Setting it skips the events in between.</summary>
    public double Time
    {
        get => _loops * Length + _inLoop;
        set
        {
            _loops = Loops && Length > 0 ? (int)(value / Length) : 0;
            _inLoop = Math.Clamp(value - _loops * Length, 0, Length);
            _told = _inLoop;
            IsComplete = false;
            Passed = value;
        }
    }

    /// <summary>Whether it has reached its end and does not loop.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>Raised at the end, and after every loop.</summary>
    public Signal<TrackEntry> Completed { get; } = new();

    /// <summary>Raised for the events written in the animation.</summary>
    public Signal<AnimationEvent> Happened { get; } = new();

    internal float ClipTime => (float)_inLoop;

    /// <summary>Whether it has been played through at least once.</summary>
    internal bool HasEnded => IsComplete || _loops > 0;

    /// <summary>Like <see cref="Time"/>, but continues while the last picture is held.</summary>
    internal double Passed { get; private set; }

    /// <summary>Seconds into the previous animation at which this one starts.</summary>
    internal double HandoverAt { get; set; }

    /// <summary>Seconds over which it blends in from the previous animation.</summary>
    internal float Mix { get; set; }

    /// <summary>The time at which the current loop ends or ended.</summary>
    internal double EndOfRound => IsComplete ? Passed : (_loops + 1) * (double)Length;

    /// <summary>Advances by the given time, but stops if a listener starts another animation.</summary>
    internal void Advance(double seconds)
    {
        Passed += seconds;
        while (seconds > 0 && !IsComplete && _track.Current == this)
        {
            double left = Length - _inLoop;
            bool ends = seconds > left - Rounding;
            _inLoop = ends ? Length : _inLoop + seconds;
            seconds -= left;
            TellEvents();
            if (ends && _track.Current == this) EndRound();
        }
    }

    void TellEvents()
    {
        double from = _told;
        _told = _inLoop;
        for (int i = 0; i < Clip.Events.Count; i++)
        {
            var happening = Clip.Events[i];
            if (happening.Time <= from || happening.Time > _told || _track.Current != this) continue;
            Happened.Invoke(happening);
            _track.Happened.Invoke(happening);
        }
    }

    void EndRound()
    {
        if (Loops && Length > 0)
        {
            _loops++;
            _inLoop = 0;
            _told = -1;
        }
        else IsComplete = true;
        Completed.Invoke(this);
        _track.Completed.Invoke(this);
    }
}
