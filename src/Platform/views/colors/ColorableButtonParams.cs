using engine.draw;
using engine.scene;
using engine.text;
using model.config;

namespace views.colors;

/// <summary>A button in one colour: its edge, its face and the letters on it.</summary>
public sealed class ColorableButtonParams
{
    [Bound] ColorCode _code;
    [Bound] Sprite _edge, _face;
    [Bound] TextMaterial _letters;

    public ColorCode Code => _code;
    public Sprite Edge => _edge;
    public Sprite Face => _face;
    public TextMaterial Letters => _letters;
}
