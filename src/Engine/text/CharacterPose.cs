using System.Numerics;

namespace engine.text;

/// <summary>
/// How a single character stands away from its place while letters are animated or bent. It turns and grows around its middle;
/// a slant leans it to the right by that share of its height, standing on the base line.
/// </summary>
public readonly record struct CharacterPose(Vector2 Offset, Vector2 Scale, float Angle = 0, float Alpha = 1, float Slant = 0)
{
    public static CharacterPose Rest { get; } = new(Vector2.Zero, Vector2.One);
}
