namespace match3.rules.states;

partial class FallState
{
    /// <summary>A piece that can slide, with its targets to the lower left and lower right; -1 for a blocked side.</summary>
    record struct DiagonalVariant(int from, int leftIndex, int rightIndex);

    readonly List<DiagonalVariant> _variants = [];

    void ProcessDiagonal()
    {
        var width = controller.FieldWidth;
        for (var row = Math.Max(_firstEmpty / width - 1, 0); row < _lastEmpty / width; row++)
        {
            FindVariants(row);
            ProcessDiagonalConflicts();
            foreach (var (from, left, right) in _variants)
            {
                var to = left >= 0 ? left : right;
                // Between two fences a third piece may already have taken the cell.
                if (to >= 0 && controller.Chips[to] == null) FallChipDiagonal(from, to);
            }
        }
    }

    void FindVariants(int row)
    {
        _variants.Clear();
        var (chips, width) = (controller.Chips, controller.FieldWidth);
        var start = row * width;
        for (var i = start; i < start + width; i++)
        {
            // Most pieces have no room on either side.
            var hasRoom = i > start && chips[i + width - 1] == null || i < start + width - 1 && chips[i + width + 1] == null;
            if (!hasRoom || !ChipCanFallNow(i) || controller.IsDelayed(i, false) || controller.IsDelayed(i + width, false)) continue;

            var left = CanDiagFall(i, -1) ? i + width - 1 : -1;
            var right = CanDiagFall(i, 1) ? i + width + 1 : -1;
            if (left >= 0 || right >= 0) _variants.Add(new DiagonalVariant(i, left, right));
        }
    }

    bool CanDiagFall(int index, int side)
    {
        var width = controller.FieldWidth;
        if (index % width == (side < 0 ? 0 : width - 1)) return false;

        var neighbour = index + side;
        var target = neighbour + width;
        if (!CellCanReceiveChip(target) || controller.IsDelayed(target, false) || FenceBlocksDiagonal(index, side)) return false;

        // The piece above can slide into the neighbour and fall from there.
        var above = index - width;
        if (above >= 0 && ChipIsFallable(above) && CellCanReceiveChip(neighbour)
            && !FenceBlocksDiagonal(above, side) && !controller.Fences.IsCellHasBottomFence(neighbour)) return false;

        return !IsFilledFromAbove(neighbour);
    }

    /// <summary>Whether a piece or a generator higher up in the column will fill the cell below the given one.</summary>
    bool IsFilledFromAbove(int index)
    {
        for (var cell = index; cell >= 0; cell -= controller.FieldWidth)
        {
            if (IsBlocker(cell) || controller.Fences.IsCellHasBottomFence(cell)) return false;
            if (controller.Chips[cell] != null || CanGenerateChip(cell)) return true;
        }
        return false;
    }

    /// <summary>A slide can pass the corner between four cells on either side. Only fences on both sides stop it.</summary>
    bool FenceBlocksDiagonal(int index, int side)
    {
        var fences = controller.Fences;
        if (!fences.LevelHasFenceLogic()) return false;

        var below = index + controller.FieldWidth;
        var beside = side < 0 ? fences.IsCellHasLeftFence(index) : fences.IsCellHasRightFence(index);
        var besideBelow = side < 0 ? fences.IsCellHasLeftFence(below) : fences.IsCellHasRightFence(below);
        var under = fences.IsCellHasBottomFence(index);
        var underNeighbour = fences.IsCellHasBottomFence(index + side);
        return (beside || underNeighbour) && (under || besideBelow);
    }

    void FallChipDiagonal(int from, int to)
    {
        var chip = controller.Chips[from]!;
        var duration = Step(chip, from, to);
        chip.fallPrediction = (CheckVertical(to, duration) - to) / controller.FieldWidth;
        controller.FallChip(from, to);
    }

    /// <summary>Assigns one side to each piece and one piece to each cell. The sides alternate for every cell.</summary>
    void ProcessDiagonalConflicts()
    {
        for (int i = 0; i < _variants.Count; i++)
        {
            var piece = _variants[i];
            if (piece.rightIndex < 0) continue;

            var next = i + 1 < _variants.Count ? _variants[i + 1] : piece;
            var conflict = piece.rightIndex == next.leftIndex;
            if (piece.leftIndex >= 0)
            {
                if (conflict && next.rightIndex < 0) piece.rightIndex = -1;
                else if (!Toggle(piece.from)) piece.rightIndex = -1;
                else
                {
                    piece.leftIndex = -1;
                    if (conflict) next.leftIndex = -1;
                }
            }
            else if (conflict)
            {
                if (next.rightIndex < 0 && Toggle(piece.rightIndex)) piece.rightIndex = -1;
                else next.leftIndex = -1;
            }

            _variants[i] = piece;
            if (conflict) _variants[i + 1] = next;
        }
    }

    bool Toggle(int index)
    {
        controller.NoteChange();
        return _diagonalAlternation[index] = !_diagonalAlternation[index];
    }
}
