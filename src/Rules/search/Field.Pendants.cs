/*
 * Makes hits attractive that clear the way for falling pieces of a goal. From such a piece the
 * walk goes down its column and adds the worth of the goal to what can be damaged, until something
 * ends it. The worth is added to values that CalculateCellValue has assigned, so this has to run
 * afterwards. A chest met on the way makes the visible keys valuable too.
 */
using match3.model;
using CellType = match3.model.GameFieldCellData.TYPE;

namespace match3.rules.search;

partial class Field
{
    void CalculatePendantValues(GameFieldChipData.TYPE type)
    {
        // The type must have a goal, otherwise Value throws.
        var goal = GameFieldGoalsController.GetChipGoalType(type)!.Value;
        if (controller.GoalsController.GoalLeft(goal, 0) == 0) return;

        var worth = _goals.GoalValue(goal, 1);
        var chestInTheWay = false;
        for (int i = 0; i < controller.FieldArea; i++)
            if (controller.Chips[i] is { Fallable: true } chip && chip.type == type && controller.GetMat(i) < 0)
                AddPendantValues(type, i, worth, ref chestInTheWay);
        if (!chestInTheWay) return;

        for (int i = 0; i < controller.FieldArea; i++)
            if (controller.Chips[i] is { type: GameFieldChipData.TYPE.KEY } && controller.IsIndexInViewport(i))
                _values[i].freeValue += worth;
    }

    void AddPendantValues(GameFieldChipData.TYPE type, int pendant, int worth, ref bool chestInTheWay)
    {
        var below = pendant + controller.FieldWidth;
        if (below < controller.FieldArea && controller.Cells[below] is { type: CellType.BOX, grade: 0 }) return;

        for (var i = below; i < controller.FieldArea && controller.IsIndexInViewport(i); i += controller.FieldWidth)
        {
            if (controller.Cells[i] is not { } cell) continue;
            // Noted before the checks that end the walk, so that a chest which ends it still
            // counts.
            if (cell.type == CellType.CHEST) chestInTheWay = true;
            if (controller.GetMat(i) >= 0 || cell is { type: CellType.FLOWER_BED, grade: 1 }) return;
            if (cell.Is2By2)
            {
                AddToBlock(cell.baseIndex, worth);
                return;
            }

            var chip = controller.Chips[i];
            var step = chip is { HasProtects: true } ? 2 * worth : worth;
            if (cell.CanDamageCell && Targeted[i] < cell.grade)
            {
                _values[i].freeValue += step;
                return;
            }
            if (chip is { CanDamage: true } && Targeted[i] < chip.TotalGrade)
            {
                _values[i].freeValue += step;
                // A piece that can fall does not hold up the column for good, so the cells below
                // it gain value too; a fixed one has to go first.
                if (!chip.Fallable) return;
            }
            // Another piece of this type can have its own walk, and going on would then count the
            // cells below it twice.
            if (chip?.type == type || cell.exit) return;
        }
    }

    void AddToBlock(int baseIndex, int worth)
    {
        // Hits shared by a block are entered for all its parts, so they can be read from the base
        // cell.
        if (Targeted[baseIndex] >= controller.MultiCellGrade(baseIndex)) return;
        foreach (var part in controller.Get2By2Indexes(baseIndex))
            if (controller.Cells[part]!.CanDamageCell)
                _values[part].freeValue += worth;
    }
}
