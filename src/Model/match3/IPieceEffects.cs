/*
 * Declares how the rules show pieces appearing, falling, moving, changing and vanishing, one call
 * per event and without a result.
 */
namespace match3.model;

/// <summary>Effects on pieces.</summary>
public interface IPieceEffects
{
    void AddChip(int index, uint data, float delay);
    void GenerateChip(int index, uint data);
    /// <summary>
    /// Here delay stands before data, the reverse of AddChip and UpdateChip.
    /// </summary>
    void DestroyChip(int index, float delay, uint data, bool animate, bool showColorVfx);
    void FallChip(GameFieldFall.Step step, bool isCoveredBeforeFall, bool isCoveredAfterFall);
    void FallStop(int index, bool bounce);
    void SwapChips(int index1, int index2);
    void SwapSpecChips(int index1, int index2, uint chip1, uint chip2);
    void ReshuffleChips(IReadOnlyList<(int from, int to, uint color)> moves, bool playSound);
    void UpdateChip(int index, uint data, float delay);
    void SetChipCoverStatus(int index, bool isCovered, float delay);
    /// <summary>
    /// The target comes before the source, while ReshuffleChips lists from before to; swapped cells
    /// would compile.
    /// </summary>
    void ImpulseChip(int target, int from, float delay);
    void ImpulseArea(IReadOnlyList<(int cell, float delay)> area, int from);
    void ShowFakeChip(int index, uint data, float delay, float duration);
}
