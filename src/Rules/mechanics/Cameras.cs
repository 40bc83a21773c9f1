/*
 * Handles hits on cameras and monkeys. Each hit is first credited to its goal, and RemoveAll then
 * checks what is left of that goal and clears every obstacle of the kind when nothing is. The
 * returned result tells the caller whether the obstacle survived.
 */
using match3.model;
using static match3.model.GoalData;
using DelayType = match3.rules.GameFieldDelays.DelayType;

namespace match3.rules.mechanics;

/// <summary>Cameras and monkeys yield something with every hit. All of them disappear once the goal is reached.</summary>
public static class Cameras
{
    const int PhotoColors = 9;
    const float CameraRemoveDelay = 0.38f;
    const float MonkeyRemoveDelay = 0.5f;

    public static ATTACK_RESULT AttackCamera(GameFieldLogicCore core, int index, float delay)
    {
        // Gives 0 to 8. The draw comes from OtherRandom, so it does not advance LogicRandom.
        var color = (uint)core.OtherRandom.Next(PhotoColors);
        core.Effects?.Obstacles.AttackCamera(index, delay);
        core.GoalsController.CollectCamera(core, index, delay, color);
        return RemoveAll(core, GOAL_TYPE.CAMERA, GameFieldCellData.TYPE.CAMERA, delay, CameraRemoveDelay);
    }

    public static ATTACK_RESULT AttackMonkey(GameFieldLogicCore core, int index, float delay)
    {
        core.Effects?.Obstacles.AttackMonkey(index, delay);
        core.GoalsController.CollectMonkey(core, index, delay);
        return RemoveAll(core, GOAL_TYPE.MONKEY, GameFieldCellData.TYPE.MONKEY, delay, MonkeyRemoveDelay);
    }

    static ATTACK_RESULT RemoveAll(GameFieldLogicCore core, GOAL_TYPE goal, GameFieldCellData.TYPE type, float delay, float removeDelay)
    {
        // Has to run after the hit was collected, or the hit that completes the goal would still
        // return DAMAGE.
        if (core.GoalsController.GoalLeft(goal, 0) > 0) return ATTACK_RESULT.DAMAGE;

        for (int i = 0; i < core.FieldArea; i++)
        {
            if (core.Cells[i]?.type != type) continue;
            // The removal effect starts when the hit lands, the cell is freed later: for a hit at
            // 0.2, a camera's cell at 0.58 and a monkey's at 0.7.
            core.FreeCell(i, delay + removeDelay, DelayType.HARD);
            if (type == GameFieldCellData.TYPE.CAMERA) core.Effects?.Obstacles.RemoveCamera(i, core.Cells[i]!.GetData(true), delay);
            else core.Effects?.Obstacles.RemoveMonkey(i, core.Cells[i]!.GetData(true), delay);
        }
        return ATTACK_RESULT.DESTRUCTION;
    }
}
