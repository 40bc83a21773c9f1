using System.Numerics;
using engine.scene;

namespace match3.view.animations;

/// <summary>Drops the piece into its cell on a new board, where it bounces once.</summary>
sealed class EntranceAnimation(Node bounce) : TimedAnimation
{
    /// <summary>Share of the time in which it falls.</summary>
    const float FallShare = 0.62f;

    const float Height = 1300, HopHeight = 26, Squash = 0.14f;

    public void Play(float delay)
    {
        bounce.LocalPosition = new Vector2(0, Height);
        Start(GameFieldViewConfig.EntranceDuration, delay);
    }

    protected override void Show(float t)
    {
        float fall = t / FallShare, hop = (t - FallShare) / (1 - FallShare);
        bounce.LocalPosition = new Vector2(0, fall < 1 ? Height * (1 - fall * fall) : HopHeight * 4 * hop * (1 - hop));
        float squash = fall < 1 ? -Squash * fall : Squash * MathF.Max(0, 1 - 3 * hop);
        bounce.Scale = new Vector2(1 + squash, 1 - squash);
    }

    protected override void Finish()
    {
        bounce.LocalPosition = Vector2.Zero;
        bounce.Scale = Vector2.One;
    }
}
