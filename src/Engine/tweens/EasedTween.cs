namespace engine.tweens;

/// <summary>A tween with an ease: a single value or a whole sequence.</summary>
public abstract class EasedTween : Tween
{
    internal Func<float, float> Easing { get; set; } = static t => tweens.Easing.Apply(Ease.OutQuad, t);
}
