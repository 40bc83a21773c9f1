using System.Globalization;
using engine.scene;
using engine.ui.controls;
using model.user;
using ui.leaderboards;

namespace ui.events.race;

/// <summary>A racer beside the window before a level: his place and how far he has come.</summary>
public sealed class RaceEventIconLeaderboardItem : WidgetLeaderboardItem
{
    [Bound] Slider _progressBar;

    public void Init(LeaderboardPlayer racer, int length)
    {
        Init(racer);
        Value.Text = string.Create(CultureInfo.InvariantCulture, $"{Math.Min(racer.Score, length)}/{length}");
        _progressBar.Value = Math.Min((float)racer.Score / length, 1);
    }
}
