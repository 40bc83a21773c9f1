/*
 * Turns what happens on the board, such as destroyed pieces and broken obstacles, into progress on
 * the level's goals. The public methods choose the goal type and the moment the panel shows the
 * gain, then hand over to Collect, which finds the goal, adds the count, records it and reports a
 * win. Bonus coins can also go another way, through ForceCollectBonus to a goal set beforehand
 * with SetMTGoal. The goals list is shared with the queries of the class, which read the same
 * progress. Screen, effects and recorder are optional, so counting works without them.
 */
using match3.model;
using static match3.model.GoalData;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.rules;

/// <summary>Counts the goals of a level. Delays are in logic seconds from the current step.</summary>
public sealed partial class GameFieldGoalsController(List<GoalData> goals)
{
    /// <summary>
    /// Null until SetMTGoal is called. It is reached directly and not through Collect, so its coins
    /// are neither recorded nor followed by a win check.
    /// </summary>
    GoalData? _mtGoal;

    /// <summary>Counts towards the first goal of that type and colour. Returns whether there was one.</summary>
    /// <param name="delay">Seconds until the panel shows it.</param>
    public bool Collect(GameFieldLogicCore logicCore, GOAL_TYPE type, int count, float delay, uint color)
    {
        var screen = logicCore.LogicController;
        // Comes before the goal is looked up, so the screen hears of the count even when the level
        // has no such goal.
        screen?.AdditionalGoalAllBlockers(type, count);

        // Colour 0 in the argument matches a goal of whatever colour, but a goal of colour 0 is
        // not found for a coloured argument; Find is more lenient there.
        var index = goals.FindIndex(goal => goal.type == type && (color == 0 || color == goal.color));
        // Only the first match is considered. If it is reached already the result is false, and
        // callers that wait for the result show no icon.
        if (index < 0 || goals[index].IsGoalReached) return false;

        goals[index].Reach(count, delay, screen?.MainThread);
        logicCore.Recorder?.Rec(nameof(IGameFieldLogicController.GoalReach), index, count, delay);
        screen?.GoalReachDelay(delay);
        // Checked after Reach, so that the count just added can complete the level. The win gets
        // the same delay as the count and so does not run ahead of the panel.
        if (CheckAllGoalsCompleted()) screen?.LevelWinInvoke(delay);
        return true;
    }

    /// <summary>
    /// TrueForAll holds for an empty list, so without the test of Count a level without goals would
    /// be won at its first step.
    /// </summary>
    public bool CheckAllGoalsCompleted() => goals.Count > 0 && goals.TrueForAll(goal => goal.IsGoalReached);

    /// <summary>Sets the goal for the coins of magic time.</summary>
    public void SetMTGoal(GoalData goal) => _mtGoal = goal;

    /// <summary>
    /// The duration depends on the parity of the index: 0.9 s for even cells, 1 s for odd ones.
    /// With a delay of 0.5 an odd cell counts at 1.5 s, just as its icon lands.
    /// </summary>
    public void ForceCollectBonus(int index, GameFieldLogicCore logicCore, int count, float delay)
    {
        // Neighbouring coins land one after another.
        var duration = index % 2 * 0.1f + 0.9f;
        logicCore.Effects?.Goals.ShowGoalVFX(index, GOAL_TYPE.BONUS, 0, delay, duration, 0.55f, 0.7f);
        _mtGoal?.Reach(count, duration + delay, logicCore.LogicController?.MainThread);
    }

    public void CollectRune(GameFieldLogicCore logicCore, (float x, float y) position, GameFieldRuneData.RUNE_TYPE type, float delay)
    {
        // Used for both the flight and the count, so the number changes when the rune arrives: a
        // delay of 0.2 gives 1.7 s. The effect is shown only if the rune counted.
        const float duration = 1.5f;
        if (Collect(logicCore, GOAL_TYPE.RUNE, 1, delay + duration, 0))
            logicCore.Effects?.Goals.ShowRuneGoalVFX(position.x, position.y, type, delay, duration);
    }

    public void CollectFlowerBed(GameFieldLogicCore logicCore, int count, float delay) =>
        Collect(logicCore, GOAL_TYPE.FLOWER_BED, count, delay, 0);

    public void CollectCloud(GameFieldLogicCore logicCore, float delay) => Collect(logicCore, GOAL_TYPE.CLOUD, 1, delay, 0);

    public void CollectHiddenField(GameFieldLogicCore logicCore, float delay) => Collect(logicCore, GOAL_TYPE.HIDDEN_FIELD, 1, delay, 0);

    public void CollectCarpet(GameFieldLogicCore logicCore, float delay) => Collect(logicCore, GOAL_TYPE.CARPET, 1, delay, 0);

    public void CollectCamera(GameFieldLogicCore logicCore, int index, float delay, uint cameraColor) =>
        CollectFlying(logicCore, GOAL_TYPE.CAMERA, index, delay, cameraColor, 1);

    public void CollectMonkey(GameFieldLogicCore logicCore, int index, float delay) =>
        CollectFlying(logicCore, GOAL_TYPE.MONKEY, index, delay, 0, 0.7f);

    public void CollectTowel(GameFieldLogicCore logicCore, int index, float delay) =>
        CollectFlying(logicCore, GOAL_TYPE.TOWEL, index, delay, 0, 1);

    public void CollectCake(GameFieldLogicCore logicCore, float delay)
    {
        // Does not depend on the goal: the device vibrates even where cakes are not collected.
        logicCore.Vibrate(Vibration.Short, delay);
        Collect(logicCore, GOAL_TYPE.CAKE, 1, delay, 0);
    }

    public void CollectChest(GameFieldLogicCore logicCore, float delay)
    {
        logicCore.Vibrate(Vibration.Short, delay);
        Collect(logicCore, GOAL_TYPE.CHEST, 1, delay, 0);
    }

    public void CollectFridgeBottle(GameFieldLogicCore logicCore, float delay)
    {
        Collect(logicCore, GOAL_TYPE.FRIDGE, 1, delay, 0);
        logicCore.Vibrate(Vibration.Short, delay);
    }

    public void CollectMinibar(GameFieldLogicCore logicCore, float delay) => Collect(logicCore, GOAL_TYPE.MINIBAR, 1, delay, 0);

    public void CollectPendantBox(GameFieldLogicCore logicCore, float delay) => Collect(logicCore, GOAL_TYPE.PENDANT_BOX, 1, delay, 0);

    public void CollectTyr(GameFieldLogicCore logicCore, float delay) => Collect(logicCore, GOAL_TYPE.TYR, 1, delay, 0);

    public void CollectUmbrella(GameFieldLogicCore logicCore, float delay) => Collect(logicCore, GOAL_TYPE.UMBRELLA, 1, delay, 0);

    public void CollectMat(GameFieldLogicCore logicCore, float delay) => Collect(logicCore, GOAL_TYPE.MAT, 1, delay, 0);

    public void CollectPopcorn(GameFieldLogicCore logicCore, float delay) => Collect(logicCore, GOAL_TYPE.POPCORN, 1, delay, 0);

    /// <summary>
    /// Adds one second to the delay. Unlike ForceCollectBonus this looks for a BONUS goal in the
    /// goals list, so the coins are recorded and can complete the level.
    /// </summary>
    public void CollectSafeCoin(GameFieldLogicCore logicCore, float delay, int count) =>
        Collect(logicCore, GOAL_TYPE.BONUS, count, delay + 1, 0);

    /// <summary>Counts a box, statue or glass just before the hit that removes it.</summary>
    public void CollectCell(GameFieldLogicCore logicCore, GameFieldCellData? cell, float delay)
    {
        // Works on values from before the hit, so 1 means that this hit takes the last layer.
        // Glass with a counter of 2 yields null at the first hit and a goal at the second. The
        // hard glass case must stay above the plain one, which would match it too. A null cell
        // falls through to null.
        GOAL_TYPE? goal = cell switch
        {
            { type: not CellType.REGULAR, grade: 1 } when ObstacleKinds.Of(cell) is { LosesGrades: true } kind => kind.Goal,
            { grade: 0, glassCounter: 1, isHardGlass: true } => GOAL_TYPE.HARD_TILE,
            { grade: 0, glassCounter: 1 } => GOAL_TYPE.TILE,
            _ => null,
        };
        if (goal is { } type) Collect(logicCore, type, 1, delay, 0);
    }

    /// <summary>Counts a destroyed piece. Its icon flies from the special it became part of, or from its own cell.</summary>
    /// <param name="specIndex">Cell of that special; -1 for none.</param>
    public bool CollectChip(GameFieldLogicCore logicCore, GameFieldChipData chip, int index, float delay, int specIndex)
    {
        const float coffeePause = 0.25f;
        const float coffeeHurry = 0.575f;
        // The local function below reads delay and flight when it is called, so a case may adjust
        // both before calling it.
        var flight = FlyDuration(logicCore, index);
        switch (chip.type)
        {
            case ChipType.COLOR:
                // Only colour pieces gather at the special; the other cases ignore specIndex. The
                // goal must have the piece's own colour, unless that colour is 0.
                return CollectFlyingChip(GOAL_TYPE.COLOR, specIndex >= 0 ? specIndex : index, chip.color, chip.color, 1, 1);
            case ChipType.COCKTAIL:
                // The colour only tints the icon; the goal is looked up with colour 0 and so takes
                // cocktails of whatever colour.
                return CollectFlyingChip(GOAL_TYPE.COCKTAIL, index, 0, chip.color, 1, 1);
            case ChipType.COFFEE:
                // The icon starts 0.25 s later but flies 0.575 s less, so coffee counts 0.325 s
                // earlier than a piece with the ordinary flight.
                delay += coffeePause;
                flight -= coffeeHurry;
                return CollectFlyingChip(GOAL_TYPE.COFFEE, index, 0, 0, 1, 0.5f);
            case ChipType.CRAB_IN_SUB when chip.additionalData == 1:
                if (!Collect(logicCore, GOAL_TYPE.CRAB_IN_SUB, 1, delay + flight, 0)) return false;
                logicCore.Effects?.Goals.ShowCookieGoalEffect(index, delay, flight);
                return true;
            // An empty helmet does not count. Keys and bags of popcorn count later, when their chest or machine is finished.
            case ChipType.CRAB_IN_SUB or ChipType.KEY or ChipType.POPCORN_BAG:
                return false;
            default:
                if (PieceKinds.Of(chip.type) is not { Goal: { } goal } kind) return false;
                // Kinds with a flight give the icon's start and end scale. Those without one count
                // at the plain delay and show no icon here.
                return kind.Flight is var (start, end) ? CollectFlyingChip(goal, index, 0, 0, start, end) : Collect(logicCore, goal, 1, delay, 0);
        }

        bool CollectFlyingChip(GOAL_TYPE goal, int from, uint goalColor, uint iconColor, float startScale, float endScale)
        {
            // The goal is asked first, so no icon flies for a goal that is missing or already
            // reached. The count is due when the flight ends.
            if (!Collect(logicCore, goal, 1, delay + flight, goalColor)) return false;
            logicCore.Effects?.Goals.ShowGoalVFX(from, goal, iconColor, delay, flight, startScale, endScale);
            return true;
        }
    }

    /// <summary>Counts an obstacle whose icon flies to the panel.</summary>
    void CollectFlying(GameFieldLogicCore logicCore, GOAL_TYPE type, int index, float delay, uint color, float endScale)
    {
        // The icon starts here without waiting for the result of Collect, unlike that of a
        // destroyed piece. The colour goes to the icon only, while the goal is looked up with
        // colour 0.
        var flight = FlyDuration(logicCore, index);
        logicCore.Effects?.Goals.ShowGoalVFX(index, type, color, delay, flight, 1, endScale);
        Collect(logicCore, type, 1, delay + flight, 0);
    }

    /// <summary>
    /// The flight time depends on the cell and the width of the field, so pieces hit together may
    /// be counted at different moments.
    /// </summary>
    static float FlyDuration(GameFieldLogicCore logicCore, int index) =>
        GameFieldGeometricUtil.GetGoalFlyTimeDuration(index, logicCore.FieldWidth);
}
