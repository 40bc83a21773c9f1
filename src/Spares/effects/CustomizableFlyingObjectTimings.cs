namespace spares.effects;

/// <summary>Speeds relative to the usual one, and the seconds at which speed and size change.</summary>
public readonly record struct CustomizableFlyingObjectTimings(
    float StartTimeScale, float EndTimeScale, float TimeToReduceTimeScale, float SlowestTimeScale, float ScaleUpTime, float ScaleDownTime);
