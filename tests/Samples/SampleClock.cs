namespace samples;

/// <summary>The clock of the gallery's servers, which can skip waiting times.</summary>
sealed class SampleClock : TimeProvider
{
    public TimeSpan Ahead { get; set; }

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Ahead;
}
