/*
 * Adds a character and confetti to the window for two packs by extending its show and hide
 * sequences.
 */
using engine.draw;
using engine.scene;
using engine.skeletons;
using engine.tweens;
using engine.ui;

namespace sales;

/// <summary>A sale with pinatas. Confetti falls as long as the window is open.</summary>
public sealed class PinataOneProductSaleWindowController : TwoProductSaleWindowController
{
    const float LeaveTime = 0.2f;

    [Bound] SkeletonView _character;
    [Bound] CanvasGroup _confetti;

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // Runs as part of the sequence, so both start with the animation and not while it is being
        // built.
        sequence.InsertCall(0, () =>
        {
            _character.State.Set(0, "idle", loops: true);
            _confetti.Node.ActiveSelf = true;
        });
    }

    protected override void MakeHideAnimation(Sequence sequence)
    {
        base.MakeHideAnimation(sequence);
        // Both fades start at 0 and run together.
        sequence.Insert(0, _character.TweenAlpha(0, LeaveTime).WithEase(Ease.InCirc)).Insert(0, _confetti.TweenAlpha(0, LeaveTime).WithEase(Ease.InCirc));
    }
}
