/*
 * Queues a search for moves on the board's clock if the board is at rest, then passes what it
 * finds to the logic controller, with input ignored briefly before both steps.
 */
using match3.model;
using match3.rules.search;

namespace match3.rules;

/// <summary>Finds moves on the resting board and shows them to the player.</summary>
public static class HintSearch
{
    /// <summary>Seconds for which input is ignored before the search, and again before the hints are shown.</summary>
    const float HintSearchPause = 0.02f;

    public static void ShowHints(this GameFieldLogicCore core)
    {
        if (!core.FieldIsStatic()) return;

        core.IgnoreInputFor(HintSearchPause, true);
        // Read before the work is queued, so that Search can tell under the lock whether another
        // attempt has begun and then drop the request.
        var attempt = core.Worker.Attempt;
        _ = core.FrameClock!.Run(() =>
        {
            try
            {
                Search(core, attempt);
            }
            catch (Exception failure)
            {
                // The task is discarded, so an exception that is not caught here would go
                // unnoticed.
                core.LogException(failure);
            }
            return Task.CompletedTask;
        });
    }

    static void Search(GameFieldLogicCore core, int attempt)
    {
        List<PossibleMoveResult> moves;
        lock (core.Worker.FieldLock)
        {
            if (attempt != core.Worker.Attempt) return;
            // Comes before the checks below, so the chest target is updated even when hints are
            // disabled.
            core.Chests.HintNextChestTarget(0);
            if (core.LogicController == null || core.Settings.DebugMode || core.Settings.DisableHints) return;
            moves = PossibleMovesSearcher.Search(core, activateByTapOnly: true);
        }
        core.Log(1, $"RunContinue: Moves {moves.Count}, NextChestTarget {core.Chests.NextChestTarget}");
        if (moves.Count == 0) return;
        core.IgnoreInputFor(HintSearchPause, true);
        core.LogicController.ShowHints(moves);
    }
}
