using System.Numerics;
using engine.scene;
using engine.tweens;

namespace match3.view.animations;

/// <summary>Restores the size of a piece when its last blocker is gone.</summary>
sealed class UnblockBounceAnimation(Node body) : TimedAnimation
{
    Vector2 _start;

    public void Play()
    {
        _start = body.Scale;
        Start(GameFieldViewConfig.UnblockBounceDuration);
    }

    protected override void Show(float t) => body.Scale = Vector2.Lerp(_start, Vector2.One, Easing.Apply(Ease.OutBack, t));
    protected override void Finish() => body.Scale = Vector2.One;
}
