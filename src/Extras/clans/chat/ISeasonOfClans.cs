using model.content;

namespace clans.chat;

/// <summary>The season, in which members send each other presents.</summary>
public interface ISeasonOfClans
{
    /// <summary>What its messages look like; null while none runs.</summary>
    BattleBassClanMessageType? ClanMessage { get; }

    void OpenByIcon();
}
