using engine;
using engine.draw;
using engine.scene;

namespace match3.view;

/// <summary>One picture in the tint of each colour.</summary>
public sealed class ColoredSpriteRendererColor : ColoredElementBase
{
    [Bound] WorldSprite _worldSprite;
    [Bound] Color[] _colors;

    public override void Modify(uint color)
    {
        if (color > 0) _worldSprite.Color = _colors[color - 1];
    }
}
