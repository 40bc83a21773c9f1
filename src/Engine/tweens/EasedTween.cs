namespace engine.tweens;

/// <summary>A tween whose progress follows a curve: a single value's, or a whole sequence's.</summary>
public abstract class EasedTween : Tween
{
    internal Func<float, float> Easing { get; set; } = static t => tweens.Easing.Apply(Ease.OutQuad, t);
}
