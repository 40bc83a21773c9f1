using engine.scene;
using model.user;

namespace leaderboards;

/// <summary>A player on the small board beside the window before a level.</summary>
public class WidgetLeaderboardItem : LeaderboardItemPresenter
{
    /// <summary>Behind the player's own row.</summary>
    [Bound] Node _playerBack;

    public void Init(LeaderboardPlayer player)
    {
        Init(player, player.God, reward: null);
        _playerBack.ActiveSelf = player.God;
    }
}
