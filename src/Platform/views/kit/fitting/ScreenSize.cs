using System.Numerics;
using engine.draw;

namespace views.kit.fitting;

/// <summary>The shape of the screen for which views are designed.</summary>
public static class ScreenSize
{
    public const float TabletRatio = 4 / 3f, WideRatio = 16 / 9f, UltraWideRatio = 7 / 3f;

    [ThreadStatic] static Vector2? _other;

    public static float Width => Size.X;
    public static float Height => Size.Y;
    public static float Ratio => Width / Height;

    /// <summary>Can be set to preview a view on another screen.</summary>
    public static Vector2 Size { get => _other ?? Screen.Size; set => _other = value; }

    public static bool SmallerThanTablet => Ratio < 1.32f;
    public static bool TabletOrLess => Ratio <= TabletRatio;
    public static bool UseTabletConstraint => Ratio <= 5 / 3f;
    public static bool SmallerThanFhd => Ratio <= 1.76f;
}
