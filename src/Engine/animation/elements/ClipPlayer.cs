using engine.scene;

namespace engine.animation.elements;

/// <summary>Plays single animations of the elements below its node, one at a time.</summary>
public sealed class ClipPlayer : Component
{
    [Bound] AnimatorData? _clips;
    [Bound] string _clip = "";
    ElementRig? _rig;
    AnimationTrack? _track;

    /// <summary>Whether it plays its own animation whenever the node becomes active.</summary>
    [field: Bound] public bool AutoPlay { get; set; } = true;
    [field: Bound] public float TimeScale { get; set; } = 1;

    /// <summary>Whether it ignores the speed of the game.</summary>
    [field: Bound] public bool Unscaled { get; set; }

    public AnimationSet Clips => _clips?.Animations ?? AnimationSet.Empty;

    /// <summary>The default animation: the one that the view names, otherwise the first.</summary>
    public AnimationClip? Clip => _clip == "" ? Clips.Clips is [var first, ..] ? first : null : Clips.Find(_clip);

    /// <summary>The animation that plays or has just ended.</summary>
    public TrackEntry? Current => _track?.Current;

    public bool IsPlaying => Current is { IsComplete: false };

    /// <summary>Raised at the end of an animation, and after every loop.</summary>
    public Signal<TrackEntry> Completed { get; } = new();

    /// <summary>Plays an animation from the start, replacing any other. Without a name it plays the default one.</summary>
    public TrackEntry? Play(string name = "")
    {
        if ((name == "" ? Clip : Clips.Find(name)) is not { } clip)
        {
            Log.Warning($"{Node.Path} has no animation '{(name == "" ? _clip : name)}'");
            return null;
        }
        if (!IsActive) return null;
        var entry = _track!.Set(clip, clip.Loops);
        Show();
        return entry;
    }

    /// <summary>Stops playing and returns the elements to their positions at rest.</summary>
    public void Stop()
    {
        if (!IsPlaying) return;
        _track!.Clear();
        _rig!.ReturnToRest();
    }

    /// <summary>Returns to the start of the current animation.</summary>
    public void Rewind()
    {
        if (Current is not { } entry) return;
        entry.Time = 0;
        Show();
    }

    protected internal override void OnEnable()
    {
        if (_clips == null) return;
        if (_track == null)
        {
            _rig = new ElementRig(_clips, Node);
            _track = new AnimationTrack(_clips.Animations) { Completed = Completed };
            _track.Happened.Add(happening => EventCalls.Call(Node, happening));
        }
        _rig!.TakeRest();
        if (AutoPlay) Play();
    }

    protected internal override void OnDisable()
    {
        _track?.Reset();
        _rig?.ReturnToRest();
    }

    protected internal override void OnLateUpdate()
    {
        if (!IsPlaying) return;
        var clock = Engine.Current.Clock;
        _track!.Advance((Unscaled ? clock.UnscaledDelta : clock.Delta) * TimeScale);
        Show();
    }

    void Show()
    {
        if (Current == null) return;
        _rig!.Pose.Reset();
        _track!.Apply(_rig.Pose);
        _rig.Write();
    }
}
