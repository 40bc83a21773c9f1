using System.Numerics;
using engine.text;
using engine.tweens;

namespace views.kit.recipes;

/// <summary>The animation of a letter in a title: it flies in, stretches, is compressed and comes to rest.</summary>
public static class LetterPop
{
    /// <summary>Seconds per frame, in which the letters are timed.</summary>
    public const float Frame = 1 / 30f;

    public const float Duration = 17 * Frame;

    const float FlightTime = 4 * Frame;

    static readonly Vector2 Start = new(100, -100);

    static readonly (float Time, Vector2 Scale)[] Shapes =
        [(0, new(0.5f)), (FlightTime, new(1)), (7 * Frame, new(0.997f, 1.21f)), (12 * Frame, new(0.92f, 0.86f)), (Duration, new(1))];

    /// <param name="time">Seconds since the letter started to move.</param>
    public static CharacterPose At(float time)
    {
        float way = Math.Clamp(time / FlightTime, 0, 1);
        return new CharacterPose(Start * (1 - Easing.Apply(Ease.InOutQuad, way)), ScaleAt(time), Alpha: Easing.Apply(Ease.OutQuad, way));
    }

    static Vector2 ScaleAt(float time)
    {
        int next = Array.FindIndex(Shapes, shape => shape.Time > time);
        if (next <= 0) return next < 0 ? Vector2.One : Shapes[0].Scale;
        var (from, to) = (Shapes[next - 1], Shapes[next]);
        return Vector2.Lerp(from.Scale, to.Scale, Easing.Apply(Ease.OutQuad, (time - from.Time) / (to.Time - from.Time)));
    }
}
