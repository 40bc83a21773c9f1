/*
 * Resolves one hit on one cell and tells the caller through ATTACK_RESULT what it did. Attack
 * checks the covers from the top down and passes the hit to the mechanic of the first one found,
 * or else to the one for the cell's type. Plain cells are handled here: AttackGlass and AttackChip
 * change the model, count goals and start effects. ReplaceSpecial and FreeCell write to Results,
 * the fork of the running step, and so does TakeLayer when a lost grade needs a pause; they may
 * therefore be called only while a step runs.
 */
using match3.model;
using match3.rules.mechanics;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;
using DelayType = match3.rules.GameFieldDelays.DelayType;

namespace match3.rules;

/// <summary>Leads every hit to the uppermost layer of its cell.</summary>
partial class GameFieldLogicCore
{
    /// <param name="delay">Seconds after the current step until the hit shows.</param>
    /// <param name="matchColor">Colour of the match that hits, 0 for a blast.</param>
    /// <param name="disableColorVfx">Another effect shows already.</param>
    public ATTACK_RESULT Attack(int index, float delay, uint matchColor, bool disableColorVfx)
    {
        // Must come first: it rules out null cells, on which the code below relies. A mat shields
        // whatever lies under it from this method.
        if (IsCellNullOrInvisibleBlocker(index) || GetMat(index) >= 0) return ATTACK_RESULT.NONE;

        var cell = Cells[index]!;
        // Each cover returns at once, so a hit on a clouded cell touches the cloud and nothing
        // beneath it. The order of these checks is the order of the layers.
        if (cell.inCloud) return Covers.AttackCloud(this, index, delay);
        if (cell.inHiddenField) return Covers.AttackHiddenField(this, index, delay);
        // A towel is attacked by its own index, not by that of the cell.
        if (GetTowel(index) is >= 0 and var towel) return Covers.AttackTowel(this, towel, delay);

        // The case for coloured boxes must stay above the general one, which would otherwise take
        // them and ignore the colour of the match. Types that are not listed, such as chests, do
        // not react to this method.
        return cell.type switch
        {
            CellType.REGULAR => AttackPlainCell(index, delay, matchColor, disableColorVfx),
            CellType.BOX when cell.color != 0 => GradedCells.AttackColorBox(this, index, matchColor, delay),
            CellType.BOX => GradedCells.AttackBlock(this, index, delay),
            CellType.STATUE => GradedCells.AttackStatue(this, index, delay),
            CellType.WATER => GradedCells.AttackWater(this, index, delay),
            CellType.FLOWER_BED => FlowerBeds.AttackFlowerbed(this, index, delay),
            CellType.CAMERA => Cameras.AttackCamera(this, index, delay),
            CellType.MONKEY => Cameras.AttackMonkey(this, index, delay),
            CellType.CAKE => Containers.AttackCake(this, index, delay),
            CellType.MINIBAR => Containers.AttackMinibar(this, index, matchColor, delay),
            CellType.FRIDGE => Containers.AttackFridge(this, index, delay),
            CellType.SAFE => Containers.AttackSafe(this, index, delay),
            CellType.PENDANT_BOX => PendantBoxes.AttackPendantBox(index, delay),
            CellType.TYR => Tyrs.AttackTyr(this, index, matchColor, delay),
            CellType.UMBRELLA => Umbrellas.AttackUmbrella(this, index, matchColor, delay),
            CellType.FLOWER_POT => Flowerpots.AttackFlowerpot(index, delay),
            _ => ATTACK_RESULT.NONE,
        };
    }

    /// <summary>The glass is looked at first: it stays when the same hit takes a piece's last protection.</summary>
    ATTACK_RESULT AttackPlainCell(int index, float delay, uint matchColor, bool disableColorVfx)
    {
        // Both calls are made, and the glass test sees the piece as it was before the hit. The
        // result of the piece outranks that of the glass, which shows only when the piece did not
        // react.
        var glass = AttackGlass(index, matchColor, delay);
        var chip = AttackChip(index, delay, matchColor == 0, disableColorVfx);
        return chip != ATTACK_RESULT.NONE ? chip : glass;
    }

    public ATTACK_RESULT AttackGlass(int index, uint matchColor, float delay)
    {
        if (!CanDamageGlass(index, matchColor != 0)) return ATTACK_RESULT.NONE;

        var cell = Cells[index]!;
        // Has to precede the decrement, because CollectCell recognises the last layer by a counter
        // of 1. Afterwards the counter would be 0 and the tile would not count.
        GoalsController.CollectCell(this, cell, delay);
        cell.glassCounter--;
        Effects?.UpdateGlass(index, cell.GetData(true), GoalsController.HasGoal(GoalData.GOAL_TYPE.RUNE, 0), delay);
        // Runes are checked after the decrement, so that they see the glass as this hit leaves it.
        HiddenRunes.CheckRunes(this, index, delay);
        return ATTACK_RESULT.DAMAGE;
    }

    bool CanDamageGlass(int index, bool matchAttack)
    {
        // Hard glass yields only to blasts, that is to matchColor 0. The counter must be above 0,
        // so AttackGlass cannot take it below zero.
        if (Cells[index] is not { type: CellType.REGULAR, glassCounter: > 0 } cell || (matchAttack && cell.isHardGlass)) return false;
        // An empty cell exposes its glass. A piece does so only if it is unprotected and lets
        // attacks through.
        return Chips[index] is null or { HasProtects: false, PassThroughAttack: true };
    }

    /// <summary>Takes one layer of the piece, or the piece itself.</summary>
    /// <param name="suppressWithColorVfx">A destroyed piece just disappears with its colour effect.</param>
    public ATTACK_RESULT AttackChip(int index, float delay, bool suppressWithColorVfx, bool disableColorVfx)
    {
        // Happens before the test, so the fall is stopped even if the piece cannot be damaged.
        FallStop(index, false);
        if (Chips[index] is not { CanDamage: true } chip) return ATTACK_RESULT.NONE;

        Log(3, $"AttackChip at {index} in {delay:F2}s chip: {chip}");
        // Taken before TakeLayer changes the piece, since the effect needs both the old and the
        // new state.
        var oldData = chip.GetData();
        TakeLayer(index, chip, delay);
        Effects?.ShowChipUpdateVFX(index, oldData, chip.GetData(), delay);

        // Judged after the layer is gone. An unprotected piece of grade 2 drops to 1 and survives
        // with DAMAGE; from grade 1 it drops to 0 and, if CanDamageChip holds, is destroyed by the
        // same hit.
        if (chip.HasProtects || chip.grade > 0 || !chip.CanDamageChip)
        {
            Effects?.UpdateChip(index, chip.GetData(), delay);
            return ATTACK_RESULT.DAMAGE;
        }
        DestroyChip(index, delay, false, suppressWithColorVfx, disableColorVfx);
        // A destroyed colour piece has a result of its own, by which the caller can tell it from
        // other destroyed pieces.
        return chip.type == ChipType.COLOR ? ATTACK_RESULT.ATTACK_NEIGHBOUR : ATTACK_RESULT.DESTRUCTION;
    }

    /// <summary>
    /// Takes at most one layer per call, in the order chain, amber, ice, grade. With chain 2 and
    /// ice 1 the first two hits take the chain and the third the ice. A piece without layers stays
    /// unchanged, and AttackChip then decides on its destruction.
    /// </summary>
    void TakeLayer(int index, GameFieldChipData chip, float delay)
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
            // Asked after the decrement, so the pause belongs to the new grade. It is added to the
            // hit's delay and keeps the cell busy until the change has been shown.
            if (ChipDestroyDelay(chip) is > 0 and var pause) Results!.AddDelay(index, pause + delay, DelayType.REGULAR);
        }
    }

    /// <summary>Sets off the special at the cell after the delay and has the piece take its place; false without a special.</summary>
    internal bool ReplaceSpecial(int index, GameFieldChipData chip, float delay)
    {
        // Without an activable special nothing is changed, and the caller still has to find a
        // place for the piece.
        if (Chips[index] is not { Activable: true } special) return false;
        special.activableStatus = GameFieldChipData.ACTIVABLE_STATUS.TRIGGERED;
        // The new piece is only stored in the special here; the board keeps the special until it
        // goes off.
        special.generateChip = chip;
        Results!.triggeredSpecChips.Add((index, delay));
        return true;
    }

    /// <summary>Turns an obstacle's cell into a plain one, which stays busy for so long.</summary>
    internal void FreeCell(int index, float delay, DelayType type)
    {
        // Changes only the type and the base index; the cell's other values stay as they are. The
        // cell must not be null.
        Cells[index]!.type = CellType.REGULAR;
        Cells[index]!.baseIndex = -1;
        // Replaces a result that this step may already have noted for the cell.
        Results!.destroyResult[index] = (ATTACK_RESULT.DESTRUCTION, 0);
        Results.SetDelay(index, delay, type);
    }
}
