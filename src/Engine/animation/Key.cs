using System.Numerics;
using engine.tweens;

namespace engine.animation;

/// <summary>The value of something at a moment of an animation.</summary>
/// <param name="Time">Seconds from the beginning.</param>
/// <param name="Value">One to four numbers; a single one counts for both axes where there are two.</param>
/// <param name="Word">What is no number: the name of a picture for example. It holds until the next key.</param>
/// <param name="Ease">How it changes on the way to the next key; null if it keeps still until then.</param>
readonly record struct Key(float Time, Vector4 Value, string? Word = null, Ease? Ease = Ease.InOutSine);
