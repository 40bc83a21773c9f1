/*
 * Answers whether a fence lies between two cells and removes single fences. Init turns the level's
 * cell pairs into a left and a top flag per cell. Right and bottom fences are read and removed as
 * the left flag of the next cell or the top flag of the cell below, so both sides of a fence
 * agree.
 */
using Direction = match3.model.GameFieldGeometricUtil.Direction;

namespace match3.model;

/// <summary>Fences between neighbouring cells. Pieces cannot be swapped or fall across them.</summary>
public sealed class GameFieldFenceData
{
    int _width;

    // A fence is stored in the cell to its right or below it. Null for a level without fences.
    (bool left, bool top)[]? _fences;

    public GameFieldFenceData() { }

    public GameFieldFenceData(GameFieldFenceData source)
    {
        _width = source._width;
        // ToArray copies the flags themselves, so removing a fence in one object leaves the other
        // unchanged.
        _fences = source._fences?.ToArray();
    }

    /// <summary>Reads pairs of neighbouring cells and ignores all others.</summary>
    public void Init(int width, int height, List<int> fences)
    {
        _width = width;
        _fences = null;

        var read = new (bool left, bool top)[width * height];
        for (int i = 0; i + 1 < fences.Count; i += 2)
        {
            var low = Math.Min(fences[i], fences[i + 1]);
            var high = Math.Max(fences[i], fences[i + 1]);
            if (low < 0 || high >= read.Length) continue;

            // Consecutive indices may lie in different rows: with width 9, cells 8 and 9 differ by
            // 1, but 9 % 9 is 0, so the pair is ignored.
            if (high == low + 1 && high % width != 0) read[high].left = true;
            else if (high == low + width) read[high].top = true;
            else continue;
            // Assigned only after an accepted pair, so a list without one leaves
            // LevelHasFenceLogic false.
            _fences = read;
        }
    }

    /// <summary>Stays true after the last fence has been destroyed.</summary>
    public bool LevelHasFenceLogic() => _fences != null;

    /// <summary>
    /// The uint cast makes a negative index huge, so one comparison rejects both ends; callers can
    /// pass neighbours beyond the board.
    /// </summary>
    public bool IsCellHasLeftFence(int index) => _fences != null && (uint)index < (uint)_fences.Length && _fences[index].left;

    public bool IsCellHasTopFence(int index) => _fences != null && (uint)index < (uint)_fences.Length && _fences[index].top;

    /// <summary>
    /// In the last column, index + 1 starts the next row, where Init sets no left flag.
    /// </summary>
    public bool IsCellHasRightFence(int index) => IsCellHasLeftFence(index + 1);

    public bool IsCellHasBottomFence(int index) => IsCellHasTopFence(index + _width);

    public bool IsFenceBetweenCells(int index1, int index2)
    {
        if (_fences == null) return false;
        var low = Math.Min(index1, index2);
        var high = Math.Max(index1, index2);
        return (high == low + 1 && IsCellHasLeftFence(high)) || (high == low + _width && IsCellHasTopFence(high));
    }

    public bool IsCellHasFence(int index, Direction side) => side switch
    {
        Direction.RIGHT => IsCellHasRightFence(index),
        Direction.BOTTOM => IsCellHasBottomFence(index),
        Direction.LEFT => IsCellHasLeftFence(index),
        Direction.TOP => IsCellHasTopFence(index),
        _ => false,
    };

    /// <summary>Returns whether there was a fence.</summary>
    public bool RemoveFence(int index, Direction side) => side switch
    {
        Direction.RIGHT => RemoveCellLeftFence(index + 1),
        Direction.BOTTOM => RemoveCellTopFence(index + _width),
        Direction.LEFT => RemoveCellLeftFence(index),
        Direction.TOP => RemoveCellTopFence(index),
        _ => false,
    };

    public bool RemoveCellLeftFence(int index)
    {
        // Also rules out null and a bad index before the write below.
        if (!IsCellHasLeftFence(index)) return false;
        _fences![index].left = false;
        return true;
    }

    public bool RemoveCellTopFence(int index)
    {
        if (!IsCellHasTopFence(index)) return false;
        _fences![index].top = false;
        return true;
    }
}
