/*
 * Names the sources of start boosters, the outcomes of a level and the counters for events. The
 * first and last are dictionary keys in the attempt's state: each booster source has its own list,
 * and a counter that was never touched reads as 0.
 */
namespace match3.model;

partial class LevelData
{
    /// <summary>
    /// The attempt creates a list for each value found here, so a new source needs no further setup
    /// before GetStartBoosters can look it up.
    /// </summary>
    public enum StartBoosterSourceType
    {
        WindowSelect = 0,
        ChestEvent = 1,
        BoughtAfterLose = 2,
        SkillEvent = 3,
    }

    /// <summary>How a level ended.</summary>
    public enum END_RESON
    {
        NONE = 0,
        WIN = 1,
        LOSE = 2,
    }

    /// <summary>What running events count in an attempt. MT stands for magic time.</summary>
    public enum AdditionalGoalType
    {
        Leaf = 0,
        Apple = 1,
        Blueberry = 2,
        Banana = 3,
        Shell = 4,
        Flower = 5,
        /// <summary>
        /// The distance to the MT partner varies, 6 from Leaf to LeafMT but 4 from UseRocket to
        /// UseRocketMT, so one cannot be computed from the other.
        /// </summary>
        LeafMT = 6,
        AppleMT = 7,
        BlueberryMT = 8,
        BananaMT = 9,
        ShellMT = 10,
        FlowerMT = 11,
        CreateRocket = 12,
        CreateSweeper = 13,
        CreateBomb = 14,
        CreatePinwheel = 15,
        CreateAnySpecChips = 16,
        MatchAnySpecChipsWithAnySpecChips = 17,
        MatchSweeperWithSweeper = 18,
        MatchBombWithBomb = 19,
        MatchRocketWithRocket = 20,
        MatchSweeperWithBomb = 21,
        MatchSweeperWithRocket = 22,
        MatchBombWithRocket = 23,
        MatchRocketWithPinwheel = 24,
        MatchSweeperWithPinwheel = 25,
        MatchBombWithPinwheel = 26,
        MatchPinwheelWithPinwheel = 27,
        UseRocket = 28,
        UseSweeper = 29,
        UseBomb = 30,
        UsePinwheel = 31,
        UseRocketMT = 32,
        UseSweeperMT = 33,
        UseBombMT = 34,
        UsePinwheelMT = 35,
        /// <summary>
        /// ReachAdditionalGoal raises only the type it is given, so counting UseRocket does not
        /// raise this one.
        /// </summary>
        UseAnySpecChips = 36,
        UseAnySpecChipsMT = 37,
        AllBlockers = 38,
        AllBlockersMT = 39,
        Block = 40,
        BlockMT = 41,
        Automatch = 42,
        AutomatchSeries = 43,
        TagCollect = 44,
        TagCollectMT = 45,
        MatchRocketWithAnySpecChip = 46,
        MatchBombWithAnySpecChip = 47,
        MatchSweeperWithAnySpecChip = 48,
        MatchPinwheelWithAnySpecChip = 49,
    }
}
