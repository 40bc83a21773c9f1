/*
 * Shows one of four rankings, clans or players for the world or a country, and opens the about
 * window of a clan picked from a row. The buttons lead to Choose, which records the choice in
 * _showsPlayers and _showsCountry and starts Load; Load reads those flags, fetches the matching
 * rows and fills one of the two boards. A click on a row goes to OfferClan, whose tooltip leads to
 * OpenClan. The flags are saved when the tab is disabled and restored in OnActive before loading.
 */
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using leaderboards;
using model.config;
using model.user;
using views;
using views.colors;

namespace clans.tabs;

/// <summary>The best clans and players, of the world or of the player's country.</summary>
public sealed class RatingTabController : ClansTabController
{
    const string Statistic = "clans_main";

    [Bound] Button _clansButton, _playersButton, _worldButton, _countryButton;
    [Bound] ColorableButton _clansColors, _playersColors, _worldColors, _countryColors;
    [Bound] LeaderboardComponent _clanBoard, _playerBoard;
    [Bound] ClanButtonTooltip _clanTooltip;
    [Bound] OfflineNote _offlineNote;
    [Bound] Node _crownsHeading;
    bool _showsPlayers, _showsCountry;
    /// <summary>
    /// Number of loads started; zero means that the tab has not been opened yet.
    /// </summary>
    int _loads;

    /// <summary>Name of the open board in statistics.</summary>
    string Kind => _showsPlayers ? "Players" : "Teams";

    protected override void OnActive()
    {
        if (GetData<ClansRatingData>() is { } data) (_showsPlayers, _showsCountry) = (data.SubTabIndex == 1, data.SubSubTabIndex == 1);
        if (_loads == 0) Clans.SendStatistic(Statistic, _showsPlayers ? "top_players" : "top_teams", str1: "None");
        Load().Forget();
        ClansWindowController.InteractableButtons(true);
    }

    /// <summary>Stores the choice after the window has forgotten everything else, because it is kept until the game is closed.</summary>
    protected override void OnTabDisabled()
    {
        // A tab that was never loaded still holds the default flags, and saving them would
        // overwrite the earlier choice.
        if (_loads > 0) SaveData(new ClansRatingData { SubTabIndex = _showsPlayers ? 1 : 0, SubSubTabIndex = _showsCountry ? 1 : 0 });
    }

    protected override void PrepareLinks()
    {
        _clansButton.Clicked.Add(() => ChooseKind(players: false));
        _playersButton.Clicked.Add(() => ChooseKind(players: true));
        _worldButton.Clicked.Add(() => Choose(_showsPlayers, country: false));
        _countryButton.Clicked.Add(() => Choose(_showsPlayers, country: true));
        _clanBoard.ItemShown += row =>
        {
            var clan = (ClanRatingItemPresenter)row;
            // If the same row is shown again, removing the handler first keeps it to one call per
            // click.
            clan.Clicked -= OfferClan;
            clan.Clicked += OfferClan;
        };
        _playerBoard.ItemShown += row =>
        {
            var player = (ClanRatingPlayerPresenter)row;
            player.Clicked -= OfferClan;
            player.Clicked += OfferClan;
        };
    }

    /// <summary>Switches between players and clans, starting with the whole world.</summary>
    void ChooseKind(bool players)
    {
        // Without this check, tapping Players while the country's players are shown would switch
        // to the world, since Choose would see a changed country.
        if (players != _showsPlayers) Choose(players, country: false);
    }

    void Choose(bool players, bool country)
    {
        if ((players, country) == (_showsPlayers, _showsCountry)) return;
        string action = players != _showsPlayers ? players ? "top_players" : "top_teams" : country ? "local_rating" : "world_rating";
        // Kind still names the board being left, because the flags change only afterwards. Going
        // from the country's players to clans sends top_teams with Players, and the change to the
        // world is not reported separately.
        Clans.SendStatistic(Statistic, action, str1: Kind);
        (_showsPlayers, _showsCountry) = (players, country);
        Load().Forget();
    }

    async Task Load()
    {
        // If the country is chosen while the first load is still waiting, _loads becomes 2, and
        // that load, holding 1, drops its rows when it resumes.
        int load = ++_loads;
        SetChosen(_clansColors, !_showsPlayers);
        SetChosen(_playersColors, _showsPlayers);
        SetChosen(_worldColors, !_showsCountry);
        SetChosen(_countryColors, _showsCountry);
        var board = _showsPlayers ? _playerBoard : _clanBoard;
        _clanBoard.Node.ActiveSelf = !_showsPlayers;
        _playerBoard.Node.ActiveSelf = _showsPlayers;
        _offlineNote.Hide();
        board.ShowSpinner();
        var ratings = Clans.ClansRatingController;
        var rows = await ((_showsPlayers, _showsCountry) switch
        {
            (false, false) => ratings.GetGlobalClans(),
            (false, true) => ratings.GetCountryClans(),
            (true, false) => ratings.GetGlobalPlayers(),
            _ => ratings.GetCountryPlayers(),
        });
        // The player may have opened another board by now.
        if (!UiActive() || load != _loads) return;
        if (rows == null) _offlineNote.Show(Load);
        _crownsHeading.ActiveSelf = rows?.Exists(static player => player.Crowns > 0) == true;
        // Null rows become an empty list, so a failed load does not leave an earlier ranking on
        // the board.
        board.Show(rows ?? []);
    }

    static void SetChosen(ColorableButton button, bool isChosen) => button.SetColor(isChosen ? ColorCode.Green : ColorCode.Blue);

    /// <param name="clanId">Empty for a player without a clan.</param>
    void OfferClan(LeaderboardItemPresenter row, string clanId)
    {
        var board = _showsPlayers ? _playerBoard : _clanBoard;
        // The player's own row tries to scroll to their place in the ranking; only if that returns
        // false does it offer the clan like other rows.
        if (row == board.PlayerPresenter && board.TryScrollToUser() || clanId == "") return;
        _clanTooltip.Open(row.Node, () => OpenClan(clanId).Forget());
    }

    async Task OpenClan(string id)
    {
        if (ClansWindowController.LocalLock || !SystemController.ServerController.CheckInetAndShowWindow(Window.ClanWindow, Window.ClanWindow)) return;
        // Held on the window while the clan is fetched, so a second tap returns at once; it is
        // released before a null result is handled.
        ClansWindowController.LocalLock = true;
        var clan = await Clans.GetClan(id);
        if (!ClansWindowController.UiActive()) return;
        ClansWindowController.LocalLock = false;
        if (clan == null)
        {
            // With a connection, the clan no longer exists, and a new board does not contain it.
            if (await SystemController.ServerController.CheckInetAndShowWindowAsync(Window.ClanWindow, Window.ClanWindow) && UiActive()) await Load();
            return;
        }
        var tab = id == SystemController.User.clansData?.ServerName ? ClanWindowTabs.MyClanTab : ClanWindowTabs.FindClanTab;
        Clans.SendStatistic(Statistic, "about_clan", str1: Kind, str6: clan.Id);
        ClanAboutWindowParams.Open(new ClanAboutWindowParams(clan, tab), withHide: Window.ClanWindow);
    }
}
