/*
 * Declares how the rules show things in flight to a goal or onto the board; nothing is returned,
 * so the timing goes in as arguments.
 */
namespace match3.model;

/// <summary>Things that fly to the goals, or from an obstacle onto the board.</summary>
public interface IGoalEffects
{
    void ShowGoalVFX(int index, GoalData.GOAL_TYPE type, uint color, float delay, float additionalDuration, float startScale, float endScale);
    /// <summary>
    /// Takes a position as two floats, where the other calls take a cell.
    /// </summary>
    void ShowRuneGoalVFX(float posX, float posY, GameFieldRuneData.RUNE_TYPE runeType, float delay, float additionalDuration);
    void ShowCookieGoalEffect(int index, float delay, float duration);
    void ShowGemSpawnVFX(int index, int targetIndex, float delay, float duration, int pendantIndex);
    void ShowFlowerSpawnVFX(int index, int targetIndex, float delay, float duration);
    void ShowMtRewardVFX(int index, GameFieldChipData.TYPE type, float delay);
}
