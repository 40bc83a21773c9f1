using engine.scene;
using engine.text;

namespace views.texts;

/// <summary>Shows in a label how long something still lasts. The text is made anew only when another second has passed.</summary>
/// <param name="read">Null while there is nothing to say, which leaves the text as it is.</param>
public sealed class Countdown(Label label, Func<TimeLeft?> read) : Component
{
    TimeLeft? _shown;

    protected override void OnCreate() => Show();

    protected override void OnUpdate() => Show();

    void Show()
    {
        if (read() is not { } now || _shown?.LooksLike(now) == true) return;
        _shown = now;
        label.Text = now.ToString();
    }
}

public static class CountdownExtensions
{
    /// <inheritdoc cref="Countdown"/>
    public static void CountDown(this Label label, Func<TimeLeft?> read) => label.Node.Add(new Countdown(label, read));

    /// <inheritdoc cref="Countdown"/>
    /// <param name="getLeft">Milliseconds, or null.</param>
    /// <param name="over">What stands there after the end; "Over" without it.</param>
    public static void CountDown(this Label label, Func<long?> getLeft, Func<string>? over = null) =>
        label.CountDown(() => getLeft() is { } left ? TimeLeft.Of(left, over) : null);
}
