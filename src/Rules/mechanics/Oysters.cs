using match3.model;

namespace match3.rules.mechanics;

/// <summary>Oysters open and close after every move. Only open ones can be hit.</summary>
public sealed class Oysters(GameFieldLogicCore core)
{
    const int Open = 1;
    const int Closed = 2;

    bool _oysterFlipCounter;

    /// <summary>Restarts the rhythm of the oysters after bought moves.</summary>
    public void ResetOysterFlip() => _oysterFlipCounter = false;

    public void FlipOysters()
    {
        for (int i = 0; i < core.FieldArea; i++)
        {
            if (core.Chips[i] is not { type: GameFieldChipData.TYPE.OYSTER, HasProtects: false } oyster || core.GetMat(i) >= 0) continue;
            if (oyster.grade == Open && core.MovesCount < GameFieldConfig.OysterStopFlippingAfterMovesLeft) continue;
            oyster.grade = Flip(oyster.grade);
            core.Effects?.Machines.FlipOyster(i, oyster.GetData(), core.IsCovered(i));
        }
        _oysterFlipCounter = !_oysterFlipCounter;
    }

    /// <summary>Synchronises a new oyster with the others.</summary>
    internal int GetPhase(int grade)
    {
        if (core.MovesCount < GameFieldConfig.OysterStopFlippingAfterMovesLeft) return Open;
        if (core.MovesSpent >= core.OriginMovesCount) return _oysterFlipCounter ? Closed : Open;
        return _oysterFlipCounter ? Flip(grade) : grade;
    }

    static int Flip(int grade) => grade == Open ? Closed : Open;
}
