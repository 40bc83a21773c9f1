using engine.draw;
using engine.scene;
using match3.view;

namespace spares.colors;

/// <summary>A picture whose material has a strip of colours for each colour of a piece.</summary>
public sealed class ColoredSpriteRendererGradientMap : ColoredElementBase
{
    [Bound] WorldSprite _worldSprite;

    public override void Modify(uint color) => _worldSprite.Color = _worldSprite.Color with { R = ColorStrip.ColorIndexToRed(color) };
}
