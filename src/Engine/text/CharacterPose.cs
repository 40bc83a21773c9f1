using System.Numerics;

namespace engine.text;

/// <summary>
/// The offset of a single character from its normal position while letters are animated or bent. It rotates and scales around its middle; a slant
/// leans it to the right by that share of its height.
/// </summary>
public readonly record struct CharacterPose(Vector2 Offset, Vector2 Scale, float Angle = 0, float Alpha = 1, float Slant = 0)
{
    public static CharacterPose Rest { get; } = new(Vector2.Zero, Vector2.One);
}
