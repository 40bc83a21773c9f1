/*
 * Holds a single instance of each state, so other classes can tell states apart by reference, as
 * FollowUps.Fork and GetInterval do. Reset reaches all of them, while SoftReset reaches only the
 * global ones.
 */
using match3.rules.states;

namespace match3.rules.turn;

/// <summary>All states of a board. They are reused for all its attempts.</summary>
sealed class GameFieldStates(GameFieldLogicCore core)
{
    public InputState Input { get; } = new(core);
    public MatcherState Matcher { get; } = new(core);
    public AutomatchState Automatch { get; } = new(core);
    public DestroyState Destroy { get; } = new(core);
    public DelayedActivationState DelayedActivation { get; } = new(core);
    public PropellerState Propeller { get; } = new(core);
    public FallState Fall { get; } = new(core);
    public ExitState Exit { get; } = new(core);
    public FloaterState Floater { get; } = new(core);
    public ReshuffleState Reshuffle { get; } = new(core);
    public MagicTimeState MagicTime { get; } = new(core);

    /// <summary>
    /// Both resets go through this list, so a new state must be added here too, or it would carry
    /// its data into the next attempt. The array is built anew on each access.
    /// </summary>
    BaseState[] All => [Input, Matcher, Automatch, Destroy, DelayedActivation, Propeller, Fall, Exit, Floater, Reshuffle, MagicTime];

    /// <summary>Seconds between two runs of a global state.</summary>
    public float GetInterval(BaseState state) =>
        state == Fall ? core.Settings.FallStateInterval
        : state == Automatch ? core.Settings.AutomatchStateInterval
        : state == Propeller ? core.Settings.PropellerStateInterval
        : state == DelayedActivation ? core.Settings.DelayedActivationStateInterval
        : state == Exit ? core.Settings.ExitStateInterval
        : core.Settings.FloaterStateInterval;

    public void Reset()
    {
        foreach (var state in All) state.Reset();
    }

    /// <summary>Called when the board has come to rest.</summary>
    public void SoftReset()
    {
        // States that are not global keep their data when the board rests. ReshuffleState relies
        // on this to count repeated rescues for the same move.
        foreach (var state in All)
            if (state.Global)
                state.SoftReset();
    }
}
