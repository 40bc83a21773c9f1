using System.Numerics;

namespace engine.text;

/// <summary>How a single character stands away from its place while letters are animated; it turns and scales around its middle.</summary>
public readonly record struct CharacterPose(Vector2 Offset, float Scale = 1, float Angle = 0, float Alpha = 1)
{
    public static CharacterPose Rest { get; } = new(Vector2.Zero);
}
