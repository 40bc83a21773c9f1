using System.Numerics;
using engine.draw;

namespace engine.skeletons;

/// <summary>A picture attached to a bone.</summary>
/// <param name="Sprite">Null if it was not found; nothing is drawn then.</param>
/// <param name="Place">From the middle of the picture to the bone.</param>
/// <param name="Color">Tints the picture.</param>
public sealed record Attachment(Sprite? Sprite, Matrix3x2 Place, Color Color);
