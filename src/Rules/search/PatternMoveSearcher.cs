/*
 * Reads the board into one byte per cell, then slides move patterns over the visible part of the
 * field. Search turns each pattern that fits into a move, while HasMove stops at the first fit.
 * HasMatch uses the same bytes but looks directly for lines of three and squares that are already
 * complete. The bytes live on the stack for one call, so a result describes the board as it was
 * when ReadCells ran.
 */
using match3.model;
using static match3.model.PossibleMoveData;

namespace match3.rules.search;

/// <summary>Finds swaps that complete a match, and existing matches.</summary>
public static class PatternMoveSearcher
{
    // Everything the search needs to know about a cell in one byte: the colour it can match, and two flags.
    const byte Color = 31;
    /// <summary>
    /// Set for a cell that exists, is no blocker and is not covered. A pattern fails if one of its
    /// cells lacks this flag.
    /// </summary>
    const byte Open = 32;
    /// <summary>
    /// Also set for an empty cell, because a piece can be swapped into it. A movable piece of
    /// colour 3 in an open cell reads 3 + 32 + 64 = 99.
    /// </summary>
    const byte Movable = 64;

    /// <summary>Adds every swap that completes a match, without matches that are part of a larger one of the same swap.</summary>
    public static void Search(GameFieldLogicCore controller, GameFieldChipData?[] chips, List<PossibleMoveData> moves)
    {
        Span<byte> cells = stackalloc byte[chips.Length];
        ReadCells(controller, chips, cells);
        var (width, height) = ViewSize(controller);
        // MoveExists compares only with moves already listed, so a small match is dropped only if
        // the larger one came first. The order of AllPatterns therefore matters here.
        foreach (var pattern in MovePattern.AllPatterns)
            for (int y = 0; y <= height - pattern.Height; y++)
                for (int x = 0; x <= width - pattern.Width; x++)
                    if (CheckPattern(controller, cells, x, y, pattern, out var from, out var to))
                        AddMove(controller, cells, x, y, pattern, from, to, moves);
    }

    public static bool HasMove(GameFieldLogicCore controller, GameFieldChipData?[] chips)
    {
        Span<byte> cells = stackalloc byte[chips.Length];
        ReadCells(controller, chips, cells);
        var (width, height) = ViewSize(controller);
        foreach (var pattern in MovePattern.MatchPatterns)
            for (int y = 0; y <= height - pattern.Height; y++)
                for (int x = 0; x <= width - pattern.Width; x++)
                    if (CheckPattern(controller, cells, x, y, pattern, out _, out _))
                        return true;
        return false;
    }

    /// <summary>Whether the pieces already contain three in a line or a square of one colour.</summary>
    public static bool HasMatch(GameFieldLogicCore controller, GameFieldChipData?[] chips, bool viewportOnly)
    {
        Span<byte> cells = stackalloc byte[chips.Length];
        ReadCells(controller, chips, cells);
        var (width, height) = viewportOnly ? ViewSize(controller) : (controller.FieldWidth, controller.FieldHeight);
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
            {
                var index = controller.IndexedXYtoIndex(x, y);
                var color = cells[index] & Color;
                // Colour 0 stands for an empty cell or a piece that cannot match, so two such
                // neighbours must not count as equal.
                if (color == 0 || (cells[index] & Open) == 0) continue;

                // A match is found from its first cell in reading order, so looking right and down
                // is enough. Each bound is tested before the cells are read, which also keeps a
                // line from wrapping into the next row: at width 9, the last start is x = 6.
                var below = index + controller.FieldWidth;
                if (x + 2 < width && Is(cells[index + 1], color) && Is(cells[index + 2], color)) return true;
                if (y + 2 < height && Is(cells[below], color) && Is(cells[below + controller.FieldWidth], color)) return true;
                if (x + 1 < width && y + 1 < height && Is(cells[index + 1], color) && Is(cells[below], color) && Is(cells[below + 1], color)) return true;
            }
        return false;

        // Movable is left out on purpose of the comparison, as a piece that cannot move can still
        // be part of a match.
        static bool Is(byte cell, int color) => (cell & (Open | Color)) == (Open | color);
    }

    /// <summary>
    /// Takes the smaller size on each axis, so that a field smaller than the viewport is not read
    /// beyond its edge.
    /// </summary>
    static (int width, int height) ViewSize(GameFieldLogicCore controller) =>
        (Math.Min(controller.FieldWidth, GameFieldConfig.GAME_FIELD_VIEWPORT_WIDTH),
            Math.Min(controller.FieldHeight, GameFieldConfig.GAME_FIELD_VIEWPORT_HEIGHT));

    static void ReadCells(GameFieldLogicCore controller, GameFieldChipData?[] chips, Span<byte> cells)
    {
        for (int i = 0; i < cells.Length; i++)
        {
            var chip = chips[i];
            var cell = chip is { CanMatch: true } ? chip.color : 0;
            if (controller.Cells[i] is { IsBlocker: false } && !controller.IsCovered(i)) cell |= Open;
            if (chip is null or { CanMove: true }) cell |= Movable;
            cells[i] = (byte)cell;
        }
    }

    static bool CheckPattern(GameFieldLogicCore controller, ReadOnlySpan<byte> cells, int x, int y, MovePattern pattern, out int from, out int to)
    {
        from = to = -1;
        var origin = controller.IndexedXYtoIndex(x, y);
        var width = controller.FieldWidth;
        var (first, second) = (pattern.Colored[0], pattern.Colored[1]);
        // Cheap rejection before the full loop: colours 3 and 5 give 3 ^ 5 = 6, which is not 0.
        // Two colourless cells pass here and fail in the loop.
        if (((cells[origin + first.x + first.y * width] ^ cells[origin + second.x + second.y * width]) & Color) != 0) return false;

        var color = 0;
        foreach (var (dx, dy, role) in pattern.Cells)
        {
            var index = origin + dx + dy * width;
            var cell = cells[index];
            // Cells that stay in place need only be open; the two that trade places must be
            // movable too.
            if ((cell & Open) == 0 || (role != MovePattern.Cell.Col && (cell & Movable) == 0)) return false;

            if (role == MovePattern.Cell.Mov)
            {
                // The target's own colour is irrelevant, since its piece leaves the cell.
                to = index;
                continue;
            }
            if (role == MovePattern.Cell.ColMov) from = index;
            if (color == 0) color = cell & Color;
            if (color == 0 || (cell & Color) != color) return false;
        }
        return !controller.Fences.IsFenceBetweenCells(from, to);
    }

    static void AddMove(
        GameFieldLogicCore controller, ReadOnlySpan<byte> cells, int x, int y, MovePattern pattern, int from, int to, List<PossibleMoveData> moves)
    {
        // The match is listed as it lies after the swap: the target cell is in, the cell the piece
        // leaves is out. The size relies on exactly one ColMov cell per pattern, so a pattern of
        // four cells gives a match of three.
        var match = new int[pattern.Cells.Length - 1];
        var count = 0;
        foreach (var (dx, dy, role) in pattern.Cells)
            if (role != MovePattern.Cell.ColMov)
                match[count++] = controller.IndexedXYtoIndex(x + dx, y + dy);
        if (MoveExists(moves, from, to, match)) return;

        var type = pattern.Type == GameFieldChipData.TYPE.COLOR ? MoveType.Match : MoveType.Create;
        moves.Add(new PossibleMoveData(type, from, to, (uint)(cells[from] & Color), match, pattern.Type, GameFieldChipData.TYPE.COLOR));
    }

    /// <summary>Whether the same swap is already listed with a match that contains this one.</summary>
    static bool MoveExists(List<PossibleMoveData> moves, int from, int to, int[] match)
    {
        foreach (var move in moves)
            if (move.From == from && move.To == to && Holds(move.Match, match))
                return true;
        return false;
    }

    /// <summary>
    /// True for equal sets as well, so a repeated match is also rejected.
    /// </summary>
    static bool Holds(IReadOnlyList<int> cells, int[] match)
    {
        foreach (var cell in match)
            if (!cells.Contains(cell))
                return false;
        return true;
    }
}
