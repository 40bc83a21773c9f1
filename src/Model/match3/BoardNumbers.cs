/*
 * Numbers the pieces, cells, goals and mechanics of a board in four separate enums, each nested in
 * the class that uses it. The numberings are independent, so the same name can have different
 * values: PENDANT is 5 as a chip but 3 as a goal and as a mechanic. Convert between the enums by
 * name or an explicit mapping, not by a cast.
 */
namespace match3.model;

// The numbers that levels, records and saved games use for things on a board. They never change, and new ones are added at the end. PieceKinds and
// ObstacleKinds describe each of them.

partial class GameFieldChipData
{
    public enum TYPE
    {
        COLOR = 0,
        BOMB = 1,
        LINEAR = 2,
        MULTI = 3,
        PINATA = 4,
        PENDANT = 5,
        FISH = 6,
        COCKTAIL = 7,
        FLOATER = 8,
        COCONUT = 9,
        FLY = 10,
        RUBY = 11,
        CRAB_IN_SUB = 12,
        /// <summary>
        /// Not the default: an unset field is 0, which reads as COLOR.
        /// </summary>
        EMPTY = 13,
        BALL = 14,
        ICE_CREAM = 15,
        BELL = 16,
        BONUS = 17,
        KEY = 18,
        GEODE = 19,
        OYSTER = 20,
        COFFEE = 21,
        MK = 22,
        POPCORN_BAG = 23,
        DONUT = 24,
    }
}

partial class GameFieldCellData
{
    public enum TYPE
    {
        /// <summary>
        /// Named values start at 1 and skip 3, so a cell left at 0 matches no member.
        /// </summary>
        REGULAR = 1,
        BOX = 2,
        WATER = 4,
        STATUE = 5,
        FLOWER_BED = 6,
        CAMERA = 7,
        CAKE = 8,
        MINIBAR = 9,
        PENDANT_BOX = 10,
        FLOWER_POT = 11,
        CHEST = 12,
        FRIDGE = 13,
        TYR = 14,
        MONKEY = 15,
        SAFE = 16,
        POPCORN_MACHINE = 17,
        UMBRELLA = 18,
    }
}

partial class GoalData
{
    /// <summary>Goals have the names of their mechanics.</summary>
    public enum GOAL_TYPE
    {
        COLOR = 0,
        BOX = 1,
        TILE = 2,
        PENDANT = 3,
        RUNE = 4,
        FISH = 5,
        COCKTAIL = 6,
        PINATA = 7,
        COFFEE = 8,
        FLOATER = 9,
        COCONUT = 10,
        RUBY = 11,
        CRAB_IN_SUB = 12,
        STATUE = 13,
        /// <summary>
        /// 14 and 16 have no goal, so a loop over the numbers meets undefined values.
        /// </summary>
        FLOWER_BED = 15,
        /// <summary>
        /// From here to MONKEY, a goal is one above its mechanic: BALL is 17 here and 16 there.
        /// </summary>
        BALL = 17,
        CAMERA = 18,
        CLOUD = 19,
        ICE_CREAM = 20,
        CAKE = 21,
        HARD_TILE = 22,
        MINIBAR = 23,
        BELL = 24,
        COLOR_BOX = 25,
        PENDANT_BOX = 26,
        BONUS = 27,
        FLOWER_POT = 28,
        CHEST = 29,
        TOWEL = 30,
        FRIDGE = 31,
        GEODE = 32,
        TYR = 33,
        OYSTER = 34,
        MAT = 35,
        MONKEY = 36,
        /// <summary>
        /// From here on, a goal is four below its mechanic: POPCORN is 37 here and 41 there.
        /// </summary>
        POPCORN = 37,
        HIDDEN_FIELD = 38,
        CARPET = 39,
        UMBRELLA = 40,
        DONUT = 41,
    }
}

partial class LevelData
{
    /// <summary>
    /// Contains the name of every goal, plus mechanics that cannot be a goal, such as SAFE and
    /// CHAIN.
    /// </summary>
    public enum Mechanics
    {
        COLOR = 0,
        BOX = 1,
        TILE = 2,
        PENDANT = 3,
        RUNE = 4,
        FISH = 5,
        COCKTAIL = 6,
        PINATA = 7,
        COFFEE = 8,
        FLOATER = 9,
        COCONUT = 10,
        RUBY = 11,
        CRAB_IN_SUB = 12,
        STATUE = 13,
        /// <summary>
        /// Has no goal; up to FLOWER_BED, the other mechanics share their goals' numbers.
        /// </summary>
        SPEC_CHIPS = 14,
        FLOWER_BED = 15,
        BALL = 16,
        CAMERA = 17,
        CLOUD = 18,
        ICE_CREAM = 19,
        CAKE = 20,
        HARD_TILE = 21,
        MINIBAR = 22,
        BELL = 23,
        COLOR_BOX = 24,
        PENDANT_BOX = 25,
        BONUS = 26,
        FLOWER_POT = 27,
        CHEST = 28,
        TOWEL = 29,
        FRIDGE = 30,
        GEODE = 31,
        TYR = 32,
        OYSTER = 33,
        MAT = 34,
        MONKEY = 35,
        SAFE = 36,
        AMBER = 37,
        CHAIN = 38,
        ICE = 39,
        FENCE = 40,
        POPCORN = 41,
        HIDDEN_FIELD = 42,
        CARPET = 43,
        UMBRELLA = 44,
        DONUT = 45,
        MK = 46,
        WATER = 47,
    }
}
