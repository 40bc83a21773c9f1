using match3.model;

namespace match3.rules.states;

/// <summary>Rearranges a board without moves, or any board for the shaker.</summary>
public sealed class ReshuffleState(GameFieldLogicCore controller) : BaseState(controller, global: false)
{
    /// <summary>Number of automatic reshuffles for the same move after which the board is left alone.</summary>
    const int MostRescues = 5;

    /// <summary>Number of spent moves at the last automatic reshuffle.</summary>
    int _lastMovesSpent;

    /// <summary>Number of automatic reshuffles since the last move.</summary>
    int _rescues;

    /// <summary>Whether the end of a loop may trigger a reshuffle. Not again until something else has happened on the board.</summary>
    public bool Allowed { get; set; }

    /// <summary>Whether the last run changed the board.</summary>
    public bool HasChanged { get; private set; }

    public override string Name => "RESHUFFLE";

    protected override void ResetState()
    {
        Allowed = true;
        _lastMovesSpent = -1;
    }

    protected override void RunState()
    {
        var byShaker = results!.activatedBooster == BoosterType.BOOSTER_3;
        controller.Reshuffler.Run();
        if (byShaker) controller.LogicController?.UseShakerCallback(controller.Reshuffler.succeed);
        else controller.Attempt.CountReshuffle();
        Allowed = byShaker;

        var moves = byShaker ? controller.Reshuffler.transformation : Rescue();
        HasChanged = moves.Count > 0;
        if (!HasChanged) return;
        Apply(moves);
        controller.IgnoreInputFor(GameFieldConfig.RESHUFFLE_DURATION, false);
        controller.Effects?.Pieces.ReshuffleChips(moves, !byShaker);
    }

    void Apply(List<(int from, int to, uint color)> moves)
    {
        var chips = moves.ConvertAll(move => controller.Chips[move.from]!);
        for (int i = 0; i < moves.Count; i++)
        {
            var (from, to, color) = moves[i];
            results!.SetDelay(from, GameFieldConfig.RESHUFFLE_DURATION, GameFieldDelays.DelayType.REGULAR);
            results.SetDelay(to, GameFieldConfig.RESHUFFLE_DURATION, GameFieldDelays.DelayType.REGULAR);
            controller.Chips[to] = chips[i];
            if (color != 0) chips[i].color = color;
            chips[i].lastMovedTime = Time + GameFieldConfig.RESHUFFLE_DURATION / 2;
        }
    }

    /// <summary>Returns a new arrangement of the pieces, or new colours if no arrangement helps or the last one led to nothing.</summary>
    List<(int from, int to, uint color)> Rescue()
    {
        _rescues = controller.MovesSpent == _lastMovesSpent ? _rescues + 1 : 1;
        _lastMovesSpent = controller.MovesSpent;
        var arrangement = controller.Reshuffler.transformation;
        if (_rescues == 1 && arrangement.Count > 0) return arrangement;
        if (Recolor() is { Count: > 0 } colors) return colors;
        // Where pieces can match but never be swapped, the board would be reshuffled forever.
        return _rescues <= MostRescues ? arrangement : [];
    }

    /// <summary>Changes colours, but not positions, until the player has a move.</summary>
    List<(int from, int to, uint color)> Recolor()
    {
        // Obstacles may leave only one place for a move.
        const int attempts = 1000;
        var cells = new List<int>();
        for (int i = 0; i < controller.FieldArea; i++)
            if (controller.Chips[i] is { CanMatch: true, HasProtects: false } chip && !controller.Flowerpots.HasThrown(chip)
                && controller.IsIndexInViewport(i) && !controller.IsCovered(i))
                cells.Add(i);

        var colors = cells.ConvertAll(index => controller.Chips[index]!.color);
        if (controller.ColorChips(cells, attempts)) return cells.ConvertAll(index => (index, index, controller.Chips[index]!.color));
        for (int i = 0; i < cells.Count; i++) controller.Chips[cells[i]]!.color = colors[i];
        return [];
    }
}
