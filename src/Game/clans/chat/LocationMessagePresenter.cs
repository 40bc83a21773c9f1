/*
 * Shows a chat line about a restored territory with its picture, which may arrive later. Init
 * subscribes to the message's Loaded event, and ShowPicture switches from spinner to image when it
 * fires.
 */
using System.Numerics;
using core;
using engine.draw;
using engine.scene;

namespace clans.chat;

/// <summary>A member has restored a territory, and everybody may look at it.</summary>
public sealed class LocationMessagePresenter : BaseClanMessagePresenter
{
    [Bound] Image _image;
    [Bound] Node _spinner;
    ClanLocationMessage? _location;

    public override void Init(IClanMessage message, ChatTabController chat)
    {
        base.Init(message, chat);
        // A presenter can be given another message, so it first lets go of the old one, whose
        // picture would otherwise still trigger a redraw.
        _location?.Loaded -= ShowPicture;
        _location = (ClanLocationMessage)message;
        _location.Loaded += ShowPicture;
        _location.LoadImage();
        PrintLine(LocalizationManager.GetTranslation("clan_chat_location"), FindName(message.UserId), LocalizationManager.GetTranslation(_location.MapLocale));
        ShowPicture();
    }

    protected override void OnDestroy() => _location?.Loaded -= ShowPicture;

    void ShowPicture()
    {
        _spinner.ActiveSelf = !_location!.ImageLoaded();
        _image.Node.ActiveSelf = _location.ImageLoaded();
        _image.Sprite = _location.Sprite;
        // Only the height comes from the message; the horizontal position is kept.
        _image.Node.AnchoredPosition = new Vector2(_image.Node.AnchoredPosition.X, _location.PreviewPos);
    }
}
