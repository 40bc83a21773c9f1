using System.Numerics;

namespace engine.draw;

/// <summary>The game's picture: always 16:9, whatever the window's size.</summary>
public static class Screen
{
    public const float Width = 1920, Height = 1080;
    public const float Aspect = Width / Height;

    public static Vector2 Size => new(Width, Height);
}
