/*
 * Walks through a cycle of one locking round and two rounds per row. With three rows, round 0
 * locks all, round 1 unlocks the first, round 2 completes it, and round 7 locks all again.
 */
using engine.scene;
using spares.hud;

namespace gallery.kit;

/// <summary>Goals that are revealed and completed one by one.</summary>
sealed class GoalList : Repeater
{
    static readonly string[] Goals = ["Mend the jetty", "Win three levels without losing a life", "Write to Hortensia"];

    [Bound] DayGoalPresenter[] _rows;

    protected override void Show(int round)
    {
        int step = round % (2 * _rows.Length + 1) - 1;
        if (step < 0)
            foreach (var row in _rows) row.SetLocked();
        else if (step % 2 == 0) _rows[step / 2].AnimateUnlocking(Goals[step / 2]);
        else _rows[step / 2].AnimateCompletion(Goals[step / 2]);
    }
}
