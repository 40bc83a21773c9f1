/*
 * Resolves hits on obstacles that cover four cells. A hit may land on any of the four, so the
 * attack methods first go to the base cell through baseIndex; that cell holds the grade, while a
 * minibar keeps one bottle colour in each of its cells. The attack then updates the view and ends
 * either in Damage, which keeps the obstacle, or in Free, which clears its four cells.
 * PendantBoxes uses both helpers too.
 */
using match3.model;
using DelayType = match3.rules.GameFieldDelays.DelayType;

namespace match3.rules.mechanics;

/// <summary>Two-by-two obstacles that are emptied hit by hit: cakes, minibars, fridges and safes.</summary>
public static class Containers
{
    /// <summary>
    /// Grade before the first hit. Opening lowers it to 9, so nine further hits empty the cake.
    /// </summary>
    const uint ClosedCake = 10;
    const float FallDelay = 0.2f;
    const float SlowFallDelay = 0.38333333f;

    /// <summary>The first hit opens the cake, each further one takes a piece.</summary>
    public static ATTACK_RESULT AttackCake(GameFieldLogicCore core, int index, float delay)
    {
        var baseIndex = core.Cells[index]!.baseIndex;
        // Holds the grade before the hit, unlike in the fridge and the safe, which decrement
        // first.
        var grade = core.Cells[baseIndex]!.grade--;
        core.Effects?.Obstacles.UpdateCake(baseIndex, grade - 1, delay);
        if (grade == ClosedCake)
        {
            Damage(core, baseIndex, 0);
            foreach (var cell in core.Get2By2Indexes(baseIndex)) core.Results!.SetDelay(cell, delay + FallDelay, DelayType.REGULAR);
            return ATTACK_RESULT.DAMAGE;
        }

        core.GoalsController.CollectCake(core, delay + GameFieldGeometricUtil.GetGoalFlyTimeDuration(index, core.FieldWidth));
        // A piece taken at grade 2 leaves 1 and the cake stays; one taken at grade 1 was the last
        // and frees the cells.
        return grade > 1 ? ATTACK_RESULT.DAMAGE : Free(core, baseIndex, delay + SlowFallDelay, DelayType.REGULAR);
    }

    /// <summary>A match takes a bottle of its colour, a blast takes any.</summary>
    public static ATTACK_RESULT AttackMinibar(GameFieldLogicCore core, int index, uint color, float delay)
    {
        var baseIndex = core.Cells[index]!.baseIndex;
        var cells = core.Get2By2Indexes(baseIndex);
        // Gives a slot from 0 to 3 in cells, not a board index; colour 0 marks an empty slot. With
        // colours 3, 5, 3, 0 a match of 3 takes slot 2, a match of 5 takes slot 1, and a blast
        // takes slot 2.
        var bottle = Array.FindLastIndex(cells, cell => core.Cells[cell]!.color is not 0 and var held && (color == 0 || held == color));
        if (bottle < 0) return ATTACK_RESULT.NONE;

        core.Cells[cells[bottle]]!.color = 0;
        core.GoalsController.CollectMinibar(core, delay);
        var isEmpty = core.MinibarGrade(baseIndex) == 0;
        core.Effects?.Obstacles.UpdateMinibar(baseIndex, bottle, delay, isEmpty);
        return isEmpty ? Free(core, baseIndex, delay + FallDelay, DelayType.REGULAR) : Damage(core, baseIndex, color);
    }

    public static ATTACK_RESULT AttackFridge(GameFieldLogicCore core, int index, float delay)
    {
        const float secondBottle = 1 / 15f;
        var baseIndex = core.Cells[index]!.baseIndex;
        var grade = --core.Cells[baseIndex]!.grade;
        core.Effects?.Obstacles.UpdateFridge(baseIndex, grade, delay);
        if (grade > 0) return Damage(core, baseIndex, 0);

        // Bottles count for the goal only when the fridge breaks, both at once but landing 1/15
        // apart.
        var landing = delay + GameFieldGeometricUtil.GetGoalFlyTimeDuration(index, core.FieldWidth);
        core.GoalsController.CollectFridgeBottle(core, landing);
        core.GoalsController.CollectFridgeBottle(core, landing + secondBottle);
        return Free(core, baseIndex, delay + SlowFallDelay, DelayType.REGULAR);
    }

    public static ATTACK_RESULT AttackSafe(GameFieldLogicCore core, int index, float delay)
    {
        var baseIndex = core.Cells[index]!.baseIndex;
        var grade = --core.Cells[baseIndex]!.grade;
        core.Effects?.Obstacles.UpdateSafe(baseIndex, grade, delay);
        return grade > 0 ? Damage(core, baseIndex, 0) : Free(core, baseIndex, delay + FallDelay, DelayType.REGULAR);
    }

    /// <summary>Marks the obstacle, so that the same blast does not hit its colour again.</summary>
    internal static ATTACK_RESULT Damage(GameFieldLogicCore core, int baseIndex, uint color)
    {
        foreach (var cell in core.Get2By2Indexes(baseIndex)) core.Results!.destroyResult[cell] = (ATTACK_RESULT.DAMAGE, color);
        return ATTACK_RESULT.DAMAGE;
    }

    /// <summary>Turns the obstacle into four plain cells.</summary>
    internal static ATTACK_RESULT Free(GameFieldLogicCore core, int baseIndex, float delay, DelayType type)
    {
        foreach (var cell in core.Get2By2Indexes(baseIndex)) core.FreeCell(cell, delay, type);
        return ATTACK_RESULT.DESTRUCTION;
    }
}
