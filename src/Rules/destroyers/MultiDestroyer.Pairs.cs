/*
 * Plays a MULTI merged with a bomb, a line or a fly. Outside magic time the first activation only
 * queues the piece; the next one lets FindPairTargets choose the cells and wrap them in a
 * PairShow, whose times drive all later steps. ReplaceTargets then clears those cells and creates
 * a special for each unprotected target. Lines and flies return to the board at once through
 * PlaceSpecials, while bombs are handed to PlanBombs. A line pair has a second phase, in which
 * DestroyLinesFinal reads the time stored in destroyAreas.
 */
using match3.model;
using match3.rules.mechanics;
using static match3.model.GameFieldChipData;
using static match3.rules.GameFieldDelays;

namespace match3.rules.destroyers;

partial class MultiDestroyer
{
    /// <summary>
    /// PairShow.GoTime adds this to the bombs past First, so a second colour explodes as a separate
    /// blast. Lines and flies are spaced by DestroyInterval instead.
    /// </summary>
    internal const float BetweenBombsInterval = GameFieldConfig.GOLDEN_MULTI_BETWEEN_BOMBS_INTERVAL;

    /// <summary>The beam to a protected piece starts this long before it gets there.</summary>
    const float BeamDuration = 0.2f;

    /// <summary>Seconds after the activation of the last special until pieces can fall into the cells of the pair again.</summary>
    const float FallBlockMargin = 0.3f;

    static void StartSpecAnimation(GameFieldLogicCore core, int index, GameFieldChipData multi)
    {
        // A call that queues the MULTI ends here. The later call finds it Delayed or Destroying
        // and goes on, so nothing before this check may touch the board.
        if (TryDelayActivation(core, index)) return;

        var bombs = multi.specialLogic == SPEC_LOGIC.MULTI_BOMB;
        var type = bombs ? TYPE.BOMB : TYPE.LINEAR;
        var show = FindPairTargets(core, index, multi.specSwappedFrom, bombs, withOwnCell: true);
        core.Log(1, $"StartSpecAnimation {multi.specialLogic} at {index}({multi.specSwappedFrom}), targets {show.Cells.Count}/{show.First}, chip {multi}");

        var specials = ReplaceTargets(core, index, show, type);
        core.IgnoreInputFor(show.Length, false);
        core.LogicController?.AdditionalGoalSpecChipCreation(type, show.Cells.Count);
        core.Effects?.Multis.ShowMultiSpecDestroyVFX(index, bombs, show.HasSecondColor, show.Length);
        if (bombs) PlanBombs(core, multi, show, specials);
        else
        {
            PlaceSpecials(core, show, specials);
            // The MULTI's cell is the last in the list, and ReplaceTargets left it without a
            // special. Its time is stored without Length because the second phase itself starts at
            // Length.
            var own = show.Cells.Count - 1;
            multi.destroyAreas.Add(new() { [index] = (index, show.GoTime(own) - show.Length, 0) });
        }
        core.Results!.destroyingSpecChips.Add((index, show.Length));

        // Lines go off in zigzag order, so the last cell listed need not be the last to go and the
        // maximum is needed. With 11 cells of one colour Length is 0.15 * 10 + 0.4 + 0.5 = 2.4,
        // the last line goes at 2.4 + 0.08 * 10 = 3.2 and the block ends at 3.5.
        var end = Enumerable.Range(0, show.Cells.Count).Max(show.GoTime) + FallBlockMargin;
        core.BlockFall(index, end);
        if (multi.specSwappedFrom >= 0) core.BlockFall(multi.specSwappedFrom, end);
    }

    /// <summary>Rockets need no second phase: the MULTI turns into one of them at once.</summary>
    static void DestroyFly(GameFieldLogicCore core, int index, int swappedFrom)
    {
        if (TryDelayActivation(core, index)) return;

        var show = FindPairTargets(core, index, swappedFrom, bombs: false, withOwnCell: false);
        // The MULTI has to leave its cell before PlaceTriggered puts the new special there.
        core.DestroyChip(index, 0, true, false, false);
        PlaceSpecials(core, show, ReplaceTargets(core, index, show, TYPE.FLY));

        var own = NewSpecial(core, TYPE.FLY);
        // The MULTI's own rocket goes one interval after the last target: with one target that
        // goes at 0.9, it follows at 1.1. Without targets the wait is 0 and it still flies.
        var wait = show.DestroyInterval * show.Cells.Count;
        core.Effects?.Pieces.ShowFakeChip(index, own.GetData(), show.Length, wait);
        PlaceTriggered(core, index, own, show.Length + wait);

        core.IgnoreInputFor(show.Length, false);
        core.LogicController?.AdditionalGoalSpecChipCreation(TYPE.FLY, show.Cells.Count);
        core.Effects?.Multis.ShowMultiFlyDestroyVFX(index, show.Length);
    }

    /// <summary>
    /// Lists the cells in the order in which they are reached: the swapped-from cell, the most
    /// frequent colour, a second colour if golden, then the own cell if requested. It reads colours
    /// from the board, so it has to run before ReplaceTargets.
    /// </summary>
    static PairShow FindPairTargets(GameFieldLogicCore core, int index, int swappedFrom, bool bombs, bool withOwnCell)
    {
        var cells = new List<int>();
        // While the pair waited, the player may have started to swap a piece into the empty cell.
        if (swappedFrom >= 0 && !core.IsDelayedHard(swappedFrom))
        {
            core.Results!.SetDelay(swappedFrom, 0, DelayType.REGULAR);
            cells.Add(swappedFrom);
        }
        var dominant = GetSpecTargets(core, 0);
        cells.AddRange(dominant);
        var first = cells.Count;
        // The first search kept a single colour, so any of its cells tells which colour the second
        // search must leave out.
        if (IsGolden(core) && dominant.Count > 0)
            cells.AddRange(GetSpecTargets(core, core.Chips[dominant[^1]]!.color));
        // Tested before the own cell is added, so that cell alone never passes for a second
        // colour. One swapped cell, 4 of the first colour, 3 of the second and the own cell give
        // First = 5 of 9.
        var hasSecondColor = cells.Count > first;
        if (withOwnCell) cells.Add(index);

        var show = new PairShow(cells, hasSecondColor ? first : cells.Count, ZigzagSort(core, cells), bombs);
        if (hasSecondColor) core.Effects?.Multis.ShowGoldenMultiSwitchVFX(index, show.Interval * first);
        return show;
    }

    /// <summary>
    /// Removes the targets from the board and shows what they become. Protected pieces only lose a layer and, like the MULTI's own cell, do not
    /// change yet.
    /// </summary>
    static GameFieldChipData?[] ReplaceTargets(GameFieldLogicCore core, int index, PairShow show, TYPE type)
    {
        // Runs parallel to show.Cells. Entries stay null for the own cell and for protected
        // pieces, and PlaceSpecials skips them.
        var specials = new GameFieldChipData?[show.Cells.Count];
        var carpet = new List<(int, float)>();
        for (int i = 0; i < specials.Length; i++)
        {
            var cell = show.Cells[i];
            var color = core.Chips[cell]?.color ?? 0;
            var (reachTime, replaceTime, goTime) = (show.ReachTime(i), show.ReplaceTime(i), show.GoTime(i));
            if (cell == index) continue;
            if (core.Chips[cell] is { HasProtects: true })
            {
                BaseDestroyer.Destroy(core, cell, replaceTime, ATTACK_TYPE.JUST_ATTACK);
                core.LogicController?.ShowLinearVFX(index, cell, color, reachTime - BeamDuration);
                continue;
            }

            var special = specials[i] = NewSpecial(core, type);
            carpet.Add((cell, reachTime));
            core.Results!.SetDelay(cell, goTime, DelayType.REGULAR);
            core.DestroyChip(cell, replaceTime, true, false, false);
            if (type == TYPE.FLY)
                core.Effects?.Multis.ShowMultiFlyTargetActivateVFX(cell, index, color, reachTime, replaceTime, goTime - replaceTime);
            else
                core.Effects?.Multis.ShowMultiSpecTargetActivateVFX(cell, index, color, special.GetData(), reachTime, replaceTime, goTime - replaceTime);
        }
        // Passed as a BOMB attack, so carpet spreads only when the MULTI's own cell is a carpet
        // source, and only to cells whose piece was replaced.
        if (core.HasCarpetMechanic) Carpets.DistributeCarpet(core, carpet, index, ATTACK_TYPE.BOMB);
        return specials;
    }

    /// <summary>
    /// Only a LINEAR draws from LogicRandom, so changing the number or order of these calls changes
    /// the random results that follow.
    /// </summary>
    static GameFieldChipData NewSpecial(GameFieldLogicCore core, TYPE type) => new(type)
    {
        activableStatus = ACTIVABLE_STATUS.TRIGGERED,
        orientation = type == TYPE.LINEAR ? (uint)core.LogicRandom.Next(2) : 0,
        specialLogic = type == TYPE.FLY ? SPEC_LOGIC.FLY_MINI : SPEC_LOGIC.NONE,
    };

    static void PlaceSpecials(GameFieldLogicCore core, PairShow show, GameFieldChipData?[] specials)
    {
        for (int i = 0; i < specials.Length; i++)
            if (specials[i] is { } special)
                PlaceTriggered(core, show.Cells[i], special, show.GoTime(i));
    }

    /// <summary>The view already shows the piece, so it is added to the board silently.</summary>
    static void PlaceTriggered(GameFieldLogicCore core, int index, GameFieldChipData special, float goTime)
    {
        core.Chips[index] = special;
        // The delay and the activation share one time, so the cell stays delayed until its special
        // goes off.
        core.Results!.SetDelay(index, goTime, DelayType.REGULAR);
        core.Results.triggeredSpecChips.Add((index, goTime));
    }

    /// <summary>The MULTI itself ends as one more line.</summary>
    static void DestroyLinesFinal(GameFieldLogicCore core, GameFieldChipData multi)
    {
        // SpecialDestroyer has already removed the MULTI here, so the cell is free. The times
        // count from the start of this phase.
        foreach (var (index, (_, goTime, _)) in multi.destroyAreas[0])
        {
            var line = NewSpecial(core, TYPE.LINEAR);
            core.LogicController?.Effects.Pieces.ShowFakeChip(index, line.GetData(), 0, goTime);
            PlaceTriggered(core, index, line, goTime);
        }
    }
}
