using match3.rules.search;

namespace match3.rules.states;

/// <summary>Finds the matches of a swap, or reverses the swap.</summary>
public sealed class MatcherState(GameFieldLogicCore controller) : BaseState(controller, global: false)
{
    readonly MatchSearcher _searcher = new(controller);

    public override string Name => "MATCH";

    protected override void RunState()
    {
        var fork = results!;
        _searcher.FindUserSwap();
        if (fork.matchResult.Count == 0)
        {
            if (fork.triggeredSpecChips.Count == 0 && IsFree(fork.startIndex) && IsFree(fork.endIndex)) controller.SwapChips();
            return;
        }

        foreach (var index in fork.matchResult)
            fork.SetDelay(index, 0, GameFieldDelays.DelayType.MATCH);
        controller.Effects?.Turns.UserMatch();
    }

    /// <summary>A MULTI finds its targets only where they were when it chose them.</summary>
    bool IsFree(int index) => controller.Chips[index] is null or { Idle: true };
}
