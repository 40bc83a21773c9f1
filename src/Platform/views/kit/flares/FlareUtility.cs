using engine.tweens;

namespace views.kit.flares;

/// <summary>Makes windows and icons shine once when they appear, and occasionally afterwards.</summary>
public static class FlareUtility
{
    public const float FlareDefaultMoveTime = 0.5f, FlareDefaultIdleMoveDelay = 5, FlaresDefaultStartDelay = 1;

    /// <inheritdoc cref="GetFlareSequence(Sequence, UIFlare, float, float?, float?, float)"/>
    public static Sequence GetFlareSequence(UIFlare flare, float idleMoveDelay = FlareDefaultIdleMoveDelay, float? moveDelay = 0,
        float? moveTime = FlareDefaultMoveTime, float firstStartDelay = 0)
    {
        var sequence = new Sequence().WithTarget(flare);
        GetFlareSequence(sequence, flare, idleMoveDelay, moveDelay, moveTime, firstStartDelay);
        return sequence;
    }

    /// <param name="sequence">Receives the first sweep.</param>
    /// <param name="idleMoveDelay">Seconds between later sweeps.</param>
    /// <param name="moveDelay">Seconds before the first sweep; null for the flare's own value.</param>
    /// <param name="moveTime">Seconds of each sweep; null for the flare's own value.</param>
    /// <param name="firstStartDelay">Seconds from the start of the sequence.</param>
    public static void GetFlareSequence(Sequence sequence, UIFlare flare, float idleMoveDelay = FlareDefaultIdleMoveDelay,
        float? moveDelay = 0, float? moveTime = FlareDefaultMoveTime, float firstStartDelay = 0)
    {
        flare.MoveTime = moveTime ?? flare.MoveTime;
        flare.MoveDelay = moveDelay ?? flare.MoveDelay;
        sequence.Insert(firstStartDelay, flare.MoveOnce().OnComplete(() =>
        {
            flare.MoveDelay = idleMoveDelay;
            flare.StartMoving();
        }));
    }

    /// <summary>The same for several flares, one by one.</summary>
    public static Sequence GetFlaresSequence(IEnumerable<UIFlare> flares, float moveDelayDelta = 0.2f,
        float idleMoveDelay = FlareDefaultIdleMoveDelay, float? moveDelay = 0, float? moveTime = FlareDefaultMoveTime)
    {
        var sequence = new Sequence();
        foreach (var flare in flares)
        {
            GetFlareSequence(sequence, flare, idleMoveDelay, moveDelay, moveTime);
            moveDelay += moveDelayDelta;
        }
        return sequence;
    }
}
