/*
 * Draws one collectible card and plays its selection, reveal and badge animations. An instance can
 * serve as a template: Clone copies its node and calls Init, which sets the pictures and the
 * opened or closed state and has to run before the other methods. A tap is reported to the album
 * and then runs the callback given to Init, or shows the tooltip if there is none. ShowBacklight
 * and HideBacklight use the buy button's active state as the mark of a selected card.
 */
using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using model.content;
using sound;
using views;
using views.kit.bubbles;
using views.kit.flares;

namespace collectibles;

/// <summary>A card in the album. Missing ones are shown faintly.</summary>
public sealed class CollectibleIconPresenter : BaseViewCoreController
{
    const float SelectTime = 0.2f, SelectedScale = 1.12f;

    [Bound] Button _trigger;
    [Bound] Image _iconImage, _missingImage, _frame, _backLight;
    [Bound] Label _cardName;

    /// <summary>The place with its card, and without.</summary>
    [Bound] CanvasGroup _openedFrame, _closedFrame;

    [Bound] CanvasGroup _newIcon;
    [Bound] UIFlare _readyToBuyFlare;

    /// <summary>Shows that another tap takes the selected card.</summary>
    [Bound] Node _buyButton;

    [Bound] TextBubblePresenter _tooltip;
    [Bound] Node _explosionVfx;

    /// <summary>The frames of a regular and of a rare card.</summary>
    [Bound] List<Sprite> _frames;

    Action<CollectibleIconPresenter>? _onClick;

    public CollectibleModel Model { get; private set; } = new();

    static CollectiblesController Album => Features.Get<CollectiblesController>();

    public CollectibleIconPresenter Clone(Node parent, CollectibleModel model, bool isOpened, Action<CollectibleIconPresenter>? onClick)
    {
        var copy = Node.Clone(parent).Require<CollectibleIconPresenter>();
        copy.Init(model, isOpened, onClick);
        return copy;
    }

    /// <param name="onClick">Null for a missing card that only shows a hint.</param>
    public void Init(CollectibleModel model, bool isOpened, Action<CollectibleIconPresenter>? onClick)
    {
        (Model, _onClick) = (model, onClick);
        // _frames needs the regular sprite at index 0 and the rare one at index 1.
        _frame.Sprite = _frames[model.IsRare ? 1 : 0];
        // The sprite comes from the pack of the card's group; GetGroupModel throws if no group has
        // this GroupId.
        _iconImage.Sprite = _missingImage.Sprite =
            SystemController.ResourceManager.GetSpriteByName(model.Sprite, CollectiblesController.GetGroupModel(model.GroupId).ResourceGroup);
        _cardName.Text = LocalizationManager.GetTranslation(model.Localization);
        (_openedFrame.Alpha, _closedFrame.Alpha, _newIcon.Alpha) = (isOpened ? 1 : 0, isOpened ? 0 : 1, 0);
        _tooltip.Init(autoHide: true);
        _trigger.Clicked.Set(OnClick);
    }

    public void ShowBacklight(bool instant = false)
    {
        _buyButton.ActiveSelf = true;
        _backLight.TweenAlpha(1, instant ? 0 : SelectTime);
        Node.TweenScale(SelectedScale, instant ? 0 : SelectTime).WithEase(Ease.OutBack);
    }

    public void HideBacklight()
    {
        // Lets a caller clear a card without knowing whether it is selected; an unselected one
        // starts no tweens.
        if (!_buyButton.ActiveSelf) return;
        _buyButton.ActiveSelf = false;
        _backLight.TweenAlpha(0, SelectTime);
        Node.TweenScale(1, SelectTime);
    }

    public Sequence MakeFlare() => _readyToBuyFlare.MoveOnce();

    /// <summary>Drops a new card into its place.</summary>
    public Sequence SwitchAnim()
    {
        var card = _openedFrame.Node;
        // Expects a card set up with isOpened false, so that there is a closed frame to fade out.
        // The card shrinks from 1.5 to 0.92 until 0.25, the closed frame fades from 0.15 to 0.25,
        // and the sound at 0.22 comes just before the landing; then the card settles at 1 and the
        // badge follows.
        var drop = new Sequence().WithTarget(this)
            .Insert(0, card.TweenScale(0.92f, 0.25f).From(new Vector2(1.5f)).WithEase(Ease.InQuad))
            .Insert(0, _openedFrame.TweenAlpha(1, 0.1f))
            .Insert(0.15, _closedFrame.TweenAlpha(0, 0.1f))
            .InsertCall(0.22, () =>
            {
                SoundManager.Play(Model.IsRare ? AudioClipType.card_turn_rare : AudioClipType.card_turn);
                _explosionVfx.ActiveSelf = true;
            })
            .Append(card.TweenScale(1, 0.2f).WithEase(Ease.OutBack));
        return drop.Append(_newIcon.Node.TweenScale(1, 0.3f).From(new Vector2(2)).WithEase(Ease.OutBack)).Join(_newIcon.TweenAlpha(1, 0.2f));
    }

    public void HideNewLabel() => _newIcon.TweenAlpha(0, 0.3f);

    void OnClick()
    {
        // Sent before the callback, so the group's counts are those from before anything the
        // callback changes.
        Album.SendGroupStatistic("collection_album", "card_info", Model.GroupId, Model.Id);
        if (_onClick != null) _onClick(this);
        else _tooltip.Show();
    }
}
