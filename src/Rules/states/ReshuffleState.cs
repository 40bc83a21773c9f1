using match3.model;

namespace match3.rules.states;

/// <summary>Rearranges a board without moves, or any board for the shaker.</summary>
public sealed class ReshuffleState(GameFieldLogicCore controller) : BaseState(controller, global: false)
{
    /// <summary>Whether the end of a loop may start a reshuffle: not again until something else has happened on the board.</summary>
    public bool Allowed { get; set; }

    public override string Name => "RESHUFFLE";

    protected override void ResetState() => Allowed = true;

    protected override void RunState()
    {
        var byShaker = results!.activatedBooster == BoosterType.BOOSTER_3;
        var reshuffler = controller.Reshuffler;
        reshuffler.Run();
        if (byShaker) controller.LogicController?.UseShakerCallback(reshuffler.succeed);
        else controller.Reshuffles++;
        Allowed = byShaker;

        var moves = reshuffler.succeed ? reshuffler.transformation : byShaker ? [] : Recolor();
        if (moves.Count == 0) return;
        Apply(moves);
        controller.IgnoreInputFor(GameFieldConfig.RESHUFFLE_DURATION, false);
        controller.Effects.ReshuffleChips(moves, !byShaker);
    }

    void Apply(List<(int from, int to, uint color)> moves)
    {
        var chips = moves.ConvertAll(move => controller.Chips[move.from]!);
        for (var i = 0; i < moves.Count; i++)
        {
            var (from, to, color) = moves[i];
            results!.SetDelay(from, GameFieldConfig.RESHUFFLE_DURATION, GameFieldDelays.DelayType.REGULAR);
            results.SetDelay(to, GameFieldConfig.RESHUFFLE_DURATION, GameFieldDelays.DelayType.REGULAR);
            controller.Chips[to] = chips[i];
            if (color != 0) chips[i].color = color;
            chips[i].lastMovedTime = Time + GameFieldConfig.RESHUFFLE_DURATION / 2;
        }
    }

    /// <summary>No arrangement of the pieces brings a move: they stay where they are and get new colours.</summary>
    List<(int from, int to, uint color)> Recolor()
    {
        var cells = new List<int>();
        for (var i = 0; i < controller.FieldArea; i++)
            if (controller.Chips[i] is { CanMatch: true, HasProtects: false } && controller.IsIndexInViewport(i) && !controller.IsCovered(i))
                cells.Add(i);

        var colors = cells.ConvertAll(index => controller.Chips[index]!.color);
        if (controller.ColorChips(cells)) return cells.ConvertAll(index => (index, index, controller.Chips[index]!.color));
        for (var i = 0; i < cells.Count; i++) controller.Chips[cells[i]]!.color = colors[i];
        return [];
    }
}
