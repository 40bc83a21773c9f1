using engine.tweens;

namespace views.kit.flares;

/// <summary>Lets windows and icons shine once as they appear, and from then on now and again.</summary>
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

    /// <param name="sequence">Gets the first sweep.</param>
    /// <param name="idleMoveDelay">Seconds between all further ones.</param>
    /// <param name="moveDelay">Seconds before the first one; null leaves the flare its own.</param>
    /// <param name="moveTime">Seconds of every sweep; null leaves the flare its own.</param>
    /// <param name="firstStartDelay">From the start of the sequence.</param>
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

    /// <summary>The same for several, one after the other.</summary>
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
