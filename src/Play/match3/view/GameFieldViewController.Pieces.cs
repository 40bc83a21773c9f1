/*
 * Keeps one slot per cell in _chips and changes it as soon as the rules report a move, while the
 * piece itself is still being animated. Later calls must therefore use the index of the target
 * cell, even during the flight. Methods that go through ChipAt ignore empty cells and wrong
 * indexes. Those that use the slots directly check _disposed or the bounds first, because the
 * array is empty after Dispose.
 */
using System.Numerics;
using match3.model;
using static match3.model.GameFieldGeometricUtil;

namespace match3.view;

/// <summary>Shows changes of pieces. A piece belongs to the cell that it is in, or moving to.</summary>
partial class GameFieldViewController
{
    /// <summary>Seconds until a shuffled board changes its colours, in the middle of the flight.</summary>
    const float RecolorDelay = 1;

    /// <summary>Drops the pieces onto the board when it appears. Nothing waits for this.</summary>
    public void ShowEntrance(float delay)
    {
        // Column delays grow with the distance from the middle. In a field 9 wide the middle is 4,
        // so columns 0 and 8 start 4 * 0.025 = 0.1 s later than column 4.
        float middle = (GameFieldConfig.FieldWidth - 1) / 2f;
        for (int i = 0; i < _chips.Length; i++)
        {
            // The lowest row starts first. With 9 rows the top one waits 8 * 0.008 = 0.064 s more.
            int row = i / GameFieldConfig.FieldWidth, rows = _chips.Length / GameFieldConfig.FieldWidth;
            _chips[i]?.Enter(delay + MathF.Abs(i % GameFieldConfig.FieldWidth - middle) * GameFieldViewConfig.EntranceColumnDelay
                + (rows - 1 - row) * GameFieldViewConfig.EntranceRowDelay);
        }
    }

    /// <summary>Lets all pieces dance after a win, including new ones, until they leave.</summary>
    public void Dance()
    {
        // CreateChip reads this flag for new pieces. It stays set until the next Build.
        _isDancing = true;
        foreach (var chip in _chips) chip?.Dance();
    }

    /// <param name="startup">Whether to skip the animation for new pieces.</param>
    public void AddChip(int index, uint data, float delay, bool startup)
    {
        // The slot is overwritten without a look at its content, so the cell must have been
        // emptied before.
        if (!_disposed) _chips[index] = CreateChip(data, PositionOf(index), delay, startup, fromGenerator: false);
    }

    /// <summary>Creates a piece above the cell, from where it falls.</summary>
    public void GenerateChip(int index, uint data)
    {
        // The slot is that of the target cell, but the position is one row higher. For the top row
        // the index becomes negative, such as 3 - 9 = -6, which IndexToPositionFall has to accept.
        if (!_disposed) _chips[index] = CreateChip(data, IndexToPositionFall(index - GameFieldConfig.FieldWidth), 0, startup: true, fromGenerator: true);
    }

    public void DestroyChip(int index, float delay, bool needAnimation)
    {
        if (ChipAt(index) is not { } chip) return;
        chip.Destroy(delay, needAnimation);
        // The slot is free at once, even if the piece is visible until the delay is over. A new
        // piece can be put there meanwhile.
        _chips[index] = null;
    }

    public void HideChip(int index, float delay) => ChipAt(index)?.Hide(delay);
    public void ShowChip(int index, float delay, bool fromGenerator) => ChipAt(index)?.Show(delay, startup: true, fromGenerator);
    public void UpdateChip(int index, uint data, float delay) => ChipAt(index)?.UpdateData(data, delay);
    public void SetChipCoverStatus(int index, bool isCovered) => ChipAt(index)?.SetCover(isCovered);
    public void FlipOyster(int index, uint data, bool covered) => ChipAt(index)?.FlipOyster(data, covered);

    public void FallChip(in GameFieldFall.Step step, double time)
    {
        if ((uint)step.StartIndex >= (uint)_chips.Length || (uint)step.EndIndex >= (uint)_chips.Length) return;
        // A step can start and end in the same cell. Clearing the start would then lose the piece.
        if (step.StartIndex != step.EndIndex)
        {
            _chips[step.EndIndex] = _chips[step.StartIndex];
            _chips[step.StartIndex] = null;
        }
        // The piece gets the time of the step together with the shared clock, so the rules' time
        // controls its fall.
        _chips[step.EndIndex]?.FallTo(step, time, _clock);
    }

    public void FallStop(int index, bool bounce) => ChipAt(index)?.FallStop(index, bounce);

    public void SwapChips(int index1, int index2, float duration)
    {
        if (_disposed) return;
        (_chips[index1], _chips[index2]) = (_chips[index2], _chips[index1]);
        // The slots are exchanged already, so each piece flies to the cell that it now belongs to.
        // The lifted one is the piece that came from index1.
        _chips[index1]?.SwapTo(PositionOf(index1), duration, isLifted: false);
        _chips[index2]?.SwapTo(PositionOf(index2), duration, isLifted: true);
    }

    public void ShowFailSwap(int index, Direction orientation) => ChipAt(index)?.ShowFailSwap(orientation);

    /// <summary>Moves all pieces at once, and changes the colours of some.</summary>
    public void ReshuffleChips(IReadOnlyList<(int from, int to, uint color)> moves)
    {
        if (_disposed) return;
        // All pieces are read before any slot is written, because the target of one move can be
        // the source of another. With 3 to 5 and 5 to 3, writing directly would put the same piece
        // into both cells.
        var moved = moves.Select(move => _chips[move.from]).ToArray();
        for (int i = 0; i < moved.Length; i++)
        {
            var (_, to, color) = moves[i];
            _chips[to] = moved[i];
            // An empty source empties its target too.
            if (moved[i] is not { } chip) continue;
            chip.ShuffleTo(PositionOf(to));
            // A colour of 0 keeps the present one. Otherwise a copy of the data gets the new
            // colour, and all else in it stays the same.
            if (color != 0) chip.UpdateData(new GameFieldChipData(chip.Data) { color = color }.GetData(), RecolorDelay);
        }
    }

    public void ImpulseChip(int index, Vector2 impulse, float delay) => ChipAt(index)?.AddImpulse(impulse, delay);

    public void ImpulseArea(IReadOnlyList<(int index, Vector2 impulse, float delay)> area)
    {
        foreach (var (index, impulse, delay) in area) ImpulseChip(index, impulse, delay);
    }

    /// <summary>Temporarily replaces a piece by the special that a MULTI creates.</summary>
    public void ShowFakeChip(int index, uint data, float delay, float duration)
    {
        if (_disposed) return;
        // The piece is given up even without effects, and the cell stays empty until a piece is
        // added again.
        DestroyChip(index, delay, needAnimation: false);
        if (_effects == null) return;
        _mainThread?.ExecuteCoroutine(_effects.ShowMultiPreSFVFX(PositionOf(index),
            GameFieldChipData.GetType(data), GameFieldChipData.GetOrientation(data), delay, duration));
    }

    /// <summary>
    /// The order of force, duration and delay differs between this method and the one it calls.
    /// </summary>
    public void ShowChipShakeAnimation(int index, float delay, float force, float duration, int vibrato) =>
        ChipAt(index)?.ShowHitBounceAnimation(force, duration, delay, vibrato);

    public void ShowChipDestroyAnimation(int index, float delay) => ChipAt(index)?.ShowDestroyAnimation(delay);
    public void ShowMKDestroyAnimation(int index, float delay) => ChipAt(index)?.ShowDestroyAnimation(delay);

    public void SetMKHint(int index, bool isHintOn) => ChipAt(index)?.SetMKHint(isHintOn);
    public void ShowChipTapAnimation(int index) => ChipAt(index)?.ShowTapAnimation();
    public void ShowChipHighlight(int index) => ChipAt(index)?.ShowHighlight();
    public void HideChipHighlight(int index) => ChipAt(index)?.HideHighlight();
    public void ShowSFCombineVFX(int index, float delay) => ChipAt(index)?.ShowSFCombineVFX(delay);

    /// <summary>
    /// The cast turns a negative index into a very large number, so one comparison checks both
    /// bounds: -1 becomes 4294967295.
    /// </summary>
    ChipViewController? ChipAt(int index) => (uint)index < (uint)_chips.Length ? _chips[index] : null;

    ChipViewController CreateChip(uint data, Vector3 position, float delay, bool startup, bool fromGenerator)
    {
        var chip = _pools.TakeChip();
        chip.Alive(_chipsLayer, _pools);
        // The data comes first without touching the variant, which is taken from the pool that
        // fits the type just below.
        chip.SetData(data, updatesVariant: false);
        chip.SetChipVariant(_pools.TakeVariant(ChipsPools.GetPoolType(GameFieldChipData.GetType(data), _isGold)));
        // The piece is hidden while it is placed, and Show then decides how and when it appears.
        chip.Hide(0);
        chip.SetPosition(position);
        chip.Show(delay, startup, fromGenerator);
        if (_isDancing) chip.Dance();
        return chip;
    }
}
