namespace clans.chat;

/// <summary>A sticker that a member has sent.</summary>
public sealed class PlayerStickerMessagePresenter : PlayerMessagePresenter
{
    public override void Init(IClanMessage message, ChatTabController chat)
    {
        base.Init(message, chat);
        Node.Require<ChatPicture>().Init((ClanPictureMessage)message);
    }
}
