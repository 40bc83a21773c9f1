using static match3.model.RuntimeModel;

namespace level.difficulty;

/// <summary>Wants levels to be easier or harder at times.</summary>
public interface ICanAdjustMatch3Difficult
{
    bool CanAdjust();

    /// <summary>For the statistics.</summary>
    string GetSourceName();

    /// <summary>Whoever has the highest priority has its way; -1 never has.</summary>
    (Adjustment Adjustment, int Priority) GetAdjustmentAndPriority();

    /// <summary>It has its way in the attempt that begins.</summary>
    void Activated();
}
