/*
 * Compares the count of each goal with the most that the level can provide. CheckGoals validates a
 * goal and then asks Supply, which picks a way of counting by goal type: cells, obstacles, entries
 * in the level's lists, or pieces on the board and in generators. Sources that never run dry yield
 * Unlimited.
 */
using static match3.model.GoalData;
using CellType = match3.model.GameFieldCellData.TYPE;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace match3.model;

/// <summary>Checks whether the level provides enough for its goals.</summary>
partial class LevelCheck
{
    /// <summary>
    /// Passes the comparison with any goal count. It must be returned as it is, because adding to
    /// it would overflow.
    /// </summary>
    internal const int Unlimited = int.MaxValue;

    /// <summary>Returns the maximum that an attempt can collect, if the level is otherwise correct.</summary>
    internal int Supply(GoalData goal) => goal.type switch
    {
        GOAL_TYPE.COLOR => ColorSupply(goal.color),
        GOAL_TYPE.TILE => CountCells(cell => cell is { glassCounter: > 0, isHardGlass: false }),
        GOAL_TYPE.HARD_TILE => CountCells(cell => cell is { glassCounter: > 0, isHardGlass: true }),
        // These yield something with every hit until the goal is reached.
        GOAL_TYPE.CAMERA => CountCells(CellType.CAMERA) > 0 ? Unlimited : 0,
        GOAL_TYPE.MONKEY => CountCells(CellType.MONKEY) > 0 ? Unlimited : 0,
        GOAL_TYPE.MINIBAR => _obstacles.Sum(obstacle => TypeAt(obstacle.Key) == CellType.MINIBAR ? obstacle.Value.Count : 0),
        GOAL_TYPE.CAKE => 9 * CountObstacles(CellType.CAKE),
        GOAL_TYPE.FRIDGE => 2 * CountObstacles(CellType.FRIDGE),
        GOAL_TYPE.CLOUD => level.clouds.Distinct().Count(),
        GOAL_TYPE.HIDDEN_FIELD => level.hiddenFields.Distinct().Count(),
        GOAL_TYPE.CARPET => level.carpets.Count > 0 ? CountCells(_ => true) - level.carpets.Distinct().Count() : 0,
        GOAL_TYPE.RUNE => level.runes.Count(rune => rune != 0),
        GOAL_TYPE.TOWEL => level.towels.Count / 2,
        GOAL_TYPE.MAT => level.mats.Count / 4,
        GOAL_TYPE.PENDANT => PieceSupply(ChipType.PENDANT, 3 * CountObstacles(CellType.PENDANT_BOX)),
        // Nothing counts towards it, because flowers count as pieces of their colour.
        GOAL_TYPE.FLOWER_POT => 0,
        _ when PieceKinds.TypeFor(goal.type) is { } type and not (ChipType.KEY or ChipType.POPCORN_BAG) => PieceSupply(type, 0),
        _ => CountObstacles(goal.type),
    };

    void CheckGoals()
    {
        Expect(level.isBonus || level.goals.Count > 0, "there are no goals");
        for (int i = 0; i < level.goals.Count; i++)
        {
            var goal = level.goals[i];
            var name = $"goal {i + 1}, {goal.type}:";
            Expect(Enum.IsDefined(goal.type), $"{name} there is no such goal");
            Expect(goal.count > 0, $"{name} there is nothing to collect");
            Expect(level.isBonus || !goal.IsOpenEnded, $"{name} it is never reached, except on a bonus level");
            // FindIndex returns the first match, so if goals 1 and 3 are equal, only goal 3 is
            // reported. Goals of one type with different colours are not duplicates.
            Expect(level.goals.FindIndex(other => other.type == goal.type && other.color == goal.color) == i, $"{name} it is listed twice");
            // Colour 0 must not reach Supply: HasWeight would read index -1, and PieceSupply takes
            // 0 to mean any colour.
            if (goal is { type: GOAL_TYPE.COLOR, color: 0 }) Expect(false, $"{name} it needs a colour");
            else if (!goal.IsOpenEnded) Expect(Supply(goal) >= goal.count, $"{name} the level only has {Supply(goal)} of {goal.count}");
        }
    }

    int ColorSupply(uint color)
    {
        // One generator with a weight for the colour is enough, since it can go on producing it.
        // Without any, only the pieces counted by PieceSupply remain.
        var refilled = level.generatorsData.Exists(generator => HasWeight(generator.colorsWeights, color))
            || (color == GameFieldChipData.FLOWER_COLOR && CountCells(CellType.FLOWER_POT) > 0);
        return refilled ? Unlimited : PieceSupply(ChipType.COLOR, 0, color);
    }

    /// <summary>Returns the pieces on the board, from generators and from other sources.</summary>
    int PieceSupply(ChipType type, int others, uint color = 0)
    {
        // A listed item makes the supply endless whatever its weight, step or max; max limits only
        // the pieces visible at one time.
        if (level.generatorsData.Exists(generator => generator.generatorEntities.Exists(item => Counts(item.chip)))) return Unlimited;
        // With two pendant boxes, others is 6; one pendant in a generator's chips and one on the
        // board make 8. A colourless piece counts for every colour with a weight, so the result is
        // an upper bound and one piece can serve several goals.
        return others + level.generatorsData.Sum(generator => generator.chips.Count(Counts))
            + Enumerable.Range(0, Area).Count(index => CellAt(index) != Hole && Counts(ChipAt(index)));

        // A submarine may be empty. A piece without a colour gets one of the level's.
        bool Counts(uint chip) => GameFieldChipData.GetType(chip) == type
            && (type != ChipType.CRAB_IN_SUB || GameFieldChipData.GetAdditionalData(chip) == 1)
            && (color == 0 || GameFieldChipData.GetColor(chip) == color || (GameFieldChipData.GetColor(chip) == 0 && HasWeight(level.colorsWeights, color)));
    }

    /// <summary>
    /// Colours count from 1, so with weights 0 and 5, colour 2 reads the 5 and has weight, while
    /// colour 3 is past the end and has none. The caller must exclude 0, as Counts does.
    /// </summary>
    static bool HasWeight(List<uint> weights, uint color) => color <= weights.Count && weights[(int)color - 1] > 0;

    int CountCells(CellType type) => CountCells(cell => cell.type == type);

    /// <summary>
    /// Counts cells, not obstacles; holes are skipped before decoding.
    /// </summary>
    int CountCells(Func<GameFieldCellData, bool> condition) =>
        Enumerable.Range(0, Area).Count(index => CellAt(index) != Hole && condition(new GameFieldCellData(CellAt(index))));

    /// <summary>
    /// Large obstacles are counted once each through their key in _obstacles, small ones cell by
    /// cell. Without the IsLarge test, large ones would be counted again in the second part.
    /// </summary>
    int CountObstacles(GOAL_TYPE goal) => _obstacles.Keys.Count(index => ObstacleKinds.Of(CellAt(index)).Goal == goal)
        + CountCells(cell => ObstacleKinds.Of(cell) is { IsLarge: false } kind && kind.Goal == goal);

    /// <summary>
    /// Counts keys of _obstacles, so Supply can multiply by a fixed yield per obstacle: two cakes
    /// give 9 * 2 = 18.
    /// </summary>
    int CountObstacles(CellType type) => _obstacles.Keys.Count(index => TypeAt(index) == type);
}
