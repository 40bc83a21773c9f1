namespace samples;

/// <summary>The clock of the gallery's servers, which need not wait for what takes others some minutes.</summary>
sealed class SampleClock : TimeProvider
{
    public TimeSpan Ahead { get; set; }

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Ahead;
}
