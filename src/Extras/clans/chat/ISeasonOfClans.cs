using model.content;

namespace clans.chat;

/// <summary>The season, in which members send each other presents.</summary>
public interface ISeasonOfClans
{
    /// <summary>The style of its messages; null without a season.</summary>
    BattleBassClanMessageType? ClanMessage { get; }

    void OpenByIcon();
}
