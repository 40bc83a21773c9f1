using System.Numerics;

namespace engine.draw;

/// <summary>A named picture: a part of a texture, drawn at a size in units. Empty margins are cut away in the texture only.</summary>
public sealed class Sprite
{
    public required string Name { get; init; }
    public required Texture Texture { get; init; }

    /// <summary>The part of the texture in pixels, counted from its top left corner.</summary>
    public required Rect Pixels { get; init; }

    /// <summary>The full size in units, margins included.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>
    /// The part of the full size that the pixels cover, counted from the lower left corner. A shadow may stick out of the size:
    /// it is drawn beyond the rectangle that the sprite fills.
    /// </summary>
    public required Rect Covered { get; init; }

    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>Widths in units of the left, bottom, right and top edge that keep their size when the sprite is stretched.</summary>
    public Vector4 Border { get; init; }

    /// <summary>Nothing shines through its rectangle.</summary>
    public bool IsOpaque { get; init; }

    /// <summary>The texture holds less than the full size.</summary>
    public bool IsTrimmed => Covered.Min != Vector2.Zero || Covered.Size != Size;

    /// <summary>The place in the texture of a point given as a share of the full size from its lower left corner.</summary>
    public Vector2 GetUv(Vector2 share)
    {
        var inPixels = (share * Size - Covered.Min) / Covered.Size;
        return new Vector2(Pixels.Left + inPixels.X * Pixels.Width, Pixels.Bottom + (1 - inPixels.Y) * Pixels.Height)
            / new Vector2(Texture.Width, Texture.Height);
    }

    /// <summary>A whole texture as a sprite, one pixel being one unit.</summary>
    public static Sprite Of(Texture texture)
    {
        var full = new Rect(0, 0, texture.Width, texture.Height);
        return new Sprite { Name = texture.Name, Texture = texture, Pixels = full, Size = full.Size, Covered = full };
    }
}
