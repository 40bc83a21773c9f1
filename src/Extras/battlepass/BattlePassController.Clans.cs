using clans.chat;
using model.content;

namespace battlepass;

/// <summary>Shows in a clan's chat which members have bought the premium track.</summary>
partial class BattlePassController : ISeasonOfClans
{
    public BattleBassClanMessageType? ClanMessage => IsActive() ? Model?.clanMessageType : null;
}
