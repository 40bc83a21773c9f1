using engine;
using engine.scene;
using engine.text;

namespace views.loader;

/// <summary>Lets dots come and go behind a text. They keep their room, so that the text stands still.</summary>
public sealed class DotsAnimations : Component
{
    const int Dots = 3;
    const double DotTime = 0.2;

    [Bound] Label _text;

    protected override void OnFirstFrame() => _text.Text += new string('.', Dots);

    protected override void OnUpdate()
    {
        int shown = (int)(Engine.Current.Clock.Time / DotTime) % (Dots + 1);
        _text.VisibleCharacters = _text.Characters.Count - Dots + shown;
    }
}
