/*
 * Swaps the picture of one renderer for the one at color - 1, and leaves its tint as it is.
 */
using engine.draw;
using engine.scene;

namespace match3.view;

/// <summary>A different picture for each colour.</summary>
public sealed class ColoredSpriteRendererSprite : ColoredElementBase
{
    [Bound] WorldSprite _worldSprite;
    [Bound] Sprite[] _sprites;

    public override void Modify(uint color)
    {
        if (color > 0) _worldSprite.Sprite = _sprites[color - 1];
    }
}
