using System.Numerics;

namespace engine.draw;

/// <summary>
/// The size of the game's picture in its own units. Everything designed for the minimum size is always visible; windows of another shape show more at
/// the sides, or above and below.
/// </summary>
public static class Screen
{
    public const float MinWidth = 1920, MinHeight = 1080;

    /// <summary>Windows outside this range have black bars.</summary>
    const float Narrowest = 4 / 3f, Widest = 21 / 9f;

    public static Vector2 Size => Engine.Current.ScreenSize;
    public static float Width => Size.X;
    public static float Height => Size.Y;
    public static float Aspect => Size.X / Size.Y;

    /// <param name="aspect">Width divided by height.</param>
    public static Vector2 SizeFor(float aspect)
    {
        aspect = Math.Clamp(aspect, Narrowest, Widest);
        return new Vector2(Math.Max(MinWidth, MinHeight * aspect), Math.Max(MinHeight, MinWidth / aspect));
    }
}
