/*
 * Plays all movements in one sequence and returns the waiting time, because the caller has to
 * destroy the node.
 */
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;

namespace views.dialogs;

/// <summary>A short text that appears, rises and fades.</summary>
public sealed class TooltipTextPresenter : Component
{
    const float FadeTime = 0.2f, PopTime = 0.3f, SmallestSize = 0.7f;

    [Bound] Label _text;
    [Bound] float _moveTime = 1.2f, _moveHeight = 90;

    /// <returns>Seconds until it can be destroyed.</returns>
    public float Show(string text)
    {
        _text.Text = text;
        new Sequence().WithTarget(this)
            .Insert(0, _text.TweenAlpha(1, FadeTime).From(0))
            .Insert(0, Node.TweenScale(1, PopTime).From(new(SmallestSize)).WithEase(Ease.OutBack))
            .Insert(0, Node.TweenAnchoredY(Node.AnchoredPosition.Y + _moveHeight, _moveTime))
            .Insert(_moveTime - FadeTime, _text.TweenAlpha(0, FadeTime));
        // With the default times, fading out starts at 1.2 - 0.2 = 1.0 s and ends with the rise at
        // 1.2 s, so 1.4 s leaves 0.2 s to spare.
        return _moveTime + FadeTime;
    }
}
