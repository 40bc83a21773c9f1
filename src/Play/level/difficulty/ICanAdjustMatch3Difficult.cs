using static match3.model.RuntimeModel;

namespace level.difficulty;

/// <summary>Wants levels to be easier or harder at times.</summary>
public interface ICanAdjustMatch3Difficult
{
    bool CanAdjust();

    /// <summary>What the statistics call it.</summary>
    string GetSourceName();

    /// <summary>The help with the highest priority is given; -1 never is.</summary>
    (Adjustment Adjustment, int Priority) GetAdjustmentAndPriority();

    /// <summary>It has its way in the attempt that begins.</summary>
    void Activated();
}
