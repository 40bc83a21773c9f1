/*
 * Builds tweens that read and write an object's Color through delegates.
 */
using engine.tweens;

namespace engine.draw;

/// <summary>Tweens for graphics and materials.</summary>
public static class GraphicTweens
{
    public static ValueTween<Color> TweenColor(this IColored looks, Color end, float duration) =>
        new(() => looks.Color, v => looks.Color = v, end, duration, Color.Lerp, looks);

    /// <summary>
    /// Each step rereads the colour, so changes made meanwhile to its other channels survive.
    /// </summary>
    public static ValueTween<float> TweenAlpha(this IColored looks, float end, float duration) =>
        To.Value(() => looks.Color.A, v => looks.Color = looks.Color.WithAlpha(v), end, duration, looks);
}
