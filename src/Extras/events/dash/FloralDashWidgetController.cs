using engine.scene;
using engine.tasks;
using engine.ui.controls;
using events.server;
using hud;
using leaderboards;
using model.user;

namespace events.dash;

/// <summary>
/// Shows the dash next to the window before a level: the places of the best and of the player, or an invitation with a button that starts at once.
/// </summary>
public sealed class FloralDashWidgetController : EventIconPresenter
{
    [Bound] Node _leaderboard, _invitation;
    [Bound] List<WidgetLeaderboardItem> _items;
    [Bound] Button _startButton;

    IReadOnlyList<LeaderboardPlayer> _shown = [];
    readonly SessionStart _start = new();

    ISessionEventController Dash => (ISessionEventController)Source.Owner;

    public override void Init(HudIcon source)
    {
        base.Init(source);
        _startButton.Clicked.Set(Start);
        Dash.SendStatistic("floral_dash", "widget_show");
        ShowBoard();
        // The others have won points since the player arrived in the world.
        if (Dash.IsRunning) Dash.GetLeaderboard().Forget();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // The board may be loaded after the window opens.
        if (Source != null && Dash.Players != _shown) ShowBoard();
    }

    protected override void OnClick() => Dash.OpenBeforeLevel();

    void ShowBoard()
    {
        _shown = Dash.Players;
        _leaderboard.ActiveSelf = Dash.IsRunning && _shown.Count > 0;
        _invitation.ActiveSelf = !Dash.IsRunning;
        // The last row is for the player if they are not among the best.
        LeaderboardPlayer[] rows = [.. _shown.Take(_items.Count)];
        if (rows.Length > 0 && !rows.Any(static player => player.God) && Dash.User is { } user) rows[^1] = user;
        foreach (var (i, row) in _items.Index())
        {
            row.Node.ActiveSelf = i < rows.Length;
            if (row.Node.ActiveSelf) row.Init(rows[i]);
        }
    }

    void Start() =>
        _start.Begin(Dash.StartSession, () => Exists ? SystemController.ViewManager.GetCurrentWindow() : null,
            window => Dash.ShowBeginning(window, comesBack: true), () => Dash.SendStatistic("floral_dash", "widget_start")).Forget();
}
