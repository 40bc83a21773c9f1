using match3.rules.mechanics;

namespace match3.rules.destroyers;

/// <summary>Clears a row (orientation 0) or a column (orientation 1).</summary>
public static class LinearDestroyer
{
    /// <summary>Delays for the cells next to the start. Beyond them the line moves at its normal speed.</summary>
    static readonly float[] FirstSteps = [0, 0.01f, 0.025f, 0.033f];

    /// <summary>Clears the line from the cell. If a piece on the board was activated, it also frees amber next to its cell.</summary>
    public static void Destroy(GameFieldLogicCore core, int index, uint orientation, float delay, bool activated, bool isRandom)
    {
        var list = new List<(int, float)>();
        PrepareAttack(core, index, orientation, delay, list, isRandom);
        if (core.HasCarpetMechanic) Carpets.DistributeCarpet(core, list, index, ATTACK_TYPE.LINEAR);
        BaseDestroyer.DestroyArea(core, index, ATTACK_TYPE.LINEAR, list);
        if (activated)
            BaseDestroyer.ProcessNeighboards(core, index, core.Match3Config.Attack.LineStartDelay + delay, ATTACK_TYPE.LINEAR, 0);
    }

    static void PrepareAttack(GameFieldLogicCore core, int index, uint orientation, float delay, List<(int, float)> list, bool isRandom)
    {
        var attack = core.Match3Config.Attack;
        for (int i = 0; i < core.FieldArea; i++)
        {
            var (dx, dy) = core.IndexedDistance(index, i);
            if (!core.IsIndexInViewport(i) || (orientation == 0 ? dy : dx) != 0) continue;

            var distance = Math.Abs(dx + dy);
            var step = distance < FirstSteps.Length ? FirstSteps[distance] : (distance - 1) * attack.LineTransitDelay;
            list.Add((i, step + attack.LineStartDelay + delay));
        }
        core.Effects?.Specials.ShowLinearDestroyVFX(index, isRandom, orientation, delay);
    }
}
