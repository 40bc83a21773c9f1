using model.content;

namespace clans.chat;

/// <summary>The season, as seen by the clan's chat, which shows who has bought its pass.</summary>
public interface ISeasonOfClans
{
    /// <summary>The style of its messages; null without a season.</summary>
    BattleBassClanMessageType? ClanMessage { get; }

    void OpenByIcon();
}
