/*
 * Drops pieces straight down and lets generators create new ones. Both passes rely on _lastEmpty
 * and _blockedNow, so SurveyBoard must run first; ProcessVertical then comes before
 * ProcessGenerators. A piece moves one cell at a time, but FindVerticalPath already looks for the
 * end of its fall. That end is kept as fallPrediction, from which pieces higher up work out their
 * own paths, and ReservePath marks the empty cells on the way as busy.
 */
using match3.model;
using static match3.rules.GameFieldDelays;

namespace match3.rules.states;

partial class FallState
{
    bool CanGenerateChip(int index) => controller.Cells[index] is { is_generator: true } && !controller.Fences.IsCellHasTopFence(index);

    bool IsMat(int index) => controller.GetMat(index) >= 0;

    /// <summary>Whether a vertical path ends above the cell. Pieces fall through gaps in the board.</summary>
    bool CellIsBlocking(int index) =>
        controller.Cells[index] is { } cell && (cell.IsBlockingFall || cell.is_generator) || _blockedNow[index] || IsMat(index);

    /// <summary>
    /// A gap fails here because the pattern needs a cell, whereas CellIsBlocking lets a path run
    /// through it.
    /// </summary>
    bool CellCanReceiveChip(int index) =>
        controller.Chips[index] == null && controller.Cells[index] is { IsBlockingFall: false, is_generator: false }
        && !_blockedNow[index] && !IsMat(index);

    bool ChipIsFallable(int index) =>
        controller.Chips[index] is { Fallable: true } && controller.Cells[index] is not { IsBlockingFall: true } && !IsMat(index);

    bool ChipCanFallNow(int index) =>
        controller.Chips[index] is { CanFallNow: true } && controller.Cells[index] is not { IsBlockingFall: true }
        && !_blockedNow[index] && !IsMat(index);

    bool IsBlocker(int index) =>
        controller.Cells[index] is { IsBlockingFall: true } || controller.Chips[index] is { Fallable: false } || IsMat(index);

    void ProcessVertical()
    {
        var (chips, width) = (controller.Chips, controller.FieldWidth);
        // Goes upwards, so that a lower piece has updated its fallPrediction before a piece above
        // reads it. Starts one row above the last empty cell, as no later piece has room below.
        for (var i = _lastEmpty - width; i >= 0; i--)
        {
            if (chips[i + width] != null || !ChipCanFallNow(i) || controller.IsDelayed(i, false)) continue;

            var end = FindVerticalPath(i, fromStart: true);
            // The end equals i if only gaps lie below, since a gap never becomes the result; the
            // piece then stays.
            if (end > i) FallChipVertical(i, end);
        }
    }

    void FallChipVertical(int from, int end)
    {
        var width = controller.FieldWidth;
        var to = from + width;
        var chip = controller.Chips[from]!;
        var duration = Step(chip, from, to);
        // With a width of 9, a fall from 10 with the end at 37 enters 19, predicts 2 more rows and
        // reserves 28 and 37.
        chip.fallPrediction = (end - to) / width;
        ReservePath(to + width, end, duration);
        controller.FallChip(from, to);
    }

    /// <summary>Returns the lowest cell that a piece can reach now; its own cell if it cannot fall.</summary>
    int FindVerticalPath(int index, bool fromStart)
    {
        var width = controller.FieldWidth;
        var area = controller.FieldArea;
        var result = index;
        for (var cell = index + width; cell < area && !CellIsBlocking(cell) && !controller.Fences.IsCellHasTopFence(cell); cell += width)
        {
            var isFirst = fromStart && cell == index + width;
            // With a width of 9, a lower piece at 28 that will fall 2 rows reaches 46, so the path
            // may include 28 and 37.
            if (controller.Chips[cell] is { } lower)
            {
                if (isFirst) return result;
                // The lower piece is on its way down: the path ends above the cell it will reach.
                for (int row = 0; row < lower.fallPrediction && cell < area; row++, cell += width)
                    if (controller.Cells[cell] != null)
                        result = cell;
                return result;
            }

            var (delayed, _, _, type) = results!.GetDelay(cell);
            // An EXIT delay ends the path only at the cell to be entered right now; any other
            // delay ends it at every depth.
            if (delayed && (type != DelayType.EXIT || isFirst)) return result;
            if (controller.Cells[cell] != null) result = cell;
        }
        return result;
    }

    void ProcessGenerators()
    {
        var chips = controller.Chips;
        for (var i = _lastEmpty; i >= 0; i--)
        {
            if (chips[i] != null || !CanGenerateChip(i) || controller.Cells[i]!.IsBlockingFall
                || _blockedNow[i] || controller.IsDelayed(i, false) || IsMat(i)) continue;

            controller.GenerateChip(i);
            if (controller.Chips[i] is not { } chip) continue;

            // The step starts and ends in the same cell, because the new piece is already stored
            // there.
            var step = controller.Fall.CalculateNextStep(null, i, i, controller.FieldWidth);
            var end = CheckVertical(i, step.Delay);
            chip.fallStartTime = Time;
            chip.fallStep = step;
            chip.fallPrediction = (end - i) / controller.FieldWidth;
            chip.lastMovedTime = Time + step.Delay;
            results!.SetDelay(i, step.Delay, DelayType.FALL);
            controller.FallChip(i, i);
        }
    }

    /// <summary>Reserves the path below a cell that a piece is entering, and returns its end.</summary>
    int CheckVertical(int index, float duration)
    {
        var below = index + controller.FieldWidth;
        if (below >= controller.FieldArea || CellIsBlocking(below)) return index;

        var end = FindVerticalPath(index, fromStart: false);
        ReservePath(below, end, duration);
        return end;
    }

    void ReservePath(int start, int end, float duration)
    {
        // The end can lie beyond a lower piece that is still falling, so reserving stops at the
        // first occupied cell.
        for (var cell = start; cell <= end && controller.Chips[cell] == null; cell += controller.FieldWidth)
            results!.SetDelay(cell, duration, DelayType.PATH);
    }

    /// <summary>Starts the next step of the piece exactly where the last one ended. Returns the time until it is done.</summary>
    float Step(GameFieldChipData chip, int from, int to)
    {
        // The offset is negative if the last step ended before this run: at -0.02 s, a step of 0.1
        // s is done in 0.08 s. fallStartTime stays unchanged during a fall, because EndTime counts
        // from it.
        var offset = 0f;
        if (chip.fallStep is { } last) offset = (float)(chip.fallStartTime + last.EndTime - Time);
        else chip.fallStartTime = Time;

        var step = controller.Fall.CalculateNextStep(chip.fallStep, from, to, controller.FieldWidth);
        var duration = offset + step.Delay;
        chip.fallStep = step;
        chip.lastMovedTime = Time + duration;
        results!.SetDelay(from, offset + step.ExitDelay, DelayType.EXIT);
        results!.SetDelay(to, duration, DelayType.FALL);
        return duration;
    }
}
