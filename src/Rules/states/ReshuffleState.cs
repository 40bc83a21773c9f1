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
        var fork = results!;
        var byShaker = fork.activatedBooster == BoosterType.BOOSTER_3;
        var reshuffler = controller.Reshuffler;
        reshuffler.Run();
        if (byShaker) controller.LogicController?.UseShakerCallback(reshuffler.succeed);
        Allowed = byShaker;
        if (!reshuffler.succeed) return;

        var chips = new List<GameFieldChipData>();
        foreach (var (from, to, _) in reshuffler.transformation)
        {
            chips.Add(controller.Chips[from]!);
            fork.SetDelay(from, GameFieldConfig.RESHUFFLE_DURATION, GameFieldDelays.DelayType.REGULAR);
            fork.SetDelay(to, GameFieldConfig.RESHUFFLE_DURATION, GameFieldDelays.DelayType.REGULAR);
        }
        for (var i = 0; i < chips.Count; i++)
        {
            var (_, to, color) = reshuffler.transformation[i];
            var chip = chips[i];
            controller.Chips[to] = chip;
            if (color != 0) chip.color = color;
            chip.lastMovedTime = Time + GameFieldConfig.RESHUFFLE_DURATION / 2;
        }
        controller.IgnoreInputFor(GameFieldConfig.RESHUFFLE_DURATION, false);
        controller.Effects.ReshuffleChips(reshuffler.transformation, !byShaker);
    }
}
