/*
 * Handles a multi piece that turns other pieces into bombs. PlanBombs runs ahead of the blast: it
 * shows each bomb, deals with carpet and fences, and merges the hits into multi.destroyAreas, one
 * dictionary per colour. DestroyBombsFinal later reads these areas and hits each cell once per
 * area, however many bombs reach it.
 */
using match3.model;
using match3.rules.mechanics;
using static match3.model.GameFieldChipData;

namespace match3.rules.destroyers;

partial class MultiDestroyer
{
    /// <summary>Calculates which bomb reaches each cell first, and until when the cell is busy, counted from the end of the show.</summary>
    static void PlanBombs(GameFieldLogicCore core, GameFieldChipData multi, PairShow show, GameFieldChipData?[] bombs)
    {
        // The areas are addressed below as 0 and 1, so the list must be empty on entry.
        multi.destroyAreas.Add([]);
        if (show.HasSecondColor) multi.destroyAreas.Add([]);

        var attack = new List<(int, float)>(BombDestroyer.BOMB.Length);
        for (int i = 0; i < bombs.Length; i++)
        {
            // The last entry stands for the multi's own cell, which explodes even without a bomb
            // in the array.
            var isOwnCell = i == bombs.Length - 1;
            if (bombs[i] == null && !isOwnCell) continue;

            var cell = show.Cells[i];
            attack.Clear();
            BombDestroyer.PrepareAttack(core, TYPE.BOMB, SPEC_LOGIC.MULTI_BOMB, cell, show.GoTime(i), attack, null);
            if (core.HasCarpetMechanic) Carpets.DistributeCarpet(core, attack, cell, ATTACK_TYPE.BOMB);
            BaseDestroyer.DestroyFences(core, cell, attack, ATTACK_TYPE.BOMB);
            AddBlast(multi.destroyAreas[i < show.First ? 0 : 1], cell, attack, show.Length);
        }
    }

    static void AddBlast(Dictionary<int, (int from, float first, float last)> area, int bomb, List<(int index, float delay)> attack, float showLength)
    {
        foreach (var (index, delay) in attack)
        {
            // Delays count from the start of the show, the stored times from its end: 3.2 in a
            // show of 3 becomes 0.2. If bomb 12 reaches a cell at 0.3 and bomb 40 at 0.2, the
            // entry becomes (40, 0.2, 0.3); on a tie the earlier entry keeps its bomb.
            var time = delay - showLength;
            if (!area.TryGetValue(index, out var hit)) hit = (bomb, time, time);
            area[index] = (time < hit.first ? bomb : hit.from, Math.Min(time, hit.first), Math.Max(time, hit.last));
        }
    }

    static void DestroyBombsFinal(GameFieldLogicCore core, GameFieldChipData multi)
    {
        var areas = multi.destroyAreas;
        foreach (var area in areas)
        {
            var isLast = area == areas[^1];
            var hitAgain = new List<int>();
            foreach (var (index, (from, first, last)) in area.OrderBy(entry => entry.Value.Item2))
            {
                core.ImpulseChip(index, from, first);
                // Specials wait for the second colour's bombs; all other cells are hit by both.
                var wait = 0f;
                if (!isLast)
                    if (core.Chips[index] is { Activable: true, TotalGrade: 1 }) wait = BetweenBombsInterval;
                    else hitAgain.Add(index);
                // The hit comes with the first bomb, but the cell stays busy until the last one
                // has passed.
                if (BaseDestroyer.Destroy(core, index, first + wait, ATTACK_TYPE.BOMB))
                    core.Results!.AddDelay(index, last + wait + GameFieldConfig.DESTROY_DELAY, GameFieldDelays.DelayType.REGULAR);
            }
            // Destroy skips most cells that have a result, so these are cleared for the second
            // colour. They stay until the area is done, because they also keep neighbour hits off
            // these cells.
            foreach (var index in hitAgain) core.Results!.destroyResult.Remove(index);
        }
    }
}
