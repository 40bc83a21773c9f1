using core;

namespace views.texts;

/// <summary>The content of a countdown at one moment: the remaining time, or a text that replaces it.</summary>
public readonly record struct TimeLeft
{
    /// <summary>The remaining time; 0 if a text is shown instead.</summary>
    public long Milliseconds { get; private init; }

    public string? Words { get; private init; }

    /// <summary>Uses the format 04:59 instead of 4m 59s.</summary>
    public bool IsClock { get; private init; }

    /// <param name="over">Text after the end; "Over" by default.</param>
    public static TimeLeft Of(long milliseconds, Func<string>? over = null) =>
        milliseconds > 0 ? new TimeLeft { Milliseconds = milliseconds } : Say(over?.Invoke() ?? ScriptLocalization.EventTimerEnd);

    public static TimeLeft Clock(long milliseconds) => new() { Milliseconds = milliseconds, IsClock = true };

    public static TimeLeft Say(string words) => new() { Words = words };

    /// <summary>Whether both show the same text.</summary>
    public bool LooksLike(TimeLeft other) =>
        Milliseconds / TimeUtility.MillisecondsInSecond == other.Milliseconds / TimeUtility.MillisecondsInSecond
        && Words == other.Words && IsClock == other.IsClock;

    public override string ToString() =>
        Words ?? (IsClock ? TimeUtility.FormatMillisecondsToDaysOrHours(Milliseconds)
            : TimeUtility.FormatMillisecondsToTwoTimeValues(Milliseconds, withNullValue: true));
}
