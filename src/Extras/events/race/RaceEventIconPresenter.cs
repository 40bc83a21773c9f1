using System.Numerics;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using engine.ui.layout;
using events.server;
using hud;
using model.events.server;
using model.user;

namespace events.race;

/// <summary>Shows the regatta next to the window before a level: the positions, or an invitation to the next race.</summary>
public sealed class RaceEventIconPresenter : EventIconPresenter
{
    /// <summary>Heights of the plate with and without the board, and the distance by which it is raised to leave room for the character.</summary>
    const float BoardHeight = 640, InvitationHeight = 280, InvitationRise = 105;

    [Bound] Node _plate, _leaderboard, _mainBackTransform;

    /// <summary>The picture in the corner; a present while a prize is waiting.</summary>
    [Bound] Node _boat, _prize;

    [Bound] List<RaceEventIconLeaderboardItem> _items;

    /// <summary>Describes what a tap does.</summary>
    [Bound] Label _invitation;

    /// <summary>Starts the next race or gives a prize directly, without another window.</summary>
    [Bound] Button _raceButton;

    List<LeaderboardPlayer>? _shown;
    readonly SessionStart _start = new();

    public override bool LeavesRoomForCharacter => Race.Data.raceState != RaceState.Race;

    RaceEventController Race => (RaceEventController)Source.Owner;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        _raceButton.Clicked.Set(StartEvent);
        ShowRace();
        // The others have moved on since the player arrived in the world.
        if (Race.Data.raceState == RaceState.Race) Race.GetLeaderboard().Forget();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Source == null || Race.Data.players is var racers && racers == _shown) return;
        // The board may be loaded after the window opens. If nothing has changed, boats that are on their way go on.
        if (GetScores(racers).SequenceEqual(GetScores(_shown))) _shown = racers;
        else ShowRace();
    }

    protected override void OnClick()
    {
        Race.SendStatistic("race", "widget", (int)Race.Data.raceState);
        Race.Open(beforeLevel: true);
    }

    void StartEvent()
    {
        Race.SendStatistic("race", "widget_start");
        if (Race.Data.raceState == RaceState.Reward) Race.Settle();
        else if (!Race.IsWaiting) Race.Open(beforeLevel: true);
        else
            _start.Begin(Race.StartRace, () => Exists ? SystemController.ViewManager.GetCurrentWindow() : null, _ => Race.Open(beforeLevel: true)).Forget();
    }

    static IEnumerable<(string?, int)> GetScores(List<LeaderboardPlayer>? racers) => racers?.Select(static racer => (racer.UserID, racer.Score)) ?? [];

    void ShowRace()
    {
        _shown = Race.Data.players;
        bool isRacing = Race.Data is { raceState: RaceState.Race, players.Count: > 0 };
        (_leaderboard.ActiveSelf, _mainBackTransform.ActiveSelf) = (isRacing, !isRacing);
        bool hasPrize = Race.Data.raceState == RaceState.Reward;
        (_boat.ActiveSelf, _prize.ActiveSelf) = (!hasPrize, hasPrize);
        _plate.Size = _plate.Size with { Y = isRacing ? BoardHeight : InvitationHeight };
        _plate.AnchoredPosition = new Vector2(0, isRacing ? 0 : InvitationRise);
        _invitation.Text = LocalizationManager.GetTranslation(Race.Data.raceState switch
        {
            RaceState.Reward => "race_general_button_win",
            RaceState.Lose => "race_general_button_lose",
            _ => "race_open_button",
        });
        foreach (var (i, row) in _items.Index())
        {
            row.Node.ActiveSelf = i < _shown.Count;
            if (row.Node.ActiveSelf) row.Init(_shown[i], Race.Proto.maxScore);
        }
        if (isRacing) ShowNews();
    }

    /// <summary>Moves all racers from the positions that the player last saw here.</summary>
    void ShowNews()
    {
        var before = Race.Data.guiWidgetPlayers;
        Race.Data.guiWidgetPlayers = _shown!;
        var list = _items[0].Node.Parent!.Require<LayoutGroup>();
        list.Enabled = true;
        foreach (var row in _items) row.Node.MoveToFront();
        LayoutStage.Rebuild(_leaderboard);
        // From here on, the rows are animated, with the player's in front.
        list.Enabled = false;
        _items.Find(static row => row.PlayerModel.God)?.Node.MoveToFront();
        float[] heights = [.. _items.Select(static row => row.Node.AnchoredPosition.Y)];
        foreach (var row in _items.Where(static row => row.Node.ActiveSelf))
            if (before.Find(racer => racer.UserID == row.PlayerModel.UserID) is { } last && last.Index < heights.Length)
                row.MoveFrom(last, heights[last.Index]);
    }
}
