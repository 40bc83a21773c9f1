using System.Numerics;

namespace engine.skeletons;

/// <summary>A joint of a character. Everything attached to it moves with it.</summary>
/// <param name="Name">Its name in animations and pins.</param>
/// <param name="Parent">Index of the parent bone; -1 for the first.</param>
/// <param name="Position">Position relative to the parent bone.</param>
/// <param name="Angle">Degrees, counter-clockwise.</param>
/// <param name="Scale">Of everything attached to it.</param>
public sealed record Bone(string Name, int Parent, Vector2 Position, float Angle, Vector2 Scale);
