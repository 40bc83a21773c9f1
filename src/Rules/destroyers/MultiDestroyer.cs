using match3.model;
using static match3.model.GameFieldChipData;

namespace match3.rules.destroyers;

/// <summary>
/// The MULTI piece clears a colour; two of them, or the one a tyr leaves behind, hit the whole board; with
/// another special it turns the pieces of a colour into specials of that kind.
/// </summary>
public static partial class MultiDestroyer
{
    /// <summary>When the first target is reached, and when its piece is replaced.</summary>
    internal const float FirstTargetDelay = 0.3f;
    internal const float FirstCreationDelay = 0.4f;

    /// <summary>How long a created special is seen before it goes off; also the pause before a colour is cleared.</summary>
    internal const float MinActivableLifetime = 0.5f;

    /// <summary>A golden MULTI turns to its second colour this much later.</summary>
    internal const float Color2Delay = 0.5666667f;

    /// <summary>MULTIs of this attempt clear two colours.</summary>
    internal static bool IsGolden(GameFieldLogicCore core) => core.LogicController is { GoldenMultiActive: true };

    /// <summary>Runs the phase that the piece has reached; the status is the one it had before it was set off.</summary>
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

    /// <summary>
    /// The first time a MULTI is set off it only queues up, so that several go off one after another. In magic
    /// time nothing is held back.
    /// </summary>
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

    /// <summary>How far apart the targets of a colour are reached, and how long that takes in all.</summary>
    static (float interval, float duration) CalculateTimings(int count)
    {
        var duration = 0.35f + 0.45f * Math.Clamp(count / 7f, 0, 1);
        return (duration / Math.Max(count, 1), duration);
    }
}
