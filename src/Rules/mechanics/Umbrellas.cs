using match3.model;

namespace match3.rules.mechanics;

/// <summary>An umbrella has up to two layers of one colour in each cell. It opens when the last one is gone.</summary>
public static class Umbrellas
{
    public static ATTACK_RESULT AttackUmbrella(GameFieldLogicCore core, int index, uint attackColor, float delay)
    {
        var baseIndex = core.Cells[index]!.baseIndex;
        var cells = core.Get2By2Indexes(baseIndex);
        var layers = Array.FindAll(cells, cell => core.Cells[cell]!.color is not 0 and var held && (attackColor == 0 || held == attackColor));
        if (layers.Length == 0) return ATTACK_RESULT.NONE;

        var layer = core.Cells[attackColor != 0 ? layers[0] : ChooseLayer(core, layers)]!;
        var color = layer.color;
        if (layer.additionalData != 0) layer.additionalData = 0;
        else layer.color = 0;

        var isOpen = core.UmbrellaGrade(baseIndex) == 0;
        core.Effects?.Machines.UpdateUmbrella(baseIndex, color, isOpen, delay);
        if (!isOpen) return Containers.Damage(core, baseIndex, color);
        core.DelayActivation(baseIndex, delay);
        return ATTACK_RESULT.DESTRUCTION;
    }

    /// <summary>A MULTI that clears a colour hits the umbrellas next to every piece it clears.</summary>
    public static void CheckAndAttackNeighbourUmbrella(GameFieldLogicCore core, List<int> area)
    {
        foreach (var index in area)
            foreach (var neighbour in core.FindNeighbours(index))
                if (core.Cells[neighbour] is { type: GameFieldCellData.TYPE.UMBRELLA })
                    core.Attack(neighbour, 0, core.Chips[index]?.color ?? 0, false);
    }

    /// <summary>A blast takes a colour with two layers, if there is one.</summary>
    static int ChooseLayer(GameFieldLogicCore core, int[] cells)
    {
        var thick = Array.FindAll(cells, cell => core.Cells[cell]!.additionalData != 0);
        if (thick.Length > 0) cells = thick;
        return cells[core.LogicRandom.Next(cells.Length)];
    }
}
