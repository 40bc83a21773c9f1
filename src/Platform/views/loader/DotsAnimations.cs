using engine;
using engine.scene;
using engine.text;

namespace views.loader;

/// <summary>Lets dots come and go behind a text. They keep their room, so that the text stands still.</summary>
public sealed class DotsAnimations : Component
{
    const string Dots = "...";
    const double DotTime = 0.2;

    [Bound] Label _label;

    protected override void OnUpdate()
    {
        // Another language has brought another text.
        if (!_label.Text.EndsWith(Dots, StringComparison.Ordinal)) _label.Text += Dots;
        int shown = (int)(Engine.Current.Clock.Time / DotTime) % (Dots.Length + 1);
        _label.VisibleCharacters = _label.Characters.Count - Dots.Length + shown;
    }
}
