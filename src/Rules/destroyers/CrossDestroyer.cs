using match3.rules.mechanics;

namespace match3.rules.destroyers;

/// <summary>Clears the row and the column of a cell; the big cross is three cells wide.</summary>
public static class CrossDestroyer
{
    /// <summary>The big cross pauses before it explodes.</summary>
    const float StartDelay = 0.79f;

    const float TransitDelay = 0.044f;

    public static void Destroy(GameFieldLogicCore core, int index, bool big)
    {
        var notBooster = core.Results!.activatedBooster != BoosterType.BOOSTER_2;
        var reach = big ? 1 : 0;
        var list = new List<(int, float)>();
        for (int i = 0; i < core.FieldArea; i++)
        {
            var (dx, dy) = core.IndexedDistance(index, i);
            if (core.IsIndexInViewport(i) && Math.Min(Math.Abs(dx), Math.Abs(dy)) <= reach)
                list.Add((i, (big ? StartDelay : 0) + TransitDelay * MathF.Sqrt(dx * dx + dy * dy)));
        }
        if (core.HasCarpetMechanic) Carpets.DistributeCarpet(core, list, index, ATTACK_TYPE.LINEAR);
        BaseDestroyer.DestroyArea(core, index, ATTACK_TYPE.LINEAR, list);
        core.Effects?.Specials.ShowCrossDestroyVFX(index, big, notBooster);
    }
}
