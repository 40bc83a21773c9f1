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
        var targets = MultiDestroyer.GetDominantTargets(core, followsAnother ? lastColor : 0);
        var color = followsAnother ? lastColor : ChooseColor(core, targets);

        var baseIndex = core.Cells[index]!.baseIndex;
        core.Effects?.Machines.ShowUmbrellaDestroyAnimation(index, baseIndex, color);
        var lastLanding = Recolor(core, index, targets, color);
        core.SetLastUmbrellaActivationInfo(color, lastLanding);

        foreach (var cell in core.Get2By2Indexes(index))
        {
            core.FreeCell(cell, GameFieldConfig.UMBRELLA_DESTROY_DURATION, GameFieldDelays.DelayType.HARD);
            core.Cells[cell]!.color = core.Cells[cell]!.additionalData = 0;
        }
        core.GoalsController.CollectUmbrella(core, GameFieldConfig.UMBRELLA_DESTROY_DURATION);
    }

    /// <summary>Sends a drop to each target, nearest first. Returns when the last one lands; 0 without targets.</summary>
    static double Recolor(GameFieldLogicCore core, int index, List<int> targets, uint color)
    {
        var lastLanding = 0.0;
        var isFirst = true;
        var baseIndex = core.Cells[index]!.baseIndex;
        foreach (var target in targets.OrderBy(cell => core.DistanceBetweenIndexes(index, cell)))
        {
            var flight = core.DistanceBetweenIndexes(index, target) / GameFieldConfig.UBMRELLA_LAUNCH_DROPS_FLY_SPEED
                + GameFieldConfig.UMBRELLA_DROPS_FLY_BASE_TIME;
            core.Effects?.Machines.ShowUmbrellaDropFlyEffect(baseIndex, target, flight, color, isFirst);
            core.DestroyChip(target, flight, true, false, false);
            core.AddChip(target, new GameFieldChipData(TYPE.COLOR) { grade = 1, color = color }, flight);
            lastLanding = Math.Max(lastLanding, core.Time + flight);
            isFirst = false;
        }
        return lastLanding;
    }

    /// <summary>A random colour of the board other than that of the targets.</summary>
    static uint ChooseColor(GameFieldLogicCore core, List<int> targets)
    {
        if (targets.Count == 0) return 0;

        var targetColor = core.Chips[targets[0]]!.color;
        var colors = new List<uint>();
        for (int i = 0; i < core.FieldArea; i++)
            if (MultiDestroyer.CanSelectChip(core, i)) Consider(core.Chips[i]!.color);
        // On a board of one colour any other of the level will do.
        if (colors.Count == 0)
            foreach (var color in core.GeneratorsController.GetColorBasket())
                Consider(color);
        return colors.Count > 0 ? colors[core.LogicRandom.Next(colors.Count)] : targetColor;

        void Consider(uint color)
        {
            if (color != targetColor && !colors.Contains(color)) colors.Add(color);
        }
    }
}
