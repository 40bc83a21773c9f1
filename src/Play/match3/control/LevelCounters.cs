/*
 * Translates what happens on the board into the additional goals of the level. The status of the
 * attempt and the kind of piece select a counter, and all changes then go through Count, which
 * queues them for the main thread. Series of automatches are the exception: they are tallied in
 * two fields here, and only a new record is queued. CountAutomatch extends a series,
 * ResetAutomatchCount closes it, and Reset clears both fields.
 */
using match3.model;
using static match3.model.GameFieldChipData;
using static match3.model.LevelData;
using static match3.model.LevelData.AdditionalGoalType;

namespace match3.control;

/// <summary>
/// Counts what events need from an attempt. The counter is chosen at once, from the current state of the attempt, but only changed on the main
/// thread.
/// </summary>
public sealed class LevelCounters(GameFieldLogicController game)
{
    /// <summary>The counters for each pair of specials: the use of both, and the pair.</summary>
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

    /// <summary>Current and longest series of matches that the player did not make.</summary>
    int _automatchCount, _automatchCountMax;

    public void AdditionalGoalSpecChipCreation(TYPE specType, int count)
    {
        // A type without its own arm counts as a rocket, so callers must pass only specials.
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
        if (game.Status != GameStatus.PLAY || specLogic == SPEC_LOGIC.MULTI_TYR) return;
        if (specLogic is SPEC_LOGIC.NONE or SPEC_LOGIC.FLY_MINI)
        {
            Count(specLogic == SPEC_LOGIC.FLY_MINI ? UseRocket : GetUse(specType));
            Count(UseAnySpecChips);
            return;
        }
        // LINE_BOMB adds one each to UseSweeper, UseBomb, their pair and both "with any" counters.
        // LINE_LINE adds two to UseSweeper, but one to MatchSweeperWithAnySpecChip, hence the
        // comparison below.
        if (Pairs.TryGetValue(specLogic, out var pair))
        {
            Count(pair.First);
            Count(pair.Second);
            Count(pair.Pair);
            Count(GetAnyPair(pair.First));
            if (pair.First != pair.Second) Count(GetAnyPair(pair.Second));
        }
        // Reached even for a logic that is missing from the table: it still counts as one pair and
        // two used specials.
        Count(MatchAnySpecChipsWithAnySpecChips);
        Count(UseAnySpecChips, 2);
    }

    public void AdditionalGoalAllBlockers(GoalData.GOAL_TYPE type, int count)
    {
        // These three goals count as blockers without a look at the obstacle table; other goals
        // need an entry there that is an obstacle.
        var isCover = type is GoalData.GOAL_TYPE.CLOUD or GoalData.GOAL_TYPE.TOWEL or GoalData.GOAL_TYPE.MAT;
        if (!isCover && !ObstacleKinds.All.Any(kind => kind.Goal == type && kind.IsObstacle)) return;
        CountByStatus(AllBlockers, AllBlockersMT, count);
        if (type == GoalData.GOAL_TYPE.BOX) CountByStatus(Block, BlockMT, count);
    }

    internal void Reset() => _automatchCount = _automatchCountMax = 0;

    internal void AdditionalGoalSpecChipActivationMT(TYPE specType)
    {
        // Goes through GetUse so that both sets of counters sort the types alike.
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
        if (PieceKinds.Of(type).IsObstacle) AdditionalGoalMoreBlockers();
        if (type != TYPE.COLOR) return;
        // The counters are in the order of the colours. Anything beyond the first five counts as a flower.
        var counter = color is >= 1 and <= 5 ? (AdditionalGoalType)(color - 1) : Flower;
        // The MT counters must keep the same order as the normal ones, starting at LeafMT. Colour
        // 3 gives value 2, and LeafMT + 2 once play is over.
        CountByStatus(counter, counter + (int)LeafMT, 1);
    }

    internal void AdditionalGoalMoreBlockers() => CountByStatus(AllBlockers, AllBlockersMT, 1);

    /// <summary>Counts a match that the player did not make.</summary>
    internal void CountAutomatch()
    {
        if (game.Status == GameStatus.REPLAY) return;
        _automatchCount++;
        Count(Automatch);
    }

    /// <summary>Ends a series of cascades. Events count the longest one.</summary>
    internal void ResetAutomatchCount()
    {
        if (game.Status == GameStatus.REPLAY) return;
        if (_automatchCount > _automatchCountMax)
        {
            // The queued action needs its own copy, since the field may have grown before it runs.
            // Series of 3, 2 and 5 send 3, then 5.
            int longest = _automatchCountMax = _automatchCount;
            game.ExecuteInUpdate(() => game.Level?.SetAdditionalGoalCount(AutomatchSeries, longest));
        }
        _automatchCount = 0;
    }

    /// <summary>
    /// Only MT selects the second counter here, whereas CountByStatus selects it for every status
    /// except PLAY.
    /// </summary>
    internal void CountTag() => Count(game.Status == GameStatus.MT ? TagCollectMT : TagCollect);

    void CountByStatus(AdditionalGoalType inPlay, AdditionalGoalType afterwards, int count) =>
        Count(game.Status == GameStatus.PLAY ? inPlay : afterwards, count);

    /// <summary>
    /// The level is looked up when the action runs, so a count that finds none is dropped.
    /// </summary>
    void Count(AdditionalGoalType type, int count = 1) => game.ExecuteInUpdate(() => game.Level?.ReachAdditionalGoal(type, count));

    static AdditionalGoalType GetUse(TYPE specType) => specType switch
    {
        TYPE.BOMB => UseBomb,
        TYPE.LINEAR => UseSweeper,
        TYPE.MULTI => UsePinwheel,
        _ => UseRocket,
    };

    static AdditionalGoalType GetAnyPair(AdditionalGoalType use) => use switch
    {
        UseBomb => MatchBombWithAnySpecChip,
        UseSweeper => MatchSweeperWithAnySpecChip,
        UsePinwheel => MatchPinwheelWithAnySpecChip,
        _ => MatchRocketWithAnySpecChip,
    };
}
