/*
 * Turns a bomb into lists of cells with hit times and hands them to BaseDestroyer.DestroyArea. A
 * single bomb runs through PrepareAttack and Blast in one call. A pair needs two calls of Destroy:
 * the first, with final false, only queues the piece in destroyingSpecChips and shows the effect,
 * and the second builds the bigger area and blasts it. AddArea is the shared step that turns
 * offsets into timed cells, and the rocket and multi pieces use it as well.
 */
using match3.rules.mechanics;
using static match3.model.GameFieldChipData;

namespace match3.rules.destroyers;

/// <summary>Clears the square around a bomb, or the bigger one around two.</summary>
public static class BombDestroyer
{
    /// <summary>
    /// Offsets from the centre: 5 by 5 cells are hit, 25 in all, and the 24 cells of the ring
    /// around them only shake. For a pair it is 49 hit and 32 shaken.
    /// </summary>
    public static readonly (int x, int y)[] BOMB = Square(2);
    public static readonly (int x, int y)[] BOMB_SHAKE = Ring(3);
    public static readonly (int x, int y)[] BOMB_BOMB = Square(3);
    public static readonly (int x, int y)[] BOMB_BOMB_SHAKE = Ring(4);

    /// <summary>Creates a blast that hits its cells after the delay. Two bombs explode in two phases, of which the last one clears the cells.</summary>
    public static void Destroy(GameFieldLogicCore core, TYPE specType, SPEC_LOGIC specLogic, int index, float delay, bool final)
    {
        if (specLogic == SPEC_LOGIC.BOMB_BOMB)
        {
            // The pair ignores the delay argument: its wait is BombBombStartDelay, queued by the
            // first call, and the final blast counts from 0.
            if (final) DestroyBombBombFinal(core, index);
            else StartBombBombAnimation(core, index);
            return;
        }

        var destroyList = new List<(int, float)>(BOMB.Length);
        var shakeList = new List<(int, float)>(BOMB_SHAKE.Length);
        PrepareAttack(core, specType, specLogic, index, delay, destroyList, shakeList);
        Blast(core, index, destroyList, shakeList);
    }

    /// <summary>Shows the bomb and lists what it will hit, without hitting it.</summary>
    public static void PrepareAttack(GameFieldLogicCore core, TYPE specType, SPEC_LOGIC specLogic, int index, float delay,
        List<(int, float)> destroyList, List<(int, float)>? shakeList)
    {
        // The effect gets the bare delay, while the cells are hit BombStartDelay later. Entries
        // are appended, so a caller that reuses a list has to clear it first.
        core.Effects?.Specials.ShowBombDestroyVFX(index, specLogic, specType, delay);
        var attack = core.Match3Config.Attack;
        AddArea(core, index, BOMB, attack.BombStartDelay + delay, attack.BombTransitDelay, destroyList);
        if (shakeList != null) AddArea(core, index, BOMB_SHAKE, attack.BombStartDelay + delay, attack.BombTransitDelay, shakeList);
    }

    /// <summary>Adds the visible cells of the area. Distant cells are hit later.</summary>
    internal static void AddArea(GameFieldLogicCore core, int index, (int x, int y)[] area, float start, float step, List<(int, float)> list)
    {
        var (x, y) = core.IndexToIndexedXY(index);
        // Both checks work on coordinates, before the conversion, so an offset beyond the edge
        // never becomes an index. Time grows with straight-line distance: with start 0.1 and step
        // 0.05, the offset (1, 1) is hit at about 0.171.
        foreach (var (dx, dy) in area)
            if (core.IsCellInField(x + dx, y + dy) && GameFieldLogicCore.IsCellInViewport(x + dx, y + dy))
                list.Add((core.IndexedXYtoIndex(x + dx, y + dy), start + step * MathF.Sqrt(dx * dx + dy * dy)));
    }

    static (int, int)[] Square(int reach)
    {
        var cells = new List<(int, int)>();
        for (var y = -reach; y <= reach; y++)
            for (var x = -reach; x <= reach; x++)
                cells.Add((x, y));
        return [.. cells];
    }

    /// <summary>
    /// Keeps the cells whose larger coordinate equals the reach: for 3, (3, 1) stays and (2, 2) is
    /// dropped.
    /// </summary>
    static (int x, int y)[] Ring(int reach) => [.. Square(reach).Where(cell => Math.Max(Math.Abs(cell.Item1), Math.Abs(cell.Item2)) == reach)];

    static void StartBombBombAnimation(GameFieldLogicCore core, int index)
    {
        core.Results!.destroyingSpecChips.Add((index, core.Match3Config.Attack.BombBombStartDelay));
        core.Effects?.Specials.ShowBombBombDestroyVFX(index);
    }

    static void DestroyBombBombFinal(GameFieldLogicCore core, int index)
    {
        var step = core.Match3Config.Attack.BombBombTransitDelay;
        var destroyList = new List<(int, float)>(BOMB_BOMB.Length);
        var shakeList = new List<(int, float)>(BOMB_BOMB_SHAKE.Length);
        AddArea(core, index, BOMB_BOMB, 0, step, destroyList);
        AddArea(core, index, BOMB_BOMB_SHAKE, 0, step, shakeList);
        Blast(core, index, destroyList, shakeList);
    }

    static void Blast(GameFieldLogicCore core, int index, List<(int, float)> destroyList, List<(int, float)> shakeList)
    {
        // Carpet is distributed before the hits, while the cells are still as the blast found
        // them.
        if (core.HasCarpetMechanic) Carpets.DistributeCarpet(core, destroyList, index, ATTACK_TYPE.BOMB);
        BaseDestroyer.DestroyArea(core, index, ATTACK_TYPE.BOMB, destroyList, shakeList);
    }
}
