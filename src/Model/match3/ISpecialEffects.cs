/*
 * Declares how the rules show special pieces being created and going off, including propellers,
 * which take several calls per flight.
 */
namespace match3.model;

/// <summary>Effects of special pieces.</summary>
public interface ISpecialEffects
{
    void ShowCreateSpecChipVFX(IReadOnlyList<int> from, int to, uint color, GameFieldChipData.TYPE specType);
    void ShowBombDestroyVFX(int index, GameFieldChipData.SPEC_LOGIC specLogic, GameFieldChipData.TYPE specType, float delay);
    void ShowBombBombDestroyVFX(int index);
    void ShowCrossDestroyVFX(int index, bool big, bool notBooster);
    void ShowLinearDestroyVFX(int index, bool isRandom, uint orientation, float delay);
    void ShowFlyDestroyVFX(int index, GameFieldChipData.SPEC_LOGIC specLogic);
    void LaunchPropeller(
        float delay, int propId, GameFieldChipData.SPEC_LOGIC specLogic, uint orientation, float x, float y, float speedX, float speedY, float speedZ);
    /// <summary>
    /// Names no cell: propId ties the call to LaunchPropeller and LandPropeller, and the place is
    /// given by float coordinates. The height z is followed by its speed, whereas LaunchPropeller
    /// takes no height.
    /// </summary>
    void MovePropeller(int propId, float flyDuration, float x, float y, float targetX, float targetY, float speedX, float speedY, float z, float speedZ);
    void LandPropeller(int propId, GameFieldChipData.SPEC_LOGIC specLogic, float destroyDuration, int target, bool cancel);
}
