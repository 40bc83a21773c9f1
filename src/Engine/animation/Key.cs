using System.Numerics;
using engine.tweens;

namespace engine.animation;

/// <summary>A value at a given time of an animation.</summary>
/// <param name="Time">Seconds from the start of the animation.</param>
/// <param name="Value">One to four numbers; a single one counts for both axes.</param>
/// <param name="Word">For values that are not numbers, such as the name of a picture. It applies until the next key.</param>
/// <param name="Ease">How the value changes on the way to the next key; null to keep it until then.</param>
readonly record struct Key(float Time, Vector4 Value, string? Word = null, Ease? Ease = Ease.InOutSine);
