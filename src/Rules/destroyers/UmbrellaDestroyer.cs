using match3.model;
using static match3.model.GameFieldChipData;

namespace match3.rules.destroyers;

/// <summary>An umbrella that has lost its layers opens and recolours the pieces of one colour into another.</summary>
public static class UmbrellaDestroyer
{
    public static void Destroy(GameFieldLogicCore core, int index)
    {
        var (lastColor, lastTime) = core.GetLastUmbrellaActivationInfo();
        // Umbrellas that open in a row recolour into the same colour.
        var followsAnother = lastColor != 0 && core.Time < lastTime + GameFieldConfig.UMBRELLA_ACTIVATION_DELAY_MAX;
        var (targets, newColor) = GetUmbrellaTargetsInfo(core, followsAnother ? lastColor : 0);
        var color = followsAnother ? lastColor : newColor;

        var baseIndex = core.Cells[index]!.baseIndex;
        core.Effects.ShowUmbrellaDestroyAnimation(index, baseIndex, color);
        var lastLanding = Recolor(core, index, targets, color);
        core.SetLastUmbrellaActivationInfo(color, lastLanding);

        foreach (var cell in core.Get2By2Indexes(index))
        {
            BaseDestroyer.FreeCell(core, cell, GameFieldConfig.UMBRELLA_DESTROY_DURATION);
            core.Cells[cell]!.color = core.Cells[cell]!.additionalData = 0;
        }
        core.GoalsController.Collect(core, GoalData.GOAL_TYPE.UMBRELLA, 1, GameFieldConfig.UMBRELLA_DESTROY_DURATION, 0);
    }

    /// <summary>Sends a drop to each target, nearest first, and returns when the last one lands; 0 without targets.</summary>
    static double Recolor(GameFieldLogicCore core, int index, List<int> targets, uint color)
    {
        var lastLanding = 0.0;
        var isFirst = true;
        var baseIndex = core.Cells[index]!.baseIndex;
        foreach (var target in targets.OrderBy(cell => core.DistanceBetweenIndexes(index, cell)))
        {
            var flight = core.DistanceBetweenIndexes(index, target) / GameFieldConfig.UBMRELLA_LAUNCH_DROPS_FLY_SPEED
                + GameFieldConfig.UMBRELLA_DROPS_FLY_BASE_TIME;
            core.Effects.ShowUmbrellaDropFlyEffect(baseIndex, target, flight, color, isFirst);
            core.DestroyChip(target, flight, true, false, false);
            core.AddChip(target, new GameFieldChipData(TYPE.COLOR) { grade = 1, color = color }, flight);
            lastLanding = Math.Max(lastLanding, core.Time + flight);
            isFirst = false;
        }
        return lastLanding;
    }

    /// <summary>The pieces of the most frequent colour, and a random other colour to give them.</summary>
    static (List<int> targets, uint color) GetUmbrellaTargetsInfo(GameFieldLogicCore core, uint exceptColor)
    {
        var targets = MultiDestroyer.GetDominantTargets(core, exceptColor);
        if (targets.Count == 0) return (targets, 0);

        var dominant = core.Chips[targets[0]]!.color;
        var others = new List<uint>();
        for (var i = 0; i < core.FieldArea; i++)
            if (MultiDestroyer.CanSelectChip(core, i) && core.Chips[i]!.color is var color
                && color != dominant && color != exceptColor && !others.Contains(color))
                others.Add(color);
        return (targets, others.Count > 0 ? others[core.LogicRandom.Next(others.Count)] : 0);
    }
}
