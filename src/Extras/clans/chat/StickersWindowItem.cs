/*
 * Shows one sticker with its lock state and badge, and passes taps to the callback together with
 * itself, so that the receiver can read StickerModel.
 */
using engine.draw;
using engine.scene;
using engine.ui.controls;
using model.config;
using views;
using views.kit.badges;

namespace clans.chat;

/// <summary>A sticker to send. Stickers that the player has not won yet are grey.</summary>
public sealed class StickersWindowItem : BaseViewCoreController
{
    [Bound] Image _stickerImage;
    [Bound] Button _button;
    [Bound] Notificator _notificator;
    [Bound] Material _grayScale;

    /// <summary>
    /// Starts with an empty model, so it is not null before Init.
    /// </summary>
    public ClanStickerModel StickerModel { get; private set; } = new();

    public void Init(ClanStickerModel sticker, Action<StickersWindowItem> onClick)
    {
        StickerModel = sticker;
        _stickerImage.Sprite = SystemController.ResourceManager.FindSprite(sticker.Id);
        _stickerImage.Material = sticker.Open ? null : _grayScale;
        _notificator.SetNotificatorState(sticker is { Open: true, Shown: false } ? NotificatorState.Open : NotificatorState.Disabled, 0);
        // Adds a handler each time, so a second Init would report each tap twice.
        _button.Clicked.Add(() => onClick(this));
    }
}
