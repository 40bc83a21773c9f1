using core;
using engine.scene;
using engine.text;

namespace views.texts;

/// <summary>Shows in a label how long something still lasts. The text is made anew only when another second has passed.</summary>
/// <param name="getLeft">Milliseconds; null while there is nothing to say, which leaves the text as it is.</param>
/// <param name="over">What stands there after the end.</param>
public sealed class Countdown(Label label, Func<long?> getLeft, Func<string> over) : Component
{
    const long Nothing = -1;

    long _shown = Nothing;

    protected override void OnUpdate()
    {
        if (getLeft() is not { } left) return;
        long seconds = left > 0 ? left / TimeUtility.MillisecondsInSecond + 1 : 0;
        if (seconds == _shown) return;
        _shown = seconds;
        label.Text = seconds > 0 ? TimeUtility.FormatMillisecondsToTwoTimeValues(left, withNullValue: true) : over();
    }
}

public static class CountdownExtensions
{
    /// <inheritdoc cref="Countdown"/>
    /// <param name="over">"Over" without it.</param>
    public static void CountDown(this Label label, Func<long?> getLeft, Func<string>? over = null) =>
        label.Node.Add(new Countdown(label, getLeft, over ?? (static () => ScriptLocalization.EventTimerEnd)));
}
