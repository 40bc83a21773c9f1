using match3.model;
using static match3.model.GoalData;
using Mechanics = match3.model.LevelData.Mechanics;

namespace match3.rules.search;

/// <summary>The values of things on the board: their tuned weights, multiplied by a thousand while a goal needs them.</summary>
public sealed class GoalValues(GameFieldLogicCore controller)
{
    public const int GoalMultiplier = 1000;

    /// <param name="goal">The goal that it counts towards, if any.</param>
    /// <param name="grade">The grade that a hit would take.</param>
    /// <param name="add">The piece's additional data.</param>
    /// <param name="mechanic">The mechanic whose weight applies, if not that of the goal.</param>
    public int GoalValue(GOAL_TYPE? goal, int grade, uint color = 0, uint add = 0, Mechanics? mechanic = null)
    {
        if (goal is not { } type) return mechanic is { } only ? GetWeight(only, grade) : 0;

        var isWanted = type == GOAL_TYPE.FLOWER_POT || controller.GoalsController.GoalLeft(type, type == GOAL_TYPE.COCKTAIL ? 0 : color) > 0;
        // A submarine without its crab does not count.
        if (type == GOAL_TYPE.CRAB_IN_SUB && add == 0) isWanted = false;

        var isFlower = type == GOAL_TYPE.COLOR && color == GameFieldChipData.FLOWER_COLOR && controller.HasFlowerPotMechanic;
        var weight = isFlower ? GetWeight(Mechanics.FLOWER_POT, 3)
            : (mechanic ?? GameFieldGoalsController.GetMechanicTypeByGoal(type)) is { } weighted ? GetWeight(weighted, grade)
            : 0;
        return isWanted ? weight * GoalMultiplier : weight;
    }

    public GOAL_TYPE GetGlassGoal(int index) =>
        controller.HasRuneAt(index) ? GOAL_TYPE.RUNE : controller.Cells[index]!.isHardGlass ? GOAL_TYPE.HARD_TILE : GOAL_TYPE.TILE;

    /// <summary>Returns the total value of all grades of a piece or an obstacle.</summary>
    public int SumOfGrades(GOAL_TYPE? goal, int grades, uint color = 0, uint add = 0)
    {
        var sum = 0;
        for (int grade = 1; grade <= grades; grade++) sum += GoalValue(goal, grade, color, add);
        return sum;
    }

    int GetWeight(Mechanics mechanic, int grade) => controller.Match3Config.Mechanics?.GetWeight(mechanic, grade) ?? 0;
}
