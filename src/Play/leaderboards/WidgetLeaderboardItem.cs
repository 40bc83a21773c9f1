using engine.scene;
using model.user;

namespace leaderboards;

/// <summary>A player's row on the small board next to the window before a level.</summary>
public class WidgetLeaderboardItem : LeaderboardItemPresenter
{
    /// <summary>Background of the player's own row.</summary>
    [Bound] Node _playerBack;

    public void Init(LeaderboardPlayer player)
    {
        Init(player, player.God, reward: null);
        _playerBack.ActiveSelf = player.God;
    }
}
