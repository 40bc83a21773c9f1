using engine.scene;
using engine.tweens;

namespace views.kit.effects;

/// <summary>Rotates its element continuously.</summary>
public sealed class SpinnerComponent : Component
{
    /// <summary>Seconds per turn.</summary>
    [Bound] float _duration = 0.5f;

    protected override void OnCreate() => Node.TweenAngle(Node.Angle + 360, _duration).WithEase(Ease.Linear).Looped();
}
