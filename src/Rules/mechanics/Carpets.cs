/*
 * Extends carpet to the cells an attack reaches and counts each new one towards the goal.
 * DistributeCarpet chooses the area by attack type: the whole area, rays behind the first carpet
 * crossed, or connected groups of a match. Each route ends in Place, which filters the cells and
 * marks them at once, while the delays only time the goal and the effect.
 */
using match3.model;
using match3.rules.destroyers;

namespace match3.rules.mechanics;

/// <summary>Carpet spreads with the player's attacks, from cells that have it to others.</summary>
public static class Carpets
{
    /// <param name="info">The cells that the attack reaches, each with its delay.</param>
    /// <param name="start">The cell in which the attack began.</param>
    public static void DistributeCarpet(GameFieldLogicCore core, List<(int index, float delay)> info, int start, ATTACK_TYPE type)
    {
        if (core.GoalsController.GoalLeft(GoalData.GOAL_TYPE.CARPET, 0) < 1) return;

        switch (type)
        {
            case ATTACK_TYPE.JUST_ATTACK or ATTACK_TYPE.FLY:
            // The condition belongs to this label only; JUST_ATTACK and FLY spread from anywhere.
            // A LINEAR that fails it falls to the next case, whereas a MULTI or BOMB that fails it
            // lays nothing.
            case ATTACK_TYPE.MULTI or ATTACK_TYPE.BOMB or ATTACK_TYPE.LINEAR when IsSource(core, start):
                Place(core, info, force: false);
                break;
            case ATTACK_TYPE.LINEAR:
                Place(core, FindRays(core, info, start), force: false);
                break;
            case ATTACK_TYPE.MATCH:
                SpreadByMatch(core, info);
                break;
            case ATTACK_TYPE.SINGLE when info.Exists(entry => core.Cells[entry.index] is { hasCarpet: true }):
                // Forced, so covers, pieces and delays that normally block carpet are ignored
                // here.
                Place(core, info, force: true);
                break;
        }
    }

    public static bool CanDistributeCarpetToIndex(GameFieldLogicCore core, int index) =>
        !core.IsDelayedHard(index) && core.Cells[index] is { hasCarpet: false } && LetsCarpetThrough(core, index);

    static bool IsSource(GameFieldLogicCore core, int index) =>
        core.Cells[index] is { hasCarpet: true } && LetsCarpetThrough(core, index);

    /// <summary>
    /// The cell must exist; both callers test that first. An empty cell lets carpet through.
    /// </summary>
    static bool LetsCarpetThrough(GameFieldLogicCore core, int index) =>
        core.Cells[index]!.type == GameFieldCellData.TYPE.REGULAR && !core.IsCovered(index)
        && core.Chips[index] is null or { PassThroughAttack: true, HasProtects: false };

    static void Place(GameFieldLogicCore core, IEnumerable<(int index, float delay)> area, bool force)
    {
        foreach (var (index, delay) in area)
        {
            // Both branches skip missing cells and cells that already have carpet, so a cell
            // listed twice is counted once.
            if (force ? core.Cells[index] is not { hasCarpet: false } : !CanDistributeCarpetToIndex(core, index)) continue;
            core.Cells[index]!.hasCarpet = true;
            core.GoalsController.CollectCarpet(core, delay);
            core.Effects?.Covers.PlaceCarpet(index, delay);
        }
    }

    /// <summary>Lays carpet under a whole group of connected pieces if one of them is on carpet.</summary>
    static void SpreadByMatch(GameFieldLogicCore core, List<(int index, float delay)> info)
    {
        var left = info.FindAll(entry => core.Chips[entry.index] is { type: GameFieldChipData.TYPE.COLOR, color: > 0 });
        while (left.Count > 0)
        {
            // Takes at least one cell out of the list each time, which ends the loop.
            var group = TakeGroup(core, left);
            // Iced and chained pieces are dropped only after grouping. They still link their
            // neighbours into one group, but their own carpet does not start a spread and they
            // receive none.
            group.RemoveAll(entry => core.Chips[entry.index] is { ice: > 0 } or { chain: > 0 });
            if (group.Exists(entry => core.Cells[entry.index]!.hasCarpet)) Place(core, group, force: false);
        }
    }

    /// <summary>Removes the first cell from the list, together with all cells connected to it.</summary>
    static List<(int index, float delay)> TakeGroup(GameFieldLogicCore core, List<(int index, float delay)> left)
    {
        // The group grows while it is being walked, so indirect neighbours are found too: for A,
        // B, C in a row, A brings in B, and B then brings in C.
        var group = new List<(int index, float delay)> { left[0] };
        var color = core.Chips[left[0].index]!.color;
        left.RemoveAt(0);
        for (int i = 0; i < group.Count; i++)
            for (int other = 0; other < left.Count;)
            {
                var isPart = core.Chips[left[other].index]!.color == color && core.FindNeighbours(group[i].index).Contains(left[other].index);
                if (isPart)
                {
                    group.Add(left[other]);
                    // The next entry moves into this position, so the position must not advance.
                    left.RemoveAt(other);
                }
                else other++;
            }
        return group;
    }

    /// <summary>A line that starts outside the carpet spreads it from the first carpet it crosses to the edge of the board.</summary>
    static IEnumerable<(int index, float delay)> FindRays(GameFieldLogicCore core, List<(int index, float delay)> info, int start)
    {
        // Sorts a copy, which leaves the caller's list in its order.
        var sorted = new List<(int index, float delay)>(info);
        BaseDestroyer.SortByDelay(sorted);
        var rays = new OrderedDictionary<int, float>();
        // A ray first gives its cells the delay of the carpet it started from; cells the attack
        // itself reaches later get their own delay here. For a line from x = 2 with carpet at x =
        // 4, cells 2 and 3 get nothing and the ray runs from 4 to the edge.
        foreach (var (index, delay) in sorted)
            if (rays.ContainsKey(index)) rays[index] = delay;
            else if (IsSource(core, index)) AddRay(core, rays, index, delay, start);
        return rays.Select(cell => (cell.Key, cell.Value));
    }

    /// <summary>
    /// Continues away from the start along the longer axis. An offset of (3, 1) walks only
    /// sideways, while (2, 2) walks along both axes.
    /// </summary>
    static void AddRay(GameFieldLogicCore core, OrderedDictionary<int, float> rays, int index, float delay, int start)
    {
        var (dx, dy) = core.IndexedDistance(start, index);
        var (x, y) = core.IndexToIndexedXY(index);
        if (Math.Abs(dx) >= Math.Abs(dy)) Walk(Math.Sign(dx), 0);
        if (Math.Abs(dy) >= Math.Abs(dx)) Walk(0, Math.Sign(dy));

        void Walk(int stepX, int stepY)
        {
            // A zero step would never leave the field and the loop would not end.
            if (stepX == 0 && stepY == 0) return;
            // Stops only at the edge of the field. Blocked or missing cells on the way are left
            // for Place to skip, and cells of an earlier ray keep their delay.
            for (var (atX, atY) = (x, y); core.IsCellInField(atX, atY); atX += stepX, atY += stepY)
                rays.TryAdd(core.IndexedXYtoIndex(atX, atY), delay);
        }
    }
}
