using match3.model;
using match3.rules.mechanics;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;
using DelayType = match3.rules.GameFieldDelays.DelayType;

namespace match3.rules.turn;

/// <summary>Applies every hit to the top layer of its cell.</summary>
static class Hits
{
    /// <param name="delay">Seconds after the current step until the hit shows.</param>
    /// <param name="matchColor">Colour of the match that causes the hit; 0 for a blast.</param>
    /// <param name="disableColorVfx">Whether another effect is already shown.</param>
    public static ATTACK_RESULT Attack(this GameFieldLogicCore core, int index, float delay, uint matchColor, bool disableColorVfx)
    {
        if (core.IsCellNullOrInvisibleBlocker(index) || core.GetMat(index) >= 0) return ATTACK_RESULT.NONE;

        var cell = core.Cells[index]!;
        if (cell.inCloud) return Covers.AttackCloud(core, index, delay);
        if (cell.inHiddenField) return Covers.AttackHiddenField(core, index, delay);
        if (core.GetTowel(index) is >= 0 and var towel) return Covers.AttackTowel(core, towel, delay);

        // No default: the compiler names the obstacle that is missing here.
#pragma warning disable CS8524
        return cell.type switch
        {
            CellType.REGULAR => AttackPlainCell(core, index, delay, matchColor, disableColorVfx),
            CellType.BOX when cell.color != 0 => GradedCells.AttackColorBox(core, index, matchColor, delay),
            CellType.BOX => GradedCells.AttackBlock(core, index, delay),
            CellType.STATUE => GradedCells.AttackObstacle(core, index, delay),
            CellType.WATER => GradedCells.AttackWater(core, index, delay),
            CellType.FLOWER_BED => FlowerBeds.AttackFlowerbed(core, index, delay),
            CellType.CAMERA => Cameras.AttackCamera(core, index, delay),
            CellType.MONKEY => Cameras.AttackMonkey(core, index, delay),
            CellType.CAKE => Containers.AttackCake(core, index, delay),
            CellType.MINIBAR => Containers.AttackMinibar(core, index, matchColor, delay),
            CellType.FRIDGE => Containers.AttackFridge(core, index, delay),
            CellType.SAFE => Containers.AttackSafe(core, index, delay),
            CellType.PENDANT_BOX => core.PendantBoxes.AttackPendantBox(index, delay),
            CellType.TYR => Tyrs.AttackTyr(core, index, matchColor, delay),
            CellType.UMBRELLA => Umbrellas.AttackUmbrella(core, index, matchColor, delay),
            CellType.FLOWER_POT => core.Flowerpots.AttackFlowerpot(index, delay),
            CellType.CHEST or CellType.POPCORN_MACHINE => ATTACK_RESULT.NONE,
        };
#pragma warning restore CS8524
    }

    public static ATTACK_RESULT AttackGlass(this GameFieldLogicCore core, int index, uint matchColor, float delay)
    {
        if (!CanDamageGlass(core, index, matchColor != 0)) return ATTACK_RESULT.NONE;

        var cell = core.Cells[index]!;
        core.GoalsController.CollectCell(core, cell, delay);
        cell.glassCounter--;
        core.Effects?.Covers.UpdateGlass(index, cell.GetData(true), core.GoalsController.HasGoal(GoalData.GOAL_TYPE.RUNE, 0), delay);
        HiddenRunes.CheckRunes(core, index, delay);
        return ATTACK_RESULT.DAMAGE;
    }

    /// <summary>Removes one layer of the piece, or the piece itself.</summary>
    /// <param name="suppressWithColorVfx">Whether a destroyed piece disappears with only its colour effect.</param>
    public static ATTACK_RESULT AttackChip(this GameFieldLogicCore core, int index, float delay, bool suppressWithColorVfx, bool disableColorVfx)
    {
        core.FallStop(index, false);
        if (core.Chips[index] is not { CanDamage: true } chip) return ATTACK_RESULT.NONE;

        core.Log(3, $"AttackChip at {index} in {delay:F2}s chip: {chip}");
        var oldData = chip.GetData();
        TakeLayer(core, index, chip, delay);
        core.Effects?.Covers.ShowChipUpdateVFX(index, oldData, chip.GetData(), delay);

        if (chip.HasProtects || chip.grade > 0 || !chip.CanDamageChip)
        {
            core.Effects?.Pieces.UpdateChip(index, chip.GetData(), delay);
            return ATTACK_RESULT.DAMAGE;
        }
        core.DestroyChip(index, delay, false, suppressWithColorVfx, disableColorVfx);
        return chip.type == ChipType.COLOR ? ATTACK_RESULT.ATTACK_NEIGHBOUR : ATTACK_RESULT.DESTRUCTION;
    }

    /// <summary>Activates the special at the cell after the delay and replaces it with the piece. Returns false if there is no special.</summary>
    internal static bool ReplaceSpecial(this GameFieldLogicCore core, int index, GameFieldChipData chip, float delay)
    {
        if (core.Chips[index] is not { Activable: true } special) return false;
        special.activableStatus = GameFieldChipData.ACTIVABLE_STATUS.TRIGGERED;
        special.generateChip = chip;
        core.Results!.triggeredSpecChips.Add((index, delay));
        return true;
    }

    /// <summary>Turns an obstacle's cell into a plain one, which stays blocked for the given delay.</summary>
    internal static void FreeCell(this GameFieldLogicCore core, int index, float delay, DelayType type)
    {
        core.Cells[index]!.type = CellType.REGULAR;
        core.Cells[index]!.baseIndex = -1;
        core.Results!.destroyResult[index] = (ATTACK_RESULT.DESTRUCTION, 0);
        core.Results.SetDelay(index, delay, type);
    }

    /// <summary>The glass is checked first, because it stays when the same hit removes a piece's last protection.</summary>
    static ATTACK_RESULT AttackPlainCell(GameFieldLogicCore core, int index, float delay, uint matchColor, bool disableColorVfx)
    {
        var glass = core.AttackGlass(index, matchColor, delay);
        var chip = core.AttackChip(index, delay, matchColor == 0, disableColorVfx);
        return chip != ATTACK_RESULT.NONE ? chip : glass;
    }

    static bool CanDamageGlass(GameFieldLogicCore core, int index, bool matchAttack)
    {
        if (core.Cells[index] is not { type: CellType.REGULAR, glassCounter: > 0 } cell || (matchAttack && cell.isHardGlass)) return false;
        return core.Chips[index] is null or { HasProtects: false, PassThroughAttack: true };
    }

    static void TakeLayer(GameFieldLogicCore core, int index, GameFieldChipData chip, float delay)
    {
        if (chip.chain > 0)
        {
            chip.chain--;
            if (chip.chain == 0) chip.chainFlip = false;
        }
        else if (chip.amber > 0) chip.amber--;
        else if (chip.ice > 0) chip.ice--;
        else if (chip.grade > 0)
        {
            chip.grade--;
            if (PieceSteps.ChipDestroyDelay(chip) is > 0 and var pause) core.Results!.AddDelay(index, pause + delay, DelayType.REGULAR);
        }
    }
}
