/*
 * Scales the node down, quickly at first, and leaves it at zero; whoever shows the piece again
 * must restore its scale.
 */
using System.Numerics;
using engine.scene;
using engine.tweens;

namespace match3.view.animations;

/// <summary>Shrinks the piece to nothing.</summary>
sealed class DestroyScaleAnimation(Node piece) : TimedAnimation
{
    public void Play() => Start(GameFieldViewConfig.DestroyDuration);
    protected override void Show(float t) => piece.Scale = new Vector2(1 - Easing.Apply(Ease.OutQuad, t));
    protected override void Finish() => piece.Scale = Vector2.Zero;
}
