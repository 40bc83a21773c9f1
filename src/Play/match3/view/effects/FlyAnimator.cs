using System.Numerics;
using engine.draw;
using engine.scene;
using engine.tweens;

namespace match3.view.effects;

/// <summary>A collected piece: it jumps up from its cell, pauses and flies to the panel with the goals, leaning into the curve.</summary>
public sealed class FlyAnimator : BaseAnimator
{
    const float LiftTime = 0.2f, DuckTime = 0.1f, FlightStart = LiftTime + DuckTime, Lift = 100, Duck = 16;

    /// <summary>In degrees.</summary>
    const float Lean = 11;

    /// <summary>Share of the flight after which it leans to the other side.</summary>
    const float LeanTime = 0.3f;

    /// <summary>Share of the movement that is eased. The rest is linear, so that the piece starts at once.</summary>
    const float Softness = 0.5f;

    /// <summary>Share of the growth that is reached at the pause.</summary>
    const float LiftGrowth = 0.7f;

    const float ShadowAlpha = 0.16f;

    /// <summary>Size in the air, compared to pieces on the board, and seconds to shrink to it. Otherwise it would look like one of them.</summary>
    const float SizeInAir = 0.66f, ShrinkTime = 0.15f;

    /// <summary>The swing before the flight: backwards, or forwards if the target is on the other side.</summary>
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

    /// <summary>Sideways distance from other pieces that start at the same position.</summary>
    public Vector2 Fan { get; init; }

    /// <summary>Strength of the shadow, compared to that of a single piece.</summary>
    public float Shade { get; init; } = 1;

    /// <summary>The direction in which it leans: counter-clockwise on its way to the left.</summary>
    float Side => _to.X < _start.X ? 1 : -1;

    float LiftScale => float.Lerp(StartScale, MiddleScale, LiftGrowth);

    public override void Update(float deltaTime)
    {
        if (IsComplete) return;
        _time += deltaTime;
        if (_time < FlightStart) ShowLift(Easing.Apply(Ease.OutQuad, Math.Min(_time / LiftTime, 1)), Math.Max(_time - LiftTime, 0) / DuckTime);
        else ShowFlight(Math.Min((_time - FlightStart) / Math.Max(_duration - FlightStart, 0.01f), 1));
        // It reaches the panel in the size of its goal.
        float size = float.Lerp(1, SizeInAir, Math.Min(Math.Min(_time, _duration - _time) / ShrinkTime, 1));
        Transform.Scale *= Math.Clamp(size, SizeInAir, 1);
        IsComplete = _time >= _duration;
    }

    void ShowLift(float progress, float duck)
    {
        Transform.LocalPosition = _local + (new Vector2(0, Lift) + Fan) * progress - new Vector2(0, Duck * duck);
        Transform.Angle = -Side * Lean * duck;
        Transform.Scale = new Vector2(float.Lerp(StartScale, LiftScale, progress));
        _shadow.Node.LocalPosition = LiftShadow * progress;
        _shadow.Alpha = Shade * ShadowAlpha;
    }

    void ShowFlight(float progress)
    {
        _path ??= TweenPath.Through(Transform.Position, _start + Fan + (Reverse ? ReverseSwing : Swing), _to);
        Transform.Position = _path.At(float.Lerp(progress, Easing.Apply(Ease.InOutQuad, progress), Softness));
        Transform.Angle = Side * Lean * (progress < LeanTime ? float.Lerp(-1, 1, progress / LeanTime) : (1 - progress) / (1 - LeanTime));
        // Largest, and furthest above its shadow, half-way.
        var isRising = progress < 0.5f;
        var half = Easing.Apply(Ease.OutQuad, isRising ? progress * 2 : progress * 2 - 1);
        Transform.Scale = new Vector2(isRising ? float.Lerp(LiftScale, MiddleScale, half) : float.Lerp(MiddleScale, EndScale, half));
        _shadow.Node.LocalPosition = isRising ? Vector2.Lerp(LiftShadow, FlightShadow, half) : Vector2.Lerp(FlightShadow, LiftShadow, half);
        _shadow.Alpha = Shade * ShadowAlpha * (1 - progress);
    }
}
