/*
 * Turns a node back and forth for 0.4 seconds on the timer of its base class, then sets the angle
 * to exactly zero.
 */
using engine.scene;
using engine.tweens;

namespace match3.view.animations;

/// <summary>Something heavy rocks slightly when hit or tapped.</summary>
sealed class ShakeAnimation(Node body) : TimedAnimation
{
    const float Length = 0.4f, Angle = 7, Elasticity = 0.9f;
    const int Vibrato = 14;

    public void Play() => Start(Length);
    protected override void Show(float t) => body.Angle = Angle * Swings.Punch(t, Length, Vibrato, Elasticity);
    protected override void Finish() => body.Angle = 0;
}
