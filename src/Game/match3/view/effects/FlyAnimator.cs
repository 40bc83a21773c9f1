using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;

namespace match3.view.effects;

/// <summary>A collected piece: it springs up from its cell, rests for a moment and sweeps to the panel with the goals.</summary>
public sealed class FlyAnimator : BaseAnimator
{
    const float LiftTime = 0.2f, RestTime = 0.1f, FlightStart = LiftTime + RestTime, Lift = 100;

    /// <summary>How much of its growth an icon has reached when it rests.</summary>
    const float LiftGrowth = 0.7f;

    const float ShadowAlpha = 0.34f;

    /// <summary>It swings back before it flies, or, to what lies on the other side, forth.</summary>
    static readonly Vector2 Swing = new(-128, -64), ReverseSwing = new(256, 128);
    static readonly Vector2 LiftShadow = new(30, -100), FlightShadow = new(64, -192);

    readonly WorldSprite _shadow;
    readonly Vector2 _local, _start, _to;
    readonly float _duration;
    TweenPath? _path;
    float _time;

    public FlyAnimator(Node transform, WorldSprite shadow, Vector2 to, float duration) : base(transform)
    {
        (_shadow, _to, _duration) = (shadow, to, duration);
        (_local, _start) = (transform.LocalPosition, transform.Position);
    }

    public float StartScale { get; init; }
    public float MiddleScale { get; init; }
    public float EndScale { get; init; }
    public bool Reverse { get; init; }

    float LiftScale => float.Lerp(StartScale, MiddleScale, LiftGrowth);

    public override void Update(float deltaTime)
    {
        if (IsComplete) return;
        _time += deltaTime;
        if (_time < FlightStart) ShowLift(Easing.Apply(Ease.OutQuad, Math.Min(_time / LiftTime, 1)));
        else ShowFlight(Math.Min((_time - FlightStart) / Math.Max(_duration - FlightStart, 0.01f), 1));
        IsComplete = _time >= _duration;
    }

    void ShowLift(float progress)
    {
        Transform.LocalPosition = _local + new Vector2(0, Lift * progress);
        Transform.Scale = new Vector2(float.Lerp(StartScale, LiftScale, progress));
        _shadow.Node.LocalPosition = LiftShadow * progress;
        _shadow.Alpha = ShadowAlpha;
    }

    void ShowFlight(float progress)
    {
        _path ??= TweenPath.Through(Transform.Position, _start + (Reverse ? ReverseSwing : Swing), _to);
        Transform.Position = _path.At(Easing.Apply(Ease.InOutQuad, progress));
        // Largest, and highest above its shadow, half-way.
        var isRising = progress < 0.5f;
        var half = Easing.Apply(Ease.OutQuad, isRising ? progress * 2 : progress * 2 - 1);
        Transform.Scale = new Vector2(isRising ? float.Lerp(LiftScale, MiddleScale, half) : float.Lerp(MiddleScale, EndScale, half));
        _shadow.Node.LocalPosition = isRising ? Vector2.Lerp(LiftShadow, FlightShadow, half) : Vector2.Lerp(FlightShadow, LiftShadow, half);
        _shadow.Alpha = ShadowAlpha * (1 - progress);
    }
}
