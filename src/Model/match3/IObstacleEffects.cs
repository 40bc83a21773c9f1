/*
 * Declares how the rules show obstacles being hit, changed and removed. Some calls take the packed
 * data of the cell, others only a grade, and both are uint, so the compiler cannot tell them
 * apart.
 */
namespace match3.model;

/// <summary>Effects on obstacles.</summary>
public interface IObstacleEffects
{
    void UpdateBlock(int index, uint data, float delay);
    void UpdateColorBox(int index, uint data, float delay);
    void UpdateObstacle(int index, GameFieldCellData.TYPE type, uint data, float delay);
    void UpdateStatue(int index, uint data, float delay);
    void UpdateFlowerbed(int index, uint data, float delay);
    void RemoveFlowerbed(int index, uint data, float delay);
    void AttackCamera(int index, float delay);
    void RemoveCamera(int index, uint data, float delay);
    void AttackMonkey(int index, float delay);
    void RemoveMonkey(int index, uint data, float delay);
    void UpdateCake(int index, uint grade, float delay);
    /// <summary>
    /// Covers both change and removal through the remove flag, while a flowerbed has a call for
    /// each.
    /// </summary>
    void UpdateMinibar(int index, int part, float delay, bool remove);
    void UpdatePendantBox(int index, uint grade, float delay);
    void UpdateFridge(int index, uint grade, float delay);
    void UpdateSafe(int index, uint grade, float delay);
    void HitFlowerpot(int index, uint grade, float delay, bool spawn, bool showHit);
    void DestroyFlowerpot(int index, uint data, float delay);
    /// <summary>
    /// The delay comes first here; two int arguments in the wrong order would still compile.
    /// </summary>
    void HintNextChestTarget(float delay, int nextChestTarget);
    void DestroyChest(int keyIndex, int chestIndex, uint data, float delay);
}
