/*
 * Holds the corner offsets and texture coordinates of a picture, computed once from the covered
 * part of a sprite and measured from its pivot.
 */
using System.Numerics;
using engine.draw;

namespace engine.particles;

/// <summary>The corners of a sprite for a particle of size 1, with their texture coordinates.</summary>
readonly struct ParticlePicture
{
    /// <summary>
    /// All corners share one texture coordinate, so the whole square shows a single point of the
    /// texture.
    /// </summary>
    public static readonly ParticlePicture Square = new(Texture.White, new Vector2(-0.5f), new Vector2(0.5f), new Vector2(0.5f), new Vector2(0.5f));

    ParticlePicture(Texture texture, Vector2 min, Vector2 max, Vector2 lowerUv, Vector2 upperUv) =>
        (Texture, Min, Max, LowerUv, UpperUv) = (texture, min, max, lowerUv, upperUv);

    public ParticlePicture(Sprite sprite)
    {
        // The longer side becomes 1 and the proportions stay: 200 x 100 gives 0.005, hence 1 x
        // 0.5.
        float scale = 1 / Math.Max(sprite.Size.X, sprite.Size.Y);
        Texture = sprite.Texture;
        Min = (sprite.Covered.Min - sprite.Size * sprite.Pivot) * scale;
        Max = (sprite.Covered.Max - sprite.Size * sprite.Pivot) * scale;
        LowerUv = sprite.GetUv(sprite.Covered.Min / sprite.Size);
        UpperUv = sprite.GetUv(sprite.Covered.Max / sprite.Size);
    }

    public readonly Texture Texture;
    public readonly Vector2 Min, Max, LowerUv, UpperUv;
}
