/*
 * Rates possible moves by what they would hit, using one prepared _field that they share.
 * CalculateMoveValues builds and randomizes that field first, then values the moves one by one:
 * the parts in a fixed order, then the specials that these have left in _field.Activated, round by
 * round. The results go into Damage on the parts and ChainDamage on the move, while the return
 * value describes the whole board.
 */
using System.Diagnostics;
using match3.model;
using match3.rules.destroyers;
using static match3.model.GameFieldChipData;
using static match3.model.PossibleMoveData;

namespace match3.rules.search;

partial class MaximumAreaDamageSearcher
{
    /// <summary>Maximum length of a chain of specials that activate each other.</summary>
    const int ChainLength = 3;

    /// <summary>
    /// Holds the round in progress. ProcessActivated refills it, so its contents mean nothing
    /// between calls.
    /// </summary>
    readonly List<int> _activated = [];

    /// <summary>Calculates the value of every move, and returns that of the whole board.</summary>
    public float CalculateMoveValues(List<PossibleMoveResult> moves)
    {
        _field.Build(distributeCarpet: false, countRockets: true);
        _field.Randomize(forPlayer: true);
        foreach (var move in moves) CalculateMoveValue(move);
        return FieldTotalValue();
    }

    void CalculateMoveValue(PossibleMoveResult move)
    {
        // The parts and the chain share this count, and beginning anew for each move keeps the
        // moves independent of each other.
        var counted = _field.Begin();
        _field.Activated.Clear();
        // Cells that a match has already counted add nothing to the following blast.
        move.Parts.Sort((a, b) => DamageCalculationOrder(a.Type).CompareTo(DamageCalculationOrder(b.Type)));
        // With a weight of 5, a hit on something needed is worth 5000 and gives 5; if no goal
        // needs it, 0.005.
        foreach (var part in move.Parts) part.Damage = MoveDataValue(part, counted) / (float)GoalValues.GoalMultiplier;

        move.ChainDamage = 0;
        // If the move hits A, A hits B, B hits C and C hits D, the three rounds value A, B and C,
        // and D is left out.
        for (int i = 0; i < ChainLength && _field.Activated.Count > 0; i++) ProcessActivated(move, counted);
    }

    static int DamageCalculationOrder(MoveType type) => type switch
    {
        MoveType.Create => 0,
        MoveType.Match => 1,
        MoveType.Activate => 2,
        _ => 3,
    };

    int MoveDataValue(PossibleMoveData data, Field.Counted counted) => data.Type switch
    {
        MoveType.Match or MoveType.Create => _field.MatchValueAfterSwap(data.From, data.To, data.Match, data.Color, counted),
        MoveType.Activate => ActivationValue(data.SpecType, data.From, data.To, data.Color, counted),
        MoveType.Merge => MergeValue(data, counted),
        _ => throw new UnreachableException(),
    };

    /// <summary>
    /// The swap has not been carried out, so the special's orientation is read at its old cell,
    /// while the blast is centred on the new one.
    /// </summary>
    int ActivationValue(TYPE type, int from, int to, uint color, Field.Counted counted)
    {
        var (x, y) = controller.IndexToIndexedXY(to);
        return type switch
        {
            TYPE.BOMB => _field.AreaValue(to, BombDestroyer.BOMB, counted),
            TYPE.LINEAR => (controller.Chips[from]!.orientation != 0 ? _field.ColValue(x, counted) : _field.RowValue(y, counted)).value,
            TYPE.MULTI => _field.MultiActivationValue(from, to, color, counted),
            TYPE.FLY => _field.RocketValue(to, SPEC_LOGIC.NONE, 0, counted),
            _ => 0,
        };
    }

    int MergeValue(PossibleMoveData data, Field.Counted counted)
    {
        var logic = SwapSpecialChipSearcher.GetSpecialLogic(data.SpecType, data.SpecType2);
        // A non-zero orientation on either piece wins, whichever of the two was moved.
        var orientation = Math.Max(controller.Chips[data.From]!.orientation, controller.Chips[data.To]!.orientation);
        return logic switch
        {
            SPEC_LOGIC.LINE_LINE => _field.CrossValue(data.To, false, counted),
            SPEC_LOGIC.LINE_BOMB => _field.CrossValue(data.To, true, counted),
            SPEC_LOGIC.BOMB_BOMB => _field.AreaValue(data.To, BombDestroyer.BOMB_BOMB, counted),
            SPEC_LOGIC.FLY_FLY or SPEC_LOGIC.BOMB_FLY or SPEC_LOGIC.LINE_FLY => _field.RocketValue(data.To, logic, orientation, counted),
            _ => 0,
        };
    }

    /// <summary>Adds the effects of the specials that the move has hit so far.</summary>
    void ProcessActivated(PossibleMoveResult move, Field.Counted counted)
    {
        _activated.Clear();
        _activated.AddRange(_field.Activated);
        // Emptied before the blasts are valued, so that the specials they reach gather here for
        // the next round while the loop runs over an unchanging copy.
        _field.Activated.Clear();
        foreach (var index in _activated)
            if (index != move.From && index != move.To)
                move.ChainDamage += ActivationValue(controller.Chips[index]!.type, index, index, 0, counted) / (float)GoalValues.GoalMultiplier;
    }
}
