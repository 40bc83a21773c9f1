using System.Numerics;
using engine.draw;
using engine.scene;

namespace spares.effects;

/// <summary>Informs the material of a picture about its area in the texture, in pixels. Pictures with the same material share this value.</summary>
public sealed class AtlasPosition : Component
{
    [Bound] WorldSprite _worldSprite;

    protected override void OnCreate()
    {
        if (_worldSprite.Sprite is { Pixels: var area }) _worldSprite.Material?.Set("_AtlasInfo", new Vector4(area.Left, area.Bottom, area.Width, area.Height));
    }
}
