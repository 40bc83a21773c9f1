using System.Numerics;

namespace engine.tweens;

/// <summary>Movements around a point of rest, as offsets for a share of the time from 0 to 1. All end at rest.</summary>
public static class Swings
{
    /// <summary>
    /// Returns the offset of a punch as a share of its strength: out by the full strength, back beyond the point of rest depending on the elasticity,
    /// and so on, more and more weakly.
    /// </summary>
    public static float Punch(float t, float duration, int vibrato, float elasticity)
    {
        int swings = Math.Max(2, (int)(vibrato * duration));
        float place = Math.Clamp(t, 0, 1) * swings;
        int index = Math.Min((int)place, swings - 1);
        return float.Lerp(Turn(index), Turn(index + 1), Easing.Apply(Ease.OutQuad, place - index));

        float Turn(int number)
        {
            if (number == 0 || number == swings) return 0;
            float weight = 1 - (number - 1f) / swings;
            return number % 2 == 1 ? weight : -weight * elasticity;
        }
    }

    internal static Func<float, Vector2> Punch(Vector2 strength, float duration, int vibrato, float elasticity) =>
        t => strength * Punch(t, duration, vibrato, elasticity);

    internal static Func<float, Vector2> Shake(Vector2 strength, float duration, int vibrato, float randomness, bool fadeOut)
    {
        int swings = Math.Max(2, (int)(vibrato * duration));
        var points = new Vector2[swings + 1];
        var random = Engine.Current.Random;
        float angle = random.NextSingle() * 360;
        for (int i = 1; i < swings; i++)
        {
            angle += 180 + (random.NextSingle() * 2 - 1) * randomness;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
            points[i] = strength * new Vector2(cos, sin) * (fadeOut ? 1 - (float)i / swings : 1);
        }
        return Through(points);
    }

    static Func<float, Vector2> Through(Vector2[] points) => t =>
    {
        float place = Math.Clamp(t, 0, 1) * (points.Length - 1);
        int index = Math.Min((int)place, points.Length - 2);
        return Vector2.Lerp(points[index], points[index + 1], Easing.Apply(Ease.OutQuad, place - index));
    };
}
