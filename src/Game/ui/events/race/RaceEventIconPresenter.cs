/*
 * Shows either the racers or an invitation whose text follows the state of the race. Init reads
 * that state once and fills the rows, and a tap reports it and opens the race.
 */
using core;
using engine.scene;
using engine.text;
using game.events;
using game.events.race;
using model.events.server;
using ui.hud;

namespace ui.events.race;

/// <summary>The regatta beside the window before a level: how everybody stands, or an invitation to the next race.</summary>
public sealed class RaceEventIconPresenter : EventIconPresenter
{
    [Bound] Node _leaderboard, _mainBackTransform;
    [Bound] List<RaceEventIconLeaderboardItem> _items;

    /// <summary>Says what a tap leads to.</summary>
    [Bound] Label _invitation;

    /// <summary>
    /// The cast throws if the icon was made for an owner of another class.
    /// </summary>
    RaceEventController Race => (RaceEventController)Source.Owner;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        // A race without players still counts as not racing, so an empty board is never shown.
        bool isRacing = Race.Data is { raceState: RaceState.Race, players.Count: > 0 };
        (_leaderboard.ActiveSelf, _mainBackTransform.ActiveSelf) = (isRacing, !isRacing);
        _invitation.Text = LocalizationManager.GetTranslation(Race.Data.raceState switch
        {
            RaceState.Reward => "race_general_button_win",
            RaceState.Lose => "race_general_button_lose",
            _ => "race_open_button",
        });
        foreach (var (i, row) in _items.Index())
        {
            // The number of rows is fixed: with 5 rows and 3 players the last two are hidden, and
            // players beyond the last row are not listed.
            row.Node.ActiveSelf = i < Race.Data.players.Count;
            if (row.Node.ActiveSelf) row.Init(Race.Data.players[i], Race.Proto.maxScore);
        }
    }

    protected override void OnClick()
    {
        Race.SendStatistic("race", "widget", (int)Race.Data.raceState);
        Race.Open(beforeLevel: true);
    }
}
