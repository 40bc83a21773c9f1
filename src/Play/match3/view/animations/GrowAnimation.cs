/*
 * Scales a node from zero to full size, slightly beyond it on the way because of OutBack.
 */
using System.Numerics;
using engine.scene;
using engine.tweens;

namespace match3.view.animations;

/// <summary>Lets something new appear on the board.</summary>
sealed class GrowAnimation(Node body) : TimedAnimation
{
    const float Length = 0.3f;

    public void Play()
    {
        // Hides the node until the first update.
        body.Scale = Vector2.Zero;
        Start(Length);
    }

    protected override void Show(float t) => body.Scale = new Vector2(Easing.Apply(Ease.OutBack, t));
    protected override void Finish() => body.Scale = Vector2.One;
}
