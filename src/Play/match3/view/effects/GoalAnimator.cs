using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;

namespace match3.view.effects;

/// <summary>
/// Moves something along a path while it grows and shrinks again. Its shadow moves away and fades, as if the object rose towards the player.
/// </summary>
public sealed class GoalAnimator(Node transform, WorldSprite shadow, CubicBezierPath path, float duration) : BaseAnimator(transform)
{
    const float ShadowAlpha = 0.17f;
    static readonly Vector2 ShadowWay = new(100, -300);

    float _timer, _progress;

    /// <summary>Whether the path is relative to the parent, not to the world.</summary>
    public bool IsLocal { get; init; }

    /// <summary>Null for constant speed.</summary>
    public Curve? Ease { get; init; }

    public float StartScale { get; init; } = 1;
    public float MiddleScale { get; init; } = 1;
    public float EndScale { get; init; } = 1;
    public float StartAngle { get; init; }
    public float EndAngle { get; init; }

    public override void Update(float deltaTime)
    {
        if (IsComplete) return;
        if (_progress >= 1)
        {
            IsComplete = true;
            return;
        }
        _timer += deltaTime;
        _progress = duration > 0 ? _timer / duration : 1;
        if (Ease != null) _progress = Ease.Evaluate(_progress);

        var place = path.GetPointNorm(_progress);
        if (IsLocal) Transform.LocalPosition = place;
        else Transform.Position = place;
        var height = MathF.Sin(_progress * MathF.PI);
        Transform.Scale = new Vector2(float.Lerp(_progress < 0.5f ? StartScale : EndScale, MiddleScale, height));
        Transform.Angle = float.Lerp(StartAngle, EndAngle, Math.Clamp(_progress, 0, 1));
        shadow.Node.LocalPosition = ShadowWay * height;
        shadow.Alpha = ShadowAlpha * (1 - Math.Min(_progress * _progress, 1));
    }
}
