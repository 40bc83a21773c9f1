namespace views.kit.flights;

/// <summary>The speed of a flight as shares of its usual one, and when, in seconds, it and the size change.</summary>
public readonly record struct CustomizableFlyingObjectTimings(
    float StartTimeScale, float EndTimeScale, float TimeToReduceTimeScale, float SlowestTimeScale, float ScaleUpTime, float ScaleDownTime);
