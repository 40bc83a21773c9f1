using clans.chat;
using model.content;

namespace battlepass;

/// <summary>Members of a clan see in its chat who has bought the premium track.</summary>
partial class BattlePassController : ISeasonOfClans
{
    public BattleBassClanMessageType? ClanMessage => IsActive() ? Model?.clanMessageType : null;
}
