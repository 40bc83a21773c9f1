/*
 * Runs the match searcher repeatedly while the board moves and reports each find to the effects
 * with its place in the cascade. When nothing is found, it stays active only while a recent move
 * or delay could still lead to a match.
 */
using match3.rules.search;

namespace match3.rules.states;

/// <summary>Finds the matches that falling pieces make.</summary>
public sealed class AutomatchState(GameFieldLogicCore controller) : BaseState(controller, global: true)
{
    /// <summary>A longer pause between two matches starts a new cascade.</summary>
    const float SeriesPause = 1;

    /// <summary>The state stays active slightly longer than pieces need to rest.</summary>
    const float SettleTime = 0.1f;

    readonly MatchSearcher _searcher = new(controller);
    double _matchSoundTime;
    int _automatchCount;

    public override string Name => "AUTOMATCH";

    protected override void ResetState()
    {
        _matchSoundTime = 0;
        _automatchCount = 0;
    }

    protected override void RunState()
    {
        _searcher.FindAutomatch();
        if (results!.matchResult.Count > 0)
        {
            // The first match after a pause counts as 0: matches at 5.0, 5.6 and 7.0 give 0, 1, 0.
            _automatchCount = Time - _matchSoundTime > SeriesPause ? 0 : _automatchCount + 1;
            _matchSoundTime = Time;
            Active = true;
            controller.Effects?.Turns.Automatch(_automatchCount);
            return;
        }

        Active = MayStillSettle();
        controller.Log(4, $"Automatch state active {Active}");
    }

    bool MayStillSettle()
    {
        // With a delay of 0.2 at time 10, the limit is 9.7, so a piece that moved at 9.8 keeps the
        // state active.
        var settled = Time - controller.Match3Config.MatchAfterFallDelay - SettleTime;
        if (controller.MaxDelayUntil > settled) return true;
        foreach (var chip in controller.Chips)
            if (chip != null && chip.lastMovedTime > settled)
                return true;
        return false;
    }
}
