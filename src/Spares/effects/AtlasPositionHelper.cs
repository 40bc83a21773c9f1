using System.Numerics;
using engine.draw;
using engine.scene;

namespace spares.effects;

/// <summary>Finds the area of a picture in its texture, as a share of the texture.</summary>
public sealed class AtlasPositionHelper : Component
{
    [Bound] WorldSprite _worldSprite;

    /// <returns>The position and the size; zeros without a picture.</returns>
    public Vector4 GetTextureSize()
    {
        if (_worldSprite.Sprite is not { Pixels: var area, Texture: var texture }) return Vector4.Zero;
        return new Vector4(area.Left, area.Bottom, area.Width, area.Height) / new Vector4(texture.Width, texture.Height, texture.Width, texture.Height);
    }

    /// <summary>Informs the material, which other pictures may share.</summary>
    public void UpdateMainTexture() => _worldSprite.Material?.Set("_AtlasPosition", GetTextureSize());
}
