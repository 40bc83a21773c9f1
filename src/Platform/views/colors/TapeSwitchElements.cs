using engine.draw;
using engine.scene;
using engine.text;

namespace views.colors;

/// <summary>A ribbon in one colour, and the letters on it.</summary>
public sealed class TapeSwitchElements
{
    [Bound] Sprite? _sprite;
    [Bound] TextMaterial? _letters;

    public TapeSwitchElements() { }

    public TapeSwitchElements(Sprite? sprite, TextMaterial? letters) => (_sprite, _letters) = (sprite, letters);

    public Sprite? Sprite => _sprite;
    public TextMaterial? Letters => _letters;
}
