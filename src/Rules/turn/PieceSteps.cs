/*
 * Puts pieces on the board, moves, swaps and removes them, and reports each change to the effects
 * layer, which may be absent. The board itself is the shared state: a method changes core.Chips
 * and passes the effects a snapshot or the cell indexes. Removing and swapping also write cell
 * delays into core.Results, so they need a fork that is being run. Removal is the longest path: it
 * looks for a special being formed, offers the piece to the goals, chooses the effect, empties the
 * cell and only then starts what the piece leaves behind.
 */
using match3.model;
using match3.rules.mechanics;
using static match3.model.GameFieldChipData;
using DelayType = match3.rules.GameFieldDelays.DelayType;

namespace match3.rules.turn;

/// <summary>What the steps of a turn do with pieces, and how this is shown.</summary>
static class PieceSteps
{
    /// <summary>Adds a piece to an empty cell, where it arrives after the delay.</summary>
    public static void AddChip(this GameFieldLogicCore core, int index, GameFieldChipData chip, float delay)
    {
        // An occupied cell keeps its piece, and the new one is dropped with a log entry. Callers
        // must empty the cell first.
        if (core.Chips[index] != null)
        {
            core.LogError("AddChip failed");
            return;
        }
        // The piece is on the board at once, but its last move lies in the future: at time 10 with
        // a delay of 0.5 it is 10.5.
        chip.lastMovedTime = core.Time + delay;
        core.Chips[index] = chip;
        core.Effects?.Pieces.AddChip(index, chip.GetData(), delay);
    }

    /// <summary>Fills an empty generator cell.</summary>
    public static void GenerateChip(this GameFieldLogicCore core, int index)
    {
        if (core.Chips[index] != null)
        {
            core.LogError("GenerateChip failed");
            return;
        }
        // The MK controller has precedence; the ordinary generator is asked only if there is no
        // such controller or it returns null.
        var chip = core.MkController?.GenerateChip(core, index) ?? core.GeneratorsController.GenerateChip(index, core);
        if (chip.type == TYPE.OYSTER) chip.grade = core.Oysters.GetPhase(chip.grade);
        core.Chips[index] = chip;
        core.Effects?.Pieces.GenerateChip(index, chip.GetData());
    }

    /// <summary>Removes a piece and counts it for the goals.</summary>
    /// <param name="supressAnimation">Whether the piece disappears without an animation.</param>
    /// <param name="showSuppressedColorVfx">Whether it disappears with its colour effect.</param>
    /// <param name="disableColorVfx">Whether another effect is already shown.</param>
    public static void DestroyChip(this GameFieldLogicCore core, int index, float delay,
        bool supressAnimation, bool showSuppressedColorVfx, bool disableColorVfx)
    {
        if (core.Chips[index] is not { } chip) return;

        // Only colour pieces can fly into a special that their match creates. For others, -1 means
        // that no cell attracts them.
        var createIndex = chip.type == TYPE.COLOR ? FindCreateIndex(core, index) : -1;
        // Collecting must precede the effects call, because a collected piece gets neither the
        // destroy animation nor the colour effect.
        var collected = CollectDestroyed(core, chip, index, delay, createIndex);
        var suppress = supressAnimation || showSuppressedColorVfx || createIndex >= 0 || DisappearsWithoutAnimation(core, chip.type);
        // With showSuppressedColorVfx set, an uncollected colour piece has its animation
        // suppressed but still shows its colour, unless disableColorVfx is set. If it flies into a
        // special instead, both are off.
        var showColorVfx = chip.type == TYPE.COLOR && !collected && (!suppress || showSuppressedColorVfx) && !disableColorVfx;
        core.Effects?.Pieces.DestroyChip(index, delay, chip.GetData(), !suppress && !collected, showColorVfx);
        core.Log(3, $"DestroyChip at {index} in {delay:F2}s, suppressed {suppress}, colour {showColorVfx}, collected {collected}, chip {chip}");

        // The cell must be empty before the steps below, since AddChip refuses an occupied one and
        // the replacement piece would be lost.
        core.Chips[index] = null;
        core.Results!.AddDelay(index, ChipDestroyDelay(chip) + delay, DelayType.REGULAR);

        // Only one branch runs, so a replacement stored in a PINATA or KEY is not placed here.
        if (chip.type == TYPE.PINATA) core.Pinatas.DestroyPinata(index, chip, delay);
        else if (chip.type == TYPE.KEY) core.Chests.AttackChest(index, delay);
        else if (chip.generateChip != null) core.AddChip(index, chip.generateChip, delay);
    }

    /// <summary>Seconds a cell stays busy after a hit on its piece.</summary>
    public static float ChipDestroyDelay(GameFieldChipData chip)
    {
        const float frame24 = GameFieldConfig.DESTROY_COLLECTABLE_DELAY_24_FRAME;
        // TakeLayer asks after lowering the grade, so a hit from 2 to 1 counts as damaged, while
        // one from 1 to 0 gets the full destroy delay.
        var damaged = chip.grade == 1;
        // The order of the cases matters: MK takes its delay at any grade, and CRAB_IN_SUB must
        // come before the general damaged case, which would give it 0.
        return chip.type switch
        {
            TYPE.MK => 0.13333333f,
            TYPE.CRAB_IN_SUB when damaged => 0.28333333f,
            _ when damaged => 0,
            TYPE.CRAB_IN_SUB when chip.additionalData == 1 => frame24,
            _ => PieceKinds.Of(chip.type).DestroyDelay,
        };
    }

    /// <summary>Moves a piece by its current step. A new piece appears in its own cell.</summary>
    public static void FallChip(this GameFieldLogicCore core, int from, int to)
    {
        var chip = core.Chips[from];
        // When both indexes are equal, the target holds the piece itself, so the check for an
        // occupied target is skipped.
        if (chip == null || (from != to && core.Chips[to] != null))
        {
            core.LogError("FallChip failed");
            return;
        }
        var coveredBefore = false;
        if (from != to)
        {
            coveredBefore = core.IsCovered(from);
            core.Chips[to] = chip;
            core.Chips[from] = null;
        }
        // The fall step must be set before the call, because the effects read its value. A piece
        // that appears in its own cell is reported as not covered before, even if that cell is
        // covered.
        core.Effects?.Pieces.FallChip(chip.fallStep!.Value, coveredBefore, core.IsCovered(to));
    }

    public static void FallStop(this GameFieldLogicCore core, int index, bool bounce)
    {
        // A resting piece or an empty cell is left alone, so AttackChip can call this before every
        // hit without checking.
        if (core.Chips[index] is not { IsFalling: true } chip) return;
        chip.fallStep = null;
        core.NoteChange();
        core.Effects?.Pieces.FallStop(index, bounce);
    }

    /// <summary>Exchanges the two pieces of the current fork, or reverses that.</summary>
    public static void SwapChips(this GameFieldLogicCore core)
    {
        var fork = core.Results!;
        // The fork keeps its two indexes, so a second call exchanges the same cells again and
        // restores the board.
        var (a, b) = (fork.startIndex, fork.endIndex);
        (core.Chips[a], core.Chips[b]) = (core.Chips[b], core.Chips[a]);
        // Runs after the exchange, so each call stamps the piece that has just arrived in the
        // cell.
        ArriveBySwap(core, a);
        ArriveBySwap(core, b);
        core.Effects?.Pieces.SwapChips(a, b);
    }

    /// <summary>Shows two specials merging.</summary>
    public static void MergeSpecChips(this GameFieldLogicCore core, int index1, int index2) =>
        core.Effects?.Pieces.SwapSpecChips(index1, index2, core.Chips[index1]!.GetData(), core.Chips[index2]!.GetData());

    /// <summary>Pushes a piece slightly. This is only visual.</summary>
    public static void ImpulseChip(this GameFieldLogicCore core, int target, int from, float delay)
    {
        if (core.CanImpulse(target, from)) core.Effects?.Pieces.ImpulseChip(target, from, delay);
    }

    public static void ImpulseArea(this GameFieldLogicCore core, List<(int cell, float delay)> area, int from)
    {
        if (core.Effects == null) return;
        // Cells that cannot be pushed are dropped here, and an empty remainder triggers no effect.
        var pushed = area.FindAll(entry => core.CanImpulse(entry.cell, from));
        if (pushed.Count > 0) core.Effects.Pieces.ImpulseArea(pushed, from);
    }

    public static void DestroyFence(this GameFieldLogicCore core, int index, GameFieldGeometricUtil.Direction direction, float delay)
    {
        if (core.Fences.RemoveFence(index, direction)) core.Effects?.Covers.DestroyFence(index, direction, delay);
    }

    public static void Vibrate(this GameFieldLogicCore core, Vibration type, float delay) => core.Effects?.Turns.Vibrate(type, delay);

    /// <summary>Returns the cell to which the piece flies to become part of a special; -1 for none.</summary>
    static int FindCreateIndex(GameFieldLogicCore core, int index)
    {
        // The first shape that contains the cell and creates a special wins. With cells 10 to 13
        // and createIndex 11, piece 12 gets 11, and so does piece 11 itself.
        foreach (var shape in core.Results!.shapeResult)
            if (shape.createIndex >= 0 && Array.IndexOf(shape.indexes, index) >= 0)
                return shape.createIndex;
        return -1;
    }

    /// <summary>
    /// The collectors are tried in turn and the first to accept ends the search, so a piece taken
    /// by a popcorn machine or a mat is not offered to the goals as well.
    /// </summary>
    static bool CollectDestroyed(GameFieldLogicCore core, GameFieldChipData chip, int index, float delay, int createIndex)
    {
        if (chip.type == TYPE.POPCORN_BAG && PopcornMachines.PopcornBagCollect(core, index, delay)) return true;
        if (chip.type == TYPE.COLOR && Covers.MatChipCollect(core, index, delay)) return true;
        return core.GoalsController.CollectChip(core, chip, index, delay, createIndex);
    }

    /// <summary>
    /// A kind that vanishes unless wanted keeps its animation while its goal is open; without a
    /// goal of its own it falls to the last case and is animated, too.
    /// </summary>
    static bool DisappearsWithoutAnimation(GameFieldLogicCore core, TYPE type) => PieceKinds.Of(type) switch
    {
        { Vanishes: Vanishing.Always } => true,
        { Vanishes: Vanishing.UnlessWanted, Goal: { } goal } => !core.GoalsController.HasGoal(goal, 0),
        _ => false,
    };

    static void ArriveBySwap(GameFieldLogicCore core, int index)
    {
        // The delay is set before the check for a piece, so a cell left empty by the swap is kept
        // busy for the same time.
        core.Results!.SetDelay(index, GameFieldConfig.SWAP_TIME, DelayType.SWAP);
        if (core.Chips[index] is not { } chip) return;
        chip.lastMovedTime = core.Time + GameFieldConfig.SWAP_TIME;
        if (chip.type == TYPE.MK) core.MkController?.FallChipTo(index);
    }
}
