/*
 * Moves the root node of the board through a chain of short steps that get weaker and end where
 * they began. Only one shake runs at a time: further requests are dropped until the sequence ends
 * and clears the flag.
 */
using System.Numerics;
using engine;
using engine.tweens;
using match3.model;

namespace match3.view;

/// <summary>Shakes the whole board after a large blast.</summary>
partial class GameFieldViewController
{
    const float MostTurn = 15 * MathF.PI / 180;

    bool _isFieldShaking;

    public void ShowShakeFieldAnimation(bool isBigShake)
    {
        if (_disposed || _isFieldShaking) return;
        _isFieldShaking = true;
        var (duration, force, vibrato, elasticity) = isBigShake
            ? (GameFieldConfig.HighShakeFieldDuration, GameFieldConfig.HighShakeFieldForce, GameFieldConfig.HighShakeFieldVibrato,
                GameFieldConfig.HighShakeFieldElasticity)
            : (GameFieldConfig.LowShakeFieldDuration, GameFieldConfig.LowShakeFieldForce, GameFieldConfig.LowShakeFieldVibrato,
                GameFieldConfig.LowShakeFieldElasticity);

        var random = Engine.Current.Random;
        // The first direction is random, and all steps last equally long.
        float angle = random.NextSingle() * MathF.Tau, step = duration / vibrato;
        var offset = Vector2.Zero;
        var moves = new Sequence().WithTarget(_mainHolder);
        for (int i = 0; i < vibrato; i++)
        {
            // The last step returns to the original position.
            var next = i == vibrato - 1 ? Vector2.Zero : new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * force;
            // The tween is relative, so it gets the difference to the previous offset.
            moves.Append(_mainHolder.TweenBy(next - offset, step).WithEase(Ease.Linear));
            // The direction turns by up to 15 degrees, and after every second step by another half
            // turn.
            angle += random.NextSingle() * MostTurn + (i % 2 == 1 ? MathF.PI : 0);
            // With a force of 10, elasticity 0.5 and 4 steps, the offsets are 10, 5, 2.5 and 0
            // long.
            force *= elasticity;
            offset = next;
        }
        moves.OnKill(() => _isFieldShaking = false);
    }
}
