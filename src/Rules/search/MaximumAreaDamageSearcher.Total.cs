/*
 * Estimates the work that remains on the board as one sum of goal weights. FieldTotalValue
 * combines the goals' counters, the contents of the cells and the needed pieces that are still to
 * come. Things that a goal needs weigh a thousand times more than others, so they dominate the
 * sum. Pendants and fish are valued by the cells and layers on their way down, with an average
 * over the generators for those not yet present.
 */
using match3.model;
using static match3.model.GameFieldChipData;
using static match3.model.GoalData;
using CellType = match3.model.GameFieldCellData.TYPE;

namespace match3.rules.search;

partial class MaximumAreaDamageSearcher
{
    readonly GoalValues _goals = new(controller);

    public int FieldTotalValue()
    {
        var sum = FieldTotalPendantValue(TYPE.PENDANT) + FieldTotalPendantValue(TYPE.FISH)
            + Left(GOAL_TYPE.CAMERA) + Left(GOAL_TYPE.MONKEY) + Left(GOAL_TYPE.HIDDEN_FIELD) + Left(GOAL_TYPE.CARPET) + Left(GOAL_TYPE.FLOATER);
        foreach (var (_, length, _, _) in controller.Towels) sum += length * _goals.GoalValue(GOAL_TYPE.TOWEL, 1);
        foreach (var (_, _, _, _, count) in controller.Mats) sum += count * _goals.GoalValue(GOAL_TYPE.MAT, 1);
        for (int i = 0; i < controller.FieldArea; i++) sum += CellTotalValue(i);
        foreach (var (goal, color, left) in controller.GoalsController.AllGoalsLeft())
        {
            // Colour goals count by the pieces left to collect; CellTotalValue skips plain colour
            // pieces, so those on the board are not added there.
            if (goal == GOAL_TYPE.COLOR) sum += left * _goals.GoalValue(goal, 1, color);
            sum += MissingChipsValue(goal, color, left);
        }
        return sum;

        int Left(GOAL_TYPE goal) => controller.GoalsController.GoalLeft(goal, 0) * _goals.GoalValue(goal, 1);
    }

    /// <summary>Returns the value of needed pieces that have not entered the board yet.</summary>
    int MissingChipsValue(GOAL_TYPE goal, uint color, int left)
    {
        if (GameFieldGoalsController.GetChipTypeByGoal(goal) is not { } type || type == TYPE.RUBY || PieceKinds.Of(type).IsUnbreakable) return 0;
        if (type == TYPE.POPCORN_BAG) left = controller.GetTotalPopcornMachinesBagsLeft();
        // With 5 left and 3 on the board, 2 are missing, each worth the sum of its grades. A
        // surplus on the board gives 0, not a deduction.
        var missing = left - controller.CountFieldChips(type, color, true);
        // The last argument stands for additional data: with 0, GoalValue would treat a
        // CRAB_IN_SUB as not wanted.
        return missing <= 0 ? 0 : missing * _goals.SumOfGrades(goal, PieceKinds.Of(type).Grades, color, 1);
    }

    /// <summary>
    /// Layers of one cell add up independently. Whatever has no goal type adds 0, because GoalValue
    /// then has no weight to look up.
    /// </summary>
    int CellTotalValue(int index)
    {
        if (controller.Cells[index] is not { } cell) return 0;

        var sum = 0;
        if (cell.inCloud) sum += _goals.GoalValue(GOAL_TYPE.CLOUD, 1);
        // A counter of 2 adds the weights of grade 1 and grade 2, as both hits are still to come.
        if (cell.glassCounter > 0) sum += _goals.SumOfGrades(_goals.GetGlassGoal(index), (int)cell.glassCounter);
        if (cell.type == CellType.WATER) sum += (int)cell.grade * _goals.GoalValue(GOAL_TYPE.FLOATER, 1);
        // An obstacle of two by two cells is added only at its base cell, or it would count four
        // times.
        if (ObstacleKinds.Of(cell).LosesGrades)
            sum += _goals.SumOfGrades(GameFieldGoalsController.GetCellGoalType(cell), (int)cell.grade);
        else if (cell.Is2By2 && cell.baseIndex == index)
            sum += _goals.SumOfGrades(GameFieldGoalsController.GetCellGoalType(cell), controller.MultiCellGrade(index));
        if (controller.Chips[index] is { } chip && chip.type != TYPE.COLOR)
            sum += _goals.SumOfGrades(GameFieldGoalsController.GetChipGoalType(chip.type), chip.TotalGrade, chip.color, chip.additionalData);
        return sum;
    }

    /// <summary>Returns the value of the distances that pendants or fish still have to fall.</summary>
    int FieldTotalPendantValue(TYPE type)
    {
        var goal = GameFieldGoalsController.GetChipGoalType(type)!.Value;
        var needed = controller.GoalsController.GoalLeft(goal, 0);
        if (needed == 0) return 0;

        var way = 0;
        var present = 0;
        for (int i = 0; i < controller.FieldArea; i++)
        {
            if (controller.Chips[i]?.type != type) continue;
            way += GetPendantPathLength(type, i, false);
            present++;
        }
        var worth = _goals.GoalValue(goal, 1);
        // With 3 needed, 2 present that have 4 and 6 to go, and an average way of 8, the result is
        // (10 + 8) * worth.
        return way * worth + (int)(Math.Max(needed - present, 0) * AverageWay(type) * worth);
    }

    /// <summary>
    /// Without a generator for the type, the full height of the field is assumed. The cast keeps
    /// fractions: ways of 7 and 8 give 7.5.
    /// </summary>
    float AverageWay(TYPE type)
    {
        var way = 0;
        var count = 0;
        foreach (var generator in controller.GeneratorsController.GetAllGeneratorIndexes())
        {
            if (!controller.GeneratorsController.CanGenerateChip(generator, type)) continue;
            way += GetPendantPathLength(type, generator, true);
            count++;
        }
        return count == 0 ? controller.FieldHeight : (float)way / count;
    }

    /// <summary>Counts the cells down to the exit, and the protective layers in the way.</summary>
    int GetPendantPathLength(TYPE type, int start, bool fromGenerator)
    {
        var length = 0;
        var behindAnother = false;
        for (var i = start; i < controller.FieldArea; i += controller.FieldWidth)
        {
            // Holes in the column are passed over and add no length.
            if (controller.Cells[i] is not { } cell) continue;
            // The way past a blocker is taken as the rest of the column: in row 4 of a field 9
            // high, it adds 5.
            if (cell.IsPermanentBlocker) return length + controller.FieldHeight - controller.IndexToIndexedY(i);

            var chip = controller.Chips[i];
            // From here on, layers are not added again for the new piece, since the piece ahead
            // has them on its own way.
            if (chip?.type == type && fromGenerator) behindAnother = true;
            // The rest of the column is counted for the lower piece, so the shared way is not
            // added twice.
            if (chip?.type == type && !fromGenerator && i != start) return length;
            if (chip != null && !behindAnother) length += chip.ProtectsGrade;
            // A resting piece has already reached its start cell, but a generated one must still
            // enter it: from row 0 to an exit in row 3 makes 3 or 4.
            if (i != start || fromGenerator) length++;
            if (cell.exit) return length;
        }
        return length;
    }
}
