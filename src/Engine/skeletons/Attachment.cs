using System.Numerics;
using engine.draw;

namespace engine.skeletons;

/// <summary>A picture that can hang on a bone, and how it lies there.</summary>
/// <param name="Sprite">Null if it could not be found; then nothing shows.</param>
/// <param name="Place">From the middle of the picture to the bone.</param>
/// <param name="Color">Tints the picture.</param>
public sealed record Attachment(Sprite? Sprite, Matrix3x2 Place, Color Color);
