using match3.model;

namespace match3.rules.states;

/// <summary>Rearranges a board without moves, or any board for the shaker.</summary>
public sealed class ReshuffleState(GameFieldLogicCore controller) : BaseState(controller, global: false)
{
    /// <summary>Number of spent moves at the last automatic reshuffle.</summary>
    int _lastMovesSpent;

    /// <summary>Whether the end of a loop may trigger a reshuffle. Not again until something else has happened on the board.</summary>
    public bool Allowed { get; set; }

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
        if (moves.Count == 0) return;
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
        var again = controller.MovesSpent == _lastMovesSpent;
        _lastMovesSpent = controller.MovesSpent;
        var arrangement = controller.Reshuffler.transformation;
        if (!again && arrangement.Count > 0) return arrangement;
        return Recolor() is { Count: > 0 } colors ? colors : arrangement;
    }

    /// <summary>Changes colours, but not positions, until the player has a move.</summary>
    List<(int from, int to, uint color)> Recolor()
    {
        var cells = new List<int>();
        for (int i = 0; i < controller.FieldArea; i++)
            if (controller.Chips[i] is { CanMatch: true, HasProtects: false } chip && !controller.Flowerpots.HasThrown(chip)
                && controller.IsIndexInViewport(i) && !controller.IsCovered(i))
                cells.Add(i);

        var colors = cells.ConvertAll(index => controller.Chips[index]!.color);
        if (controller.ColorChips(cells)) return cells.ConvertAll(index => (index, index, controller.Chips[index]!.color));
        for (int i = 0; i < cells.Count; i++) controller.Chips[cells[i]]!.color = colors[i];
        return [];
    }
}
