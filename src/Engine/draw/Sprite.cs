using System.Numerics;

namespace engine.draw;

/// <summary>A named picture: a part of a texture, with a size in units. Empty margins are left out of the texture.</summary>
public sealed class Sprite
{
    public required string Name { get; init; }
    public required Texture Texture { get; init; }

    /// <summary>The area of the texture in pixels, counted from its top left corner.</summary>
    public required Rect Pixels { get; init; }

    /// <summary>The full size in units, including margins.</summary>
    public required Vector2 Size { get; init; }

    /// <summary>
    /// The area of the full size that has pixels, counted from the lower left corner. A shadow may extend beyond the full size, and so beyond the
    /// rectangle that the sprite fills.
    /// </summary>
    public required Rect Covered { get; init; }

    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>Width in units of the left, bottom, right and top edge, which do not stretch with the sprite.</summary>
    public Vector4 Border { get; init; }

    /// <summary>Whether it is opaque over its whole rectangle.</summary>
    public bool IsOpaque { get; init; }

    /// <summary>Whether margins were left out of the texture.</summary>
    public bool IsTrimmed => Covered.Min != Vector2.Zero || Covered.Size != Size;

    /// <summary>Converts a point of the sprite (0 to 1 from the lower left corner) to texture coordinates.</summary>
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
