using engine.tweens;

namespace engine.draw;

/// <summary>Tweens of what graphics and materials look like.</summary>
public static class GraphicTweens
{
    public static ValueTween<Color> TweenColor(this IColored looks, Color end, float duration) =>
        new(() => looks.Color, v => looks.Color = v, end, duration, Color.Lerp, looks);

    public static ValueTween<float> TweenAlpha(this IColored looks, float end, float duration) =>
        To.Value(() => looks.Color.A, v => looks.Color = looks.Color.WithAlpha(v), end, duration, looks);

    public static ValueTween<float> TweenFill(this Image image, float end, float duration) =>
        To.Value(() => image.FillAmount, v => image.FillAmount = v, end, duration, image);

    /// <summary>Leads a property of a material; everything that shares the material changes.</summary>
    public static ValueTween<float> TweenFloat(this Material material, string property, float end, float duration) =>
        To.Value(() => material.GetFloat(property), v => material.Set(property, v), end, duration, material);
}
