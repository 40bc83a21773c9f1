/*
 * Shows one answer as an icon that can be outlined, marked right or wrong, and made to glow. Clone
 * activates a copy and runs Init, which fills it and connects the button. A tap only raises
 * Clicked and changes nothing here; the outline and the marks change when other code sets Selected
 * or calls SetRight or SetWrong.
 */
using System.Numerics;
using engine;
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.config;
using views;

namespace spares.investigation;

/// <summary>An answer to a question.</summary>
public sealed class AnswerPresenter : BaseViewCoreController
{
    const float GlowTime = 0.3f, GlowRest = 1, GlowTurnTime = 3;

    [Bound] Image _icon, _rightWrongIcon;
    [Bound] Sprite _rightSprite, _wrongSprite;
    [Bound] Node _outLine, _glowAnimation;
    [Bound] Button _button;
    bool _clickable = true;

    public event Action? Clicked;

    public Phrase? Phrase { get; private set; }
    public Sprite? Sprite => _icon.Sprite;
    /// <summary>
    /// The outline's active state is the only record of the selection, so hiding the outline also
    /// deselects the answer.
    /// </summary>
    public bool Selected { get => _outLine.ActiveSelf; set => _outLine.ActiveSelf = value; }

    public AnswerPresenter Clone(Node parent, SlotAnswer answer)
    {
        var copy = Node.Clone(parent).Require<AnswerPresenter>();
        copy.Node.ActiveSelf = true;
        copy.Init(answer);
        return copy;
    }

    /// <summary>
    /// Call it once per copy, because each call adds another handler to the button.
    /// </summary>
    public void Init(SlotAnswer answer)
    {
        Phrase = answer.Phrase;
        // With an empty id, or if no sprite is found, the icon keeps the picture it had.
        if (answer.IconId != "") _icon.Sprite = SystemController.ResourceManager.GetSpriteByName(answer.IconId, ResourceGroup.gui) ?? _icon.Sprite;
        _rightWrongIcon.Node.ActiveSelf = _outLine.ActiveSelf = _glowAnimation.ActiveSelf = false;
        _button.Clicked.Add(() =>
        {
            // Both conditions are checked at the time of the tap, so later changes to them take
            // effect without reconnecting the button.
            if (_clickable && !Selected) Clicked.Tell();
        });
    }

    public void SetUnClickable() => _clickable = false;

    public void SetRight()
    {
        _rightWrongIcon.Sprite = _rightSprite;
        _rightWrongIcon.Node.ActiveSelf = true;
        Selected = false;
    }

    /// <summary>Fades the answer, and then crosses it out.</summary>
    public void SetWrong()
    {
        _rightWrongIcon.Sprite = _wrongSprite;
        // Deselecting makes the answer react to taps again, unless SetUnClickable was called.
        Selected = false;
        _icon.TweenAlpha(0.5f, 0.3f).OnComplete(() => _rightWrongIcon.Node.ActiveSelf = true);
    }

    /// <summary>Lets the answer shine briefly.</summary>
    public Sequence CompleteAnimation()
    {
        _glowAnimation.ActiveSelf = true;
        _glowAnimation.Scale = Vector2.Zero;
        // The turn runs beside the returned sequence and outlasts it, 3 seconds against 0.3 + 1 +
        // 0.3 = 1.6, so the glow is still turning when it shrinks away.
        _glowAnimation.TweenAngle(-180, GlowTurnTime);
        return new Sequence().WithTarget(this).Append(_glowAnimation.TweenScale(1, GlowTime)).AppendInterval(GlowRest)
            .Append(_glowAnimation.TweenScale(0, GlowTime));
    }

    public Tween MoveTo(Vector2 position, float duration) => Node.TweenWorld(position, duration).WithEase(Ease.InOutQuad);
}
