/*
 * Shows a sticker in the chat, with a spinner until its picture has loaded. Init moves the Loaded
 * subscription from the previous message to the new one, and OnDestroy ends it.
 */
using engine.draw;
using engine.scene;

namespace clans.chat;

/// <summary>A sticker that a member has sent.</summary>
public sealed class PlayerStickerMessagePresenter : PlayerMessagePresenter
{
    [Bound] Image _image;
    [Bound] Node _spinner;
    ClanPictureMessage? _sticker;

    public override void Init(IClanMessage message, ChatTabController chat)
    {
        base.Init(message, chat);
        _sticker?.Loaded -= ShowPicture;
        _sticker = (ClanPictureMessage)message;
        _sticker.Loaded += ShowPicture;
        _sticker.LoadImage();
        // Called directly as well, for a picture that is already there.
        ShowPicture();
    }

    protected override void OnDestroy() => _sticker?.Loaded -= ShowPicture;

    void ShowPicture()
    {
        _spinner.ActiveSelf = !_sticker!.ImageLoaded();
        _image.Node.ActiveSelf = _sticker.ImageLoaded();
        _image.Sprite = _sticker.Sprite;
    }
}
