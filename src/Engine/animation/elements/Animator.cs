using engine.scene;

namespace engine.animation.elements;

/// <summary>
/// Plays the animations of the elements below its node as a state machine: code sets parameters, and transitions lead from state to state. Each
/// activation restarts it with the initial parameters.
/// </summary>
public sealed class Animator : Component
{
    /// <summary>States without a duration may follow each other within one frame. This limit stops endless circles.</summary>
    const int MostTransitions = 8;

    [Bound] AnimatorData? _clips;
    ElementRig? _rig;
    AnimationTrack[] _tracks = [];
    int[] _values = [];

    [field: Bound] public float TimeScale { get; set; } = 1;

    /// <summary>Whether it ignores the speed of the game.</summary>
    [field: Bound] public bool Unscaled { get; set; }

    public AnimationSet Clips => _clips?.Animations ?? AnimationSet.Empty;

    public void SetBool(string parameter, bool value) => Set(parameter, ParameterKind.Bool, value ? 1 : 0);
    public void SetInt(string parameter, int value) => Set(parameter, ParameterKind.Int, value);

    /// <summary>Stays set until a transition uses it.</summary>
    public void SetTrigger(string parameter) => Set(parameter, ParameterKind.Trigger, 1);

    public void ResetTriggers()
    {
        for (int i = 0; i < _values.Length; i++)
            if (_clips!.Parameters[i].Kind == ParameterKind.Trigger) _values[i] = 0;
    }

    public int GetInt(string parameter) => Find(parameter) is var index and >= 0 && _values.Length > 0 ? _values[index] : 0;
    public bool GetBool(string parameter) => GetInt(parameter) != 0;

    /// <summary>The current state of a layer; empty while the animator is inactive.</summary>
    public string GetState(int layer = 0) => layer < _tracks.Length ? _tracks[layer].Current?.Name ?? "" : "";

    /// <summary>Enters a state at once, from its beginning.</summary>
    public void Play(string state, int layer = 0)
    {
        if (Clips.Find(state) is not { } clip) Log.Warning($"{Node.Path} has no state '{state}'");
        else if (layer < _tracks.Length) _tracks[layer].Set(clip, clip.Loops);
    }

    /// <summary>How strongly a layer overrides those before it, from 0 to 1.</summary>
    public void SetLayerWeight(int layer, float weight)
    {
        if (layer < _tracks.Length) _tracks[layer].Alpha = weight;
    }

    protected internal override void OnCreate()
    {
        if (_clips == null) return;
        _rig = new ElementRig(_clips, Node);
        _values = new int[_clips.Parameters.Length];
        _tracks = _clips.Layers.Select(_ => new AnimationTrack(_clips.Animations)).ToArray();
        foreach (var track in _tracks) track.Happened.Add(happening => EventCalls.Call(Node, happening));
    }

    protected internal override void OnEnable()
    {
        if (_rig == null) return;
        _rig.TakeRest();
        for (int i = 0; i < _values.Length; i++) _values[i] = _clips!.Parameters[i].Default;
        for (int i = 0; i < _tracks.Length; i++)
        {
            SetLayerWeight(i, _clips!.Layers[i].Weight);
            Play(_clips.Layers[i].Start, i);
        }
        Show();
    }

    protected internal override void OnDisable()
    {
        foreach (var track in _tracks) track.Reset();
        _rig?.ReturnToRest();
    }

    protected internal override void OnLateUpdate()
    {
        if (_rig == null) return;
        var clock = Engine.Current.Clock;
        float seconds = (Unscaled ? clock.UnscaledDelta : clock.Delta) * TimeScale;
        for (int i = 0; i < _tracks.Length; i++)
        {
            _tracks[i].Advance(seconds);
            for (int count = 0; count < MostTransitions && IsActive && FollowTransition(i); count++) { }
        }
        if (IsActive) Show();
    }

    void Show()
    {
        _rig!.Pose.Reset();
        foreach (var track in _tracks) track.Apply(_rig.Pose);
        _rig.Write();
    }

    bool FollowTransition(int layer)
    {
        var entry = _tracks[layer].Current;
        foreach (var transition in _clips!.Layers[layer].Transitions)
        {
            if (transition.From != null && transition.From != entry?.Name || transition.AtEnd && entry is { HasEnded: false }) continue;
            if (!AllHold(transition.Conditions)) continue;
            bool isTriggered = UseTriggers(transition);
            // Otherwise a transition from any state would re-enter its own target as long as its conditions hold.
            if (transition.From == null && transition.To == entry?.Name && !isTriggered) continue;
            var clip = Clips.Find(transition.To)!;
            _tracks[layer].Set(clip, clip.Loops, transition.Mix);
            return true;
        }
        return false;
    }

    bool AllHold(Condition[] conditions)
    {
        foreach (var condition in conditions)
            if (!condition.Holds(_values[condition.Parameter])) return false;
        return true;
    }

    bool UseTriggers(Transition transition)
    {
        bool hasAny = false;
        foreach (var condition in transition.Conditions)
        {
            if (_clips!.Parameters[condition.Parameter].Kind != ParameterKind.Trigger) continue;
            _values[condition.Parameter] = 0;
            hasAny = true;
        }
        return hasAny;
    }

    int Find(string parameter) => _clips == null ? -1 : Array.FindIndex(_clips.Parameters, known => known.Name == parameter);

    void Set(string parameter, ParameterKind kind, int value)
    {
        int index = Find(parameter);
        if (index < 0 || _clips!.Parameters[index].Kind != kind) Log.Warning($"{Node.Path} has no {kind} '{parameter}'");
        else if (_values.Length > 0) _values[index] = value;
    }
}
