/*
 * Chooses the wording of a status line by message type. Reports and challenge levels insert names
 * looked up by user id; other types insert the message's own text.
 */
using core;
using model.config;

namespace clans.chat;

/// <summary>A line about a change in a member's status.</summary>
public sealed class SystemClanMessagePresenter : BaseClanMessagePresenter
{
    public override void Init(IClanMessage message, ChatTabController chat)
    {
        base.Init(message, chat);
        switch (message.Type)
        {
            case ClanMessageType.PlayerReport:
                // Needs both members: UserId fills the first place and To the second.
                PrintLine(LocalizationManager.GetTranslation("clan_chat_complaint_text"), FindName(message.UserId), FindName(message.To));
                break;
            case ClanMessageType.ChallengeLevel:
                PrintLine(LocalizationManager.GetTranslation("challenges_clan_notification_text"), FindName(message.UserId));
                break;
            default: PrintLine(ClansHelper.GetMessageTypeLocalization(message.Type), message.Message); break;
        }
    }
}
