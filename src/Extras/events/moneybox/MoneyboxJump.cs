/*
 * Builds one endless sequence that squashes the icon, throws it up, shakes it in the air, lands it
 * and then rests. The steps sit at absolute seconds, so the literals depend on the constants: 1.15
 * is Start plus StepTime, and 1.45 adds the two steps of the rise. Changing a constant alone makes
 * the phases overlap or leaves gaps.
 */
using engine.scene;
using engine.tweens;
using engine.ui;
using model.config;
using sound;

namespace events.moneybox;

/// <summary>Lets the piggy bank regularly jump and shake its coins.</summary>
static class MoneyboxJump
{
    const float Start = 1, Rest = 28, StepTime = 0.15f, ShakeTime = 0.1f, ShakeAngle = 20, Crouch = 13, Height = 35;

    /// <param name="bubble">Fades out during the jump.</param>
    public static Sequence Begin(Node icon, CanvasGroup? bubble = null, bool withSound = false)
    {
        // Read once as the base of the later heights, so the icon must be at rest here.
        float ground = icon.AnchoredPosition.Y;
        var jump = new Sequence().WithTarget(icon)
            .Insert(Start, ScaleY(0.7f)).Insert(Start, ScaleX(1.3f)).Insert(Start, icon.TweenAnchoredY(ground - Crouch, StepTime))
            .Insert(1.15, ScaleY(1)).Insert(1.15, ScaleX(0.9f)).Insert(1.3, ScaleX(1))
            .Insert(1.15, icon.TweenAnchoredY(ground + Height, StepTime * 2).WithEase(Ease.OutCirc));
        // Swings to -20, 20, -20, 20 and back to 0 degrees, from 1.45 to 1.95, when the fall
        // begins.
        for (int i = 0; i < 5; i++)
            jump.Insert(1.45 + i * ShakeTime, icon.TweenAngle(i == 4 ? 0 : i % 2 == 0 ? -ShakeAngle : ShakeAngle, ShakeTime).WithEase(Ease.OutCirc));
        jump.Insert(1.95, icon.TweenAnchoredY(ground - Crouch, StepTime * 2).WithEase(Ease.InCirc))
            .Insert(2.2, ScaleX(1.3f, ShakeTime)).Insert(2.25, icon.TweenAnchoredY(ground, ShakeTime)).Insert(2.2, ScaleY(1, ShakeTime))
            .Insert(2.3, ScaleX(1, ShakeTime));
        if (bubble != null) jump.Insert(Start, bubble.TweenAlpha(0, StepTime)).Insert(2.3, bubble.TweenAlpha(1, StepTime * 2));
        if (withSound) jump.InsertCall(Start, static () => SoundManager.Play(AudioClipType.money_safe));
        return jump.AppendInterval(Rest).Looped();

        Tween ScaleX(float end, float duration = StepTime) => To.Value(() => icon.Scale.X, x => icon.Scale = icon.Scale with { X = x }, end, duration, icon);
        Tween ScaleY(float end, float duration = StepTime) => To.Value(() => icon.Scale.Y, y => icon.Scale = icon.Scale with { Y = y }, end, duration, icon);
    }
}
