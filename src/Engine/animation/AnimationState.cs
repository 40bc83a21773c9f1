namespace engine.animation;

/// <summary>Plays the animations of a character on several tracks. Each track overrides those before it.</summary>
public sealed class AnimationState
{
    readonly AnimationSet _set;
    readonly string _owner;
    readonly List<AnimationTrack> _tracks = [];

    /// <param name="set">The available animations.</param>
    /// <param name="owner">The character's name, for messages.</param>
    internal AnimationState(AnimationSet set, string owner) => (_set, _owner) = (set, owner);

    /// <summary>The speed of everything; 0 freezes it.</summary>
    public float TimeScale { get; set; } = 1;

    /// <summary>Seconds over which an animation blends in from the previous one.</summary>
    public float Mix { get; set; }

    /// <summary>Raised whenever an animation of any track ends, and after every loop.</summary>
    public Signal<TrackEntry> Completed { get; } = new();

    /// <summary>Raised for the events written in the animations.</summary>
    public Signal<AnimationEvent> Happened { get; } = new();

    /// <summary>Tracks are created when they are first used.</summary>
    public AnimationTrack this[int track]
    {
        get
        {
            while (_tracks.Count <= track) _tracks.Add(new AnimationTrack(_set) { Completed = Completed, Happened = Happened });
            return _tracks[track];
        }
    }

    /// <summary>
    /// Plays an animation at once. An unknown one is logged and counts as finished in the next frame, so that callers do not wait forever.
    /// </summary>
    public TrackEntry Set(int track, string animation, bool loops, float? mix = null) => this[track].Set(Find(animation), loops, mix ?? Mix);

    /// <inheritdoc cref="AnimationTrack.Add"/>
    public TrackEntry Add(int track, string animation, bool loops, float delay = 0) => this[track].Add(Find(animation), loops, delay, Mix);

    /// <summary>Empties all tracks.</summary>
    public void Clear(float mix = 0)
    {
        foreach (var track in _tracks) track.Clear(mix);
    }

    internal void Advance(float seconds)
    {
        for (int i = 0; i < _tracks.Count; i++) _tracks[i].Advance(seconds * TimeScale);
    }

    internal void Apply(Pose pose)
    {
        pose.Reset();
        foreach (var track in _tracks) track.Apply(pose);
    }

    AnimationClip Find(string name)
    {
        if (_set.Find(name) is { } clip) return clip;
        Log.Warning($"{_owner} has no animation '{name}'");
        return new AnimationClip(name, 0, false, [], []);
    }
}
