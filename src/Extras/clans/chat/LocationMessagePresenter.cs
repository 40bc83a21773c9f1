/*
 * Fills the chat line with the member's name and the translated map name, then aligns the picture
 * for that location.
 */
using System.Numerics;
using core;

namespace clans.chat;

/// <summary>A member has completed a territory.</summary>
public sealed class LocationMessagePresenter : BaseClanMessagePresenter
{
    public override void Init(IClanMessage message, ChatTabController chat)
    {
        base.Init(message, chat);
        var location = (ClanLocationMessage)message;
        PrintLine(LocalizationManager.GetTranslation("clan_chat_location"), FindName(message.UserId), LocalizationManager.GetTranslation(location.MapLocale));
        var picture = Node.Require<ChatPicture>();
        picture.Init(location);
        // Only the height comes from the message; X keeps the value that the picture already has.
        picture.Picture.AnchoredPosition = new Vector2(picture.Picture.AnchoredPosition.X, location.PreviewPos);
    }
}
