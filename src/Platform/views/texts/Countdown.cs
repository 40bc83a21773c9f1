using engine.scene;
using engine.text;

namespace views.texts;

/// <summary>Shows a countdown in a label. The text is only updated when a second has passed.</summary>
/// <param name="read">Returns null to keep the current text.</param>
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
    /// <param name="getLeft">Returns milliseconds or null.</param>
    /// <param name="over">The text after the end; by default "Over".</param>
    public static void CountDown(this Label label, Func<long?> getLeft, Func<string>? over = null) =>
        label.CountDown(() => getLeft() is { } left ? TimeLeft.Of(left, over) : null);
}
