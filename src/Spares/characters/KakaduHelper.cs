using engine.animation;
using engine.scene;
using engine.skeletons;

namespace spares.characters;

/// <summary>The moods and reactions of the parrot. A reaction plays once; being worried or waiting lasts until the state changes.</summary>
public sealed class KakaduHelper : Component
{
    /// <summary>The animation for each state, and for the change between the two lasting ones.</summary>
    [Bound] Dictionary<KakaduState, string> _animations;

    [Bound] SkeletonView _skeletonView;
    KakaduState _currentState, _nextState;

    public void Init()
    {
        if (_currentState == KakaduState.NONE) SetState(KakaduState.IDLE, isInstant: false);
    }

    /// <summary>A state that cannot follow the current one is ignored.</summary>
    /// <param name="isInstant">Whether to interrupt the current animation.</param>
    public void SetState(KakaduState state, bool isInstant)
    {
        if (!CanFollow(_currentState, state)) return;
        _nextState = state;
        if (isInstant || _currentState == KakaduState.NONE) PlayNextState(null);
    }

    static bool CanFollow(KakaduState current, KakaduState next) =>
        next != current && next is not (KakaduState.IDLE_TO_LESS or KakaduState.LESS_TO_IDLE) && current switch
        {
            KakaduState.NONE or KakaduState.IDLE => true,
            KakaduState.LESS => next is KakaduState.IDLE or KakaduState.HAPPY,
            _ => next is KakaduState.IDLE or KakaduState.LESS or KakaduState.HAPPY,
        };

    void PlayNextState(TrackEntry? last)
    {
        if (_nextState == _currentState) return;
        string? change = _animations.GetValueOrDefault((_currentState, _nextState) switch
        {
            (KakaduState.IDLE, KakaduState.LESS) => KakaduState.IDLE_TO_LESS,
            (KakaduState.LESS, KakaduState.IDLE) => KakaduState.LESS_TO_IDLE,
            _ => KakaduState.NONE,
        });
        _currentState = _nextState;
        bool lasts = _currentState is KakaduState.IDLE or KakaduState.LESS;
        if (!lasts) _nextState = KakaduState.IDLE;
        var state = _skeletonView.State;
        if (change != null) state.Set(0, change, loops: false);
        var entry = change == null ? state.Set(0, _animations[_currentState], lasts) : state.Add(0, _animations[_currentState], lasts);
        entry.Completed.Add(PlayNextState);
    }
}
