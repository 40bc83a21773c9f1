using engine.scene;

namespace engine.animation.elements;

/// <summary>Plays single animations of the elements below its node, one at a time.</summary>
public sealed class ClipPlayer : Component
{
    [Bound] AnimatorData? _clips;
    [Bound] string _clip = "";
    ElementRig? _rig;
    AnimationTrack? _track;

    /// <summary>Plays its own animation whenever the node becomes active.</summary>
    [field: Bound] public bool AutoPlay { get; set; } = true;
    [field: Bound] public float TimeScale { get; set; } = 1;

    /// <summary>Does not heed the game's speed.</summary>
    [field: Bound] public bool Unscaled { get; set; }

    public AnimationSet Clips => _clips?.Animations ?? AnimationSet.Empty;

    /// <summary>What it plays by itself: the one the view names, else the first.</summary>
    public AnimationClip? Clip => _clip == "" ? Clips.Clips is [var first, ..] ? first : null : Clips.Find(_clip);

    /// <summary>What plays, or was played to its end.</summary>
    public TrackEntry? Current => _track?.Current;

    public bool IsPlaying => Current is { IsComplete: false };

    /// <summary>Raised at the end of an animation, and at the end of every round of one that loops.</summary>
    public Signal<TrackEntry> Completed { get; } = new();

    /// <summary>Plays an animation from its beginning, instead of any other: by default the player's own.</summary>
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

    /// <summary>Ends what plays; the elements return to their places.</summary>
    public void Stop()
    {
        if (!IsPlaying) return;
        _track!.Clear();
        _rig!.ReturnToRest();
    }

    /// <summary>Back to the beginning of what plays or was played.</summary>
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
