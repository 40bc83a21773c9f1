using System.Numerics;

namespace engine.skeletons;

/// <summary>A joint of a character: what hangs on it moves with it.</summary>
/// <param name="Name">What animations and pinned elements call it.</param>
/// <param name="Parent">The index of the bone it hangs on; -1 for the first.</param>
/// <param name="Position">Its place as seen from there.</param>
/// <param name="Angle">Degrees, counter-clockwise.</param>
/// <param name="Scale">Of all that hangs on it.</param>
public sealed record Bone(string Name, int Parent, Vector2 Position, float Angle, Vector2 Scale);
