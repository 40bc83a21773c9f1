using engine;
using engine.draw;
using engine.scene;

namespace match3.view;

/// <summary>A picture with a tint for each colour.</summary>
public sealed class ColoredSpriteRendererColor : ColoredElementBase
{
    [Bound] WorldSprite _worldSprite;
    [Bound] Color[] _colors;

    public override void Modify(uint color)
    {
        if (color > 0) _worldSprite.Color = _colors[color - 1];
    }
}
