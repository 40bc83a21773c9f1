using System.Globalization;
using engine.scene;
using engine.ui.controls;
using model.user;
using ui.leaderboards;

namespace ui.events.race;

/// <summary>A racer beside the window before a level: his place and how far he has come.</summary>
public sealed class RaceEventIconLeaderboardItem : LeaderboardItemPresenter
{
    [Bound] Slider _progressBar;

    /// <summary>Behind the player's own row.</summary>
    [Bound] Node _playerBack;

    public void Init(LeaderboardPlayer racer, int length)
    {
        Init(racer, racer.God, reward: null);
        Value.Text = string.Create(CultureInfo.InvariantCulture, $"{racer.Score}/{length}");
        _playerBack.ActiveSelf = racer.God;
        _progressBar.Value = Math.Min((float)racer.Score / length, 1);
    }
}
