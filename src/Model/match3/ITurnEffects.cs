/*
 * Declares how the rules report moves, matches, booster results and the board's remaining value to
 * the screen, without getting an answer back.
 */
using BoosterType = model.content.boosters.TYPE;

namespace match3.model;

/// <summary>The player's actions, and the course of turns.</summary>
public interface ITurnEffects
{
    void UserMove(bool swap);
    void UserMatch();
    void Automatch(int automatchCount);
    void UseBoosterCallback(int index, BoosterType booster, bool success);
    void UpdateFieldValue(float valuePercentLeft, bool runtimeActive, int adjustment, int preset);
    void Vibrate(Vibration type, float delay);
}
