using static match3.model.RuntimeModel;

namespace level.difficulty;

/// <summary>A feature that sometimes makes levels easier or harder.</summary>
public interface ICanAdjustMatch3Difficult
{
    bool CanAdjust();

    /// <summary>Returns its name in statistics.</summary>
    string GetSourceName();

    /// <summary>Returns the wanted adjustment and its priority. The highest one wins; a priority of -1 never does.</summary>
    (Adjustment Adjustment, int Priority) GetAdjustmentAndPriority();

    /// <summary>Called when its adjustment applies to the new attempt.</summary>
    void Activated();
}
