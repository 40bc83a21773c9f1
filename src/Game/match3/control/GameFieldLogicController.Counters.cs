/*
 * Translates events on the board into the level's additional goals. The methods for creation,
 * activation, blockers and collected pieces choose the counters, partly by the current status, and
 * Count queues the increase with ExecuteInUpdate. GoalReach goes to the level's ordinary goals
 * instead, and GoalReachDelay only moves the time that CheckGameEnd waits for.
 */
using match3.model;
using static match3.model.GameFieldChipData;
using static match3.model.LevelData;
using static match3.model.LevelData.AdditionalGoalType;

namespace match3.control;

/// <summary>
/// What running events count of an attempt. Which counter rises is decided at once, by where the attempt stands then; the
/// counters themselves belong to the main thread.
/// </summary>
partial class GameFieldLogicController
{
    /// <summary>What each pair of specials counts as: the use of both, and the pair.</summary>
    static readonly Dictionary<SPEC_LOGIC, (AdditionalGoalType First, AdditionalGoalType Second, AdditionalGoalType Pair)> Pairs = new()
    {
        [SPEC_LOGIC.LINE_LINE] = (UseSweeper, UseSweeper, MatchSweeperWithSweeper),
        [SPEC_LOGIC.BOMB_BOMB] = (UseBomb, UseBomb, MatchBombWithBomb),
        [SPEC_LOGIC.MULTI_MULTI] = (UsePinwheel, UsePinwheel, MatchPinwheelWithPinwheel),
        [SPEC_LOGIC.LINE_BOMB] = (UseSweeper, UseBomb, MatchSweeperWithBomb),
        [SPEC_LOGIC.MULTI_LINE] = (UsePinwheel, UseSweeper, MatchSweeperWithPinwheel),
        [SPEC_LOGIC.MULTI_BOMB] = (UsePinwheel, UseBomb, MatchBombWithPinwheel),
        [SPEC_LOGIC.FLY_FLY] = (UseRocket, UseRocket, MatchRocketWithRocket),
        [SPEC_LOGIC.BOMB_FLY] = (UseBomb, UseRocket, MatchBombWithRocket),
        [SPEC_LOGIC.LINE_FLY] = (UseSweeper, UseRocket, MatchSweeperWithRocket),
        [SPEC_LOGIC.MULTI_FLY] = (UsePinwheel, UseRocket, MatchRocketWithPinwheel),
    };

    /// <summary>Logic time at which the last icon lands on its goal; the end of the level waits for it.</summary>
    double _goalReachTime;

    /// <summary>
    /// Whatever is not BOMB, LINEAR or MULTI counts as a rocket, so only specials may be passed in.
    /// </summary>
    public void AdditionalGoalSpecChipCreation(TYPE specType, int count)
    {
        Count(specType switch
        {
            TYPE.BOMB => CreateBomb,
            TYPE.LINEAR => CreateSweeper,
            TYPE.MULTI => CreatePinwheel,
            _ => CreateRocket,
        }, count);
        Count(CreateAnySpecChips, count);
    }

    public void AdditionalGoalSpecChipActivation(TYPE specType, SPEC_LOGIC specLogic)
    {
        if (Status != GameStatus.PLAY || specLogic == SPEC_LOGIC.MULTI_TYR) return;
        // A special that goes off alone counts once. FLY_MINI is a rocket use whatever specType
        // says.
        if (specLogic is SPEC_LOGIC.NONE or SPEC_LOGIC.FLY_MINI)
        {
            Count(specLogic == SPEC_LOGIC.FLY_MINI ? UseRocket : GetUse(specType));
            Count(UseAnySpecChips);
            return;
        }
        if (Pairs.TryGetValue(specLogic, out var pair))
        {
            // LINE_BOMB, for example, raises UseSweeper, UseBomb, MatchSweeperWithBomb and the
            // "any" counters of sweeper and bomb by 1 each.
            Count(pair.First);
            Count(pair.Second);
            Count(pair.Pair);
            Count(GetAnyPair(pair.First));
            // A pair of equals raises this counter once only: BOMB_BOMB gives two UseBomb but one
            // MatchBombWithAnySpecChip.
            if (pair.First != pair.Second) Count(GetAnyPair(pair.Second));
        }
        // Also reached by combinations missing from Pairs, which count just here: one match and
        // two uses.
        Count(MatchAnySpecChipsWithAnySpecChips);
        Count(UseAnySpecChips, 2);
    }

    /// <summary>
    /// Types outside this list are ignored. A BOX counts twice, among all blockers and in a counter
    /// of its own.
    /// </summary>
    public void AdditionalGoalAllBlockers(GoalData.GOAL_TYPE type, int count)
    {
        if (type is not (GoalData.GOAL_TYPE.BOX or GoalData.GOAL_TYPE.STATUE or GoalData.GOAL_TYPE.FLOWER_BED or GoalData.GOAL_TYPE.CLOUD
            or GoalData.GOAL_TYPE.COLOR_BOX or GoalData.GOAL_TYPE.PENDANT_BOX or GoalData.GOAL_TYPE.CHEST or GoalData.GOAL_TYPE.TOWEL
            or GoalData.GOAL_TYPE.TYR or GoalData.GOAL_TYPE.MAT)) return;
        CountByStatus(AllBlockers, AllBlockersMT, count);
        if (type == GoalData.GOAL_TYPE.BOX) CountByStatus(Block, BlockMT, count);
    }

    public void GoalReach(int goalIndex, int value, float delay) => _levelData?.goals[goalIndex].Reach(value, delay, MainThread);

    /// <summary>
    /// Only ever moves later: at time 10 a delay of 2 gives 12, and a delay of 0.5 at time 11
    /// leaves it there.
    /// </summary>
    public void GoalReachDelay(float delay) => _goalReachTime = Math.Max(_goalReachTime, _logicCore.ActualTime + delay);

    /// <summary>Coins that a special gives when magic time sets it off.</summary>
    public int MagicTimeActivableReward(TYPE type) => type switch
    {
        TYPE.BOMB => SystemModel.Balance.CoinsForBomb,
        TYPE.LINEAR => SystemModel.Balance.CoinsForLinear,
        TYPE.MULTI => SystemModel.Balance.CoinsForMulti,
        TYPE.FLY => SystemModel.Balance.CoinsForFly,
        _ => 0,
    };

    internal void AdditionalGoalSpecChipActivationMT(TYPE specType)
    {
        // GetUse returns one of four values, so the last arm is the rocket.
        Count(GetUse(specType) switch
        {
            UseBomb => UseBombMT,
            UseSweeper => UseSweeperMT,
            UsePinwheel => UsePinwheelMT,
            _ => UseRocketMT,
        });
        Count(UseAnySpecChipsMT);
    }

    internal void AdditionalGoalCollectChip(TYPE type, uint color)
    {
        // This test and the one for COLOR exclude each other, so a piece counts as a blocker, by
        // its colour, or not at all.
        if (type is TYPE.COCKTAIL or TYPE.COCONUT or TYPE.CRAB_IN_SUB or TYPE.BALL or TYPE.ICE_CREAM or TYPE.BELL or TYPE.GEODE or TYPE.OYSTER)
            AdditionalGoalMoreBlockers();
        if (type != TYPE.COLOR) return;
        // The counters stand in the order of the colours; what is none of the first five counts as a flower.
        var counter = color is >= 1 and <= 5 ? (AdditionalGoalType)(color - 1) : Flower;
        // Adding LeafMT turns a counter into its twin for after play, so both groups must keep the
        // same order in the enum. Colour 3 has the value 2 in play and LeafMT + 2 afterwards.
        CountByStatus(counter, counter + (int)LeafMT, 1);
    }

    internal void AdditionalGoalMoreBlockers() => CountByStatus(AllBlockers, AllBlockersMT, 1);

    /// <summary>
    /// Differs from CountByStatus: only MT itself leads to the MT counter, and every other status
    /// counts as play.
    /// </summary>
    internal void CountTag() => Count(Status == GameStatus.MT ? TagCollectMT : TagCollect);

    /// <summary>
    /// Every status but PLAY counts as afterwards, not just MT.
    /// </summary>
    void CountByStatus(AdditionalGoalType inPlay, AdditionalGoalType afterwards, int count) =>
        Count(Status == GameStatus.PLAY ? inPlay : afterwards, count);

    /// <summary>
    /// Type and count are fixed now, but the level is looked up when the action runs; if it is gone
    /// by then, the count is dropped.
    /// </summary>
    void Count(AdditionalGoalType type, int count = 1) => ExecuteInUpdate(() => _levelData?.ReachAdditionalGoal(type, count));

    static AdditionalGoalType GetUse(TYPE specType) => specType switch
    {
        TYPE.BOMB => UseBomb,
        TYPE.LINEAR => UseSweeper,
        TYPE.MULTI => UsePinwheel,
        _ => UseRocket,
    };

    /// <summary>
    /// Gets only the uses named in Pairs, so the last arm stands for UseRocket.
    /// </summary>
    static AdditionalGoalType GetAnyPair(AdditionalGoalType use) => use switch
    {
        UseBomb => MatchBombWithAnySpecChip,
        UseSweeper => MatchSweeperWithAnySpecChip,
        UsePinwheel => MatchPinwheelWithAnySpecChip,
        _ => MatchRocketWithAnySpecChip,
    };
}
