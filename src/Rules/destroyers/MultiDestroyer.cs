using match3.model;
using static match3.model.GameFieldChipData;

namespace match3.rules.destroyers;

/// <summary>
/// The MULTI piece clears a colour; two of them, or the one a tyr leaves behind, hit the whole board; with
/// another special it turns the pieces of a colour into specials of that kind.
/// </summary>
public static partial class MultiDestroyer
{
    /// <summary>Seconds until the first target is reached, and until its piece is replaced.</summary>
    internal const float FirstTargetDelay = 0.3f;
    internal const float FirstCreationDelay = 0.4f;

    /// <summary>How long a created special is visible before it is activated; also the pause before a colour is cleared.</summary>
    internal const float MinActivableLifetime = 0.5f;

    /// <summary>A golden MULTI turns to its second colour this much later.</summary>
    internal const float Color2Delay = 0.5666667f;

    /// <summary>Whether MULTIs of this attempt clear two colours.</summary>
    internal static bool IsGolden(GameFieldLogicCore core) => core.LogicController is { GoldenMultiActive: true };

    /// <summary>Runs the current phase of the piece. The status is the one that it had before it was activated.</summary>
    public static void Destroy(GameFieldLogicCore core, int index, GameFieldChipData multi, ACTIVABLE_STATUS status)
    {
        var final = status == ACTIVABLE_STATUS.DESTROYING;
        switch (multi.specialLogic)
        {
            case SPEC_LOGIC.NONE when final:
                DestroyColorFinal(core, index, multi);
                break;
            case SPEC_LOGIC.NONE:
                StartColorAnimation(core, index, multi);
                break;
            case SPEC_LOGIC.MULTI_MULTI or SPEC_LOGIC.MULTI_TYR when final:
                DestroyMultiFinal(core, index, multi);
                break;
            case SPEC_LOGIC.MULTI_MULTI or SPEC_LOGIC.MULTI_TYR:
                StartMultiAnimation(core, index, 0, multi.specialLogic);
                break;
            case SPEC_LOGIC.MULTI_BOMB when final:
                DestroyBombsFinal(core, multi);
                break;
            case SPEC_LOGIC.MULTI_LINE when final:
                DestroyLinesFinal(core, multi);
                break;
            case SPEC_LOGIC.MULTI_BOMB or SPEC_LOGIC.MULTI_LINE:
                StartSpecAnimation(core, index, multi);
                break;
            case SPEC_LOGIC.MULTI_FLY:
                DestroyFly(core, index, multi.specSwappedFrom);
                break;
        }
    }

    /// <summary>At first, an activated MULTI is only queued, so that several of them follow one another. In magic time nothing is queued.</summary>
    static bool TryDelayActivation(GameFieldLogicCore core, int index)
    {
        var multi = core.Chips[index]!;
        if (multi.Delayed || multi.Destroying) return false;

        core.Effects?.Multis.ShowMultiActivationDelayVFX(index);
        if (core.LogicController is { Status: GameStatus.MT }) return false;

        core.Log(1, $"MultiDestroyer delayed activation at {index}, prevStatus {multi.activableStatus}, chip: {multi}");
        multi.activableStatus = ACTIVABLE_STATUS.DELAYED;
        core.DelayActivation(index, 0);
        return true;
    }

    /// <summary>Returns the time between the targets of a colour, and the total duration.</summary>
    static (float interval, float duration) CalculateTimings(int count)
    {
        var duration = 0.35f + 0.45f * Math.Clamp(count / 7f, 0, 1);
        return (duration / Math.Max(count, 1), duration);
    }
}
