using engine.scene;
using engine.tweens;

namespace views.kit.effects;

/// <summary>Turns its element round and round.</summary>
public sealed class SpinnerComponent : Component
{
    /// <summary>Seconds for a full turn.</summary>
    [Bound] float _duration = 0.5f;

    protected override void OnCreate() => Node.TweenAngle(Node.Angle + 360, _duration).WithEase(Ease.Linear).Looped();
}
