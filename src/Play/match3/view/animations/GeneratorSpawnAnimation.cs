/*
 * Grows a piece evenly from the configured spawn scale to full size after a delay.
 */
using System.Numerics;
using engine.scene;

namespace match3.view.animations;

/// <summary>Squeezes a new piece out of its generator.</summary>
sealed class GeneratorSpawnAnimation(Node piece) : TimedAnimation
{
    public void Play()
    {
        // Set before the delay begins, or the piece would show its previous scale while waiting.
        piece.Scale = GameFieldViewConfig.GeneratorSpawnScale;
        Start(GameFieldViewConfig.GeneratorSpawnDuration, GameFieldViewConfig.GeneratorSpawnDelay);
    }

    protected override void Show(float t) => piece.Scale = Vector2.Lerp(GameFieldViewConfig.GeneratorSpawnScale, Vector2.One, t);
    protected override void Finish() => piece.Scale = Vector2.One;
}
