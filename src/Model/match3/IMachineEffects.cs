/*
 * Declares how the rules show collecting obstacles, floaters, water and similar parts changing,
 * acting and disappearing. The calls return nothing, and those without a delay parameter cannot be
 * postponed by the caller through an argument.
 */
namespace match3.model;

/// <summary>Effects on obstacles that collect something and then act, and on things that move or open by themselves.</summary>
public interface IMachineEffects
{
    /// <summary>
    /// The caller may change colors after the call, so an implementation that reads them once the
    /// delay is over needs its own copy.
    /// </summary>
    void UpdateTyr(int index, IReadOnlyList<uint> colors, float delay);
    void ActivateTyr(int index);
    void RemoveTyr(int index, float delay);
    void UpdateUmbrella(int index, uint attackColor, bool shouldDestroy, float delay);
    void ShowUmbrellaDestroyAnimation(int index, int baseIndex, uint destroyColor);
    void ShowUmbrellaDropFlyEffect(int fromIndex, int toIndex, float flyDuration, uint color, bool playDropSound);
    void UpdateMatView(int mIndex, int index, int width, int height, uint color, int count, float delay, float duration);
    /// <summary>
    /// Identifies the mat by mIndex alone, without a cell.
    /// </summary>
    void RemoveMatView(int mIndex, float delay);
    void SetPopcornMachineTargetStatus(int index, bool isTarget);
    void UpdatePopcornMachineView(int bagIndex, int machineIndex, uint count, int grade, float delay);
    void RemovePopcornMachineView(int index);
    void ShowPopcornSeedFlyEffect(int fromIndex, int toIndex, float flyDuration);
    void FlipOyster(int index, uint data, bool covered);
    void MoveFloater(int from, int to, uint grade);
    void CollectFloater(int index);
    void UpdateWater(int index, bool hasFloater, uint data, float delay);
}
