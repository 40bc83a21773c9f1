using engine.scene;
using engine.tweens;

namespace spares.effects;

/// <summary>Grows while something touches its element, to show that it can be put down there.</summary>
public sealed class TargetScaler : Component
{
    const float TouchedScale = 1.1f, Time = 0.2f;

    [Bound] CollidersListener _collidersListener;
    Tween? _scaling;

    public bool ScaleEnabled { get; set; } = true;

    protected override void OnFirstFrame() => _collidersListener.Touched += isTouched =>
    {
        if (!ScaleEnabled) return;
        _scaling?.Kill();
        _scaling = Node.TweenScale(isTouched ? TouchedScale : 1, Time);
    };
}
