using engine;
using engine.scene;
using engine.text;

namespace views.loader;

/// <summary>Animates dots after a text. They keep their space, so that the text does not move.</summary>
public sealed class DotsAnimations : Component
{
    const string Dots = "...";
    const double DotTime = 0.2;

    [Bound] Label _label;

    protected override void OnUpdate()
    {
        // The text may have changed with the language.
        if (!_label.Text.EndsWith(Dots, StringComparison.Ordinal)) _label.Text += Dots;
        int shown = (int)(Engine.Current.Clock.Time / DotTime) % (Dots.Length + 1);
        _label.VisibleCharacters = _label.Characters.Count - Dots.Length + shown;
    }
}
