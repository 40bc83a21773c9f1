namespace engine.animation;

/// <summary>An animation that plays, waits for its turn or has played on a track.</summary>
public sealed class TrackEntry
{
    const double Rounding = 1e-6;

    readonly AnimationTrack _track;

    /// <summary>The part of the animation whose events have not been told yet begins after this; at first even 0 is new.</summary>
    double _told = -1;
    double _inLoop;
    int _loops;

    internal TrackEntry(AnimationTrack track, AnimationClip clip, bool loops) => (_track, Clip, Loops) = (track, clip, loops);

    public AnimationClip Clip { get; }
    public string Name => Clip.Name;

    /// <summary>May be switched while it plays; it then ends with the present round.</summary>
    public bool Loops { get; set; }

    /// <summary>Its own speed; 0 holds it still.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>How far it prevails over what lies below it.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Seconds of one round.</summary>
    public float Length => Clip.Length;

    /// <summary>Seconds it has played, all rounds included. Setting it skips the events on the way.</summary>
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

    /// <summary>It does not loop and has reached its end.</summary>
    public bool IsComplete { get; private set; }

    /// <summary>Raised at its end, and when it loops at the end of every round.</summary>
    public Signal<TrackEntry> Completed { get; } = new();

    /// <summary>Raised for the events written in the animation.</summary>
    public Signal<AnimationEvent> Happened { get; } = new();

    internal float ClipTime => (float)_inLoop;

    /// <summary>It was played through at least once.</summary>
    internal bool HasEnded => IsComplete || _loops > 0;

    /// <summary>Like <see cref="Time"/>, but goes on while the last picture is held.</summary>
    internal double Passed { get; private set; }

    /// <summary>It takes over when so much of the time of the one before has passed.</summary>
    internal double HandoverAt { get; set; }

    /// <summary>Seconds over which it emerges from what played before.</summary>
    internal float Mix { get; set; }

    /// <summary>The time at which the present round ends or ended.</summary>
    internal double EndOfRound => IsComplete ? Passed : (_loops + 1) * (double)Length;

    /// <summary>Lets so much of its own time pass; it stops where a listener starts something else.</summary>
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
