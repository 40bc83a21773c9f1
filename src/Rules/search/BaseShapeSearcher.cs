namespace match3.rules.search;

/// <summary>Finds one kind of shape, given as templates around an anchor cell.</summary>
public abstract class BaseShapeSearcher(SHAPE_TYPE type, int[] creationPriorities, (int x, int y)[][] variants)
{
    /// <summary>Priority of a cell that always gets the special, even if other pieces have moved later.</summary>
    const int Always = -1;

    /// <summary>Pieces that arrive within this time count as moved together.</summary>
    const float SameMoveTolerance = 0.01f;

    /// <summary>Returns the first variant whose cells are all matched, unused and of one colour, and marks them as used.</summary>
    public ShapeData? Find(GameFieldLogicCore core, CellSet matches, CellSet used, int anchor)
    {
        foreach (var variant in variants)
        {
            if (!Fits(core, matches, used, anchor, variant)) continue;

            var cells = new int[variant.Length];
            for (int i = 0; i < cells.Length; i++)
            {
                cells[i] = anchor + variant[i].x + variant[i].y * core.FieldWidth;
                used.Add(cells[i]);
            }
            return new ShapeData
            {
                type = type,
                indexes = cells,
                color = core.Chips[anchor]!.color,
                createIndex = ChooseCreateIndex(core, cells),
            };
        }
        return null;
    }

    static bool Fits(GameFieldLogicCore core, CellSet matches, CellSet used, int anchor, (int x, int y)[] variant)
    {
        var anchorX = anchor % core.FieldWidth;
        var anchorY = anchor / core.FieldWidth;
        var color = core.Chips[anchor]?.color;
        foreach (var (dx, dy) in variant)
        {
            var x = anchorX + dx;
            var y = anchorY + dy;
            if (x < 0 || x >= core.FieldWidth || y < 0 || y >= core.FieldHeight) return false;

            var cell = x + y * core.FieldWidth;
            if (!matches.Contains(cell) || used.Contains(cell) || core.Chips[cell]?.color != color) return false;
        }
        return true;
    }

    /// <summary>The special appears where a piece was moved last by the player or a fall, unless the shape prescribes its cell.</summary>
    int ChooseCreateIndex(GameFieldLogicCore core, int[] cells)
    {
        var lastMove = double.MinValue;
        for (int i = 0; i < cells.Length; i++)
        {
            var chip = core.Chips[cells[i]]!;
            if (chip.HasProtects) continue;
            if (creationPriorities[i] == Always) return cells[i];
            lastMove = Math.Max(lastMove, chip.lastMovedTime);
        }

        Span<int> candidates = stackalloc int[cells.Length];
        var count = 0;
        var best = int.MaxValue;
        for (int i = 0; i < cells.Length; i++)
        {
            var chip = core.Chips[cells[i]]!;
            if (chip.HasProtects || chip.lastMovedTime < lastMove - SameMoveTolerance) continue;
            if (creationPriorities[i] > best) continue;
            if (creationPriorities[i] < best) count = 0;
            best = creationPriorities[i];
            candidates[count++] = cells[i];
        }
        return count == 0 ? -1 : candidates[core.LogicRandom.Next(count)];
    }
}
