/*
 * Opens a large view of one card over the page and closes it again. Show fills the card, fades and
 * scales the preview in, and lets the card flare once it is in place. A tap runs Hide, which
 * reverses the animation and deactivates the node only at its end, so that the fade stays visible.
 */
using System.Numerics;
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.content;
using views;

namespace collectibles;

/// <summary>Shows a large card with its description, until the player taps.</summary>
public sealed class CollectiblesGroupWindowCardPreviewPresenter : BaseViewCoreController
{
    const float Time = 0.3f;

    [Bound] CanvasGroup _canvasGroup;
    [Bound] Button _trigger;
    [Bound] Node _preview;
    [Bound] CollectibleIconPresenter _card;
    [Bound] Label _description;
    Action _onHide = static () => { };

    public void Show(CollectibleModel card, Action onHide)
    {
        _onHide = onHide;
        Node.ActiveSelf = true;
        _card.Init(card, isOpened: true, onClick: null);
        _description.Text = LocalizationManager.GetTranslation($"collection_{card.Id}_text");
        _trigger.Clicked.Set(Hide);
        _canvasGroup.Interactable = true;
        new Sequence().WithTarget(this)
            .Insert(0, _canvasGroup.TweenAlpha(1, Time).From(0))
            .Insert(0, _preview.TweenScale(1, Time).From(new Vector2(0.3f)).WithEase(Ease.OutBack))
            .Insert(Time, _card.MakeFlare());
    }

    void Hide()
    {
        // Input goes off before the animation starts, so that a second tap during the fade cannot
        // call _onHide again.
        _canvasGroup.Interactable = false;
        _onHide();
        new Sequence().WithTarget(this)
            .Insert(0, _canvasGroup.TweenAlpha(0, Time))
            .Insert(0, _preview.TweenScale(0.3f, Time).WithEase(Ease.InBack))
            .OnComplete(() => Node.ActiveSelf = false);
    }
}
