/*
 * Opens the windows of the season by name. The announcement and the help windows need no running
 * season and are shown directly. The others go through Open, which has Begin start a season, gives
 * the player medals and then shows the window. Begin is shared with other samples and relies on
 * the server of ClanSamples for the current time.
 */
using battlepass;
using core;
using engine.tasks;
using events;
using model.config;
using model.events;
using server;
using tutorial;

namespace samples;

/// <summary>Announcements of the season, and the windows during it.</summary>
static class BattlePassSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["BattlePassAnnounceWindow"] = static game => game.ViewManager.Show<AnnounceEventWindowController, BaseLocalEventAnnounceModel>(
            Window.BattlePassAnnounceWindow,
            game.SystemModel.LocalEventsAnnounceModel.events.Find(static promise => promise.entityType == AnnounceEntity.BattlePass)),
        ["BattlePassHelpWindow"] = static game => game.ViewManager.Show<HelpWindowController, HelpEventWindowParameters>(
            Window.BattlePassHelpWindow, new HelpEventWindowParameters(Window.BattlePassHelpWindow)),
        ["BattlePassMasqueradeWindow"] = Masquerade(Window.BattlePassMasqueradeWindow),
        ["BattlePassMasqueradeProgressWindow"] = Masquerade(Window.BattlePassMasqueradeProgressWindow, medals: 40),
        ["BattlePassMasqueradeBuyWindow"] = Masquerade(Window.BattlePassMasqueradeBuyWindow),
        ["BattlePassMasqueradeMotivationWindow"] = Masquerade(Window.BattlePassMasqueradeMotivationWindow),
        ["BattlePassMasqueradeLastChanceWindow"] = Masquerade(Window.BattlePassMasqueradeLastChanceWindow, medals: 200),
        ["BattlePassMasqueradeHelpWindow"] = static game => game.ViewManager.Show<HelpWindowController, HelpEventWindowParameters>(
            Window.BattlePassMasqueradeHelpWindow, new HelpEventWindowParameters(Window.BattlePassMasqueradeHelpWindow)),
        ["BattlePassProgressWindow"] = static game => Open(game, Window.BattlePassProgressWindow, medals: 40).Forget(),
        ["BattlePassBuyWindow"] = static game => Open(game, Window.BattlePassBuyWindow).Forget(),
        ["BattlePassMotivationWindow"] = static game => Open(game, Window.BattlePassMotivationWindow).Forget(),
        ["BattlePassLastChanceWindow"] = static game => Open(game, Window.BattlePassLastChanceWindow, medals: 200).Forget(),
    };

    /// <summary>
    /// In milliseconds, like the server time that it is added to.
    /// </summary>
    const long SeasonLeft = 20 * TimeUtility.MillisecondsInDay;

    /// <summary>
    /// Returns an opener instead of opening the window, so that the table can name just the window
    /// and the medals. The id selects the second season.
    /// </summary>
    static Action<ISystemController> Masquerade(Window window, int medals = 0) => game => Open(game, window, medals, "season_2").Forget();

    /// <param name="medals">Number of medals that the player has.</param>
    static async Task Open(ISystemController game, Window window, int medals = 0, string id = "season_1")
    {
        // The medals are added after the season has become active and before the window is shown,
        // so the window finds the progress already there.
        var season = await Begin(game, id);
        season.TakeMedals(medals, needWindow: false, needIncreaseLastReceived: true);
        game.ViewManager.Show(window, forceOpen: true);
    }

    /// <summary>
    /// Restarts the season under the given id, ending 20 days after the server's present time, and
    /// completes once it is active.
    /// </summary>
    internal static async Task<BattlePassController> Begin(ISystemController game, string id = "season_1")
    {
        // Must come first, because the end of the season is worked out from the server's time.
        await ClanSamples.StartServer(game);
        var season = game.GameController.BattlePassController;
        season.Data.Reset();
        season.Data.Init();
        (season.Data.id, season.Data.endTimestamp) = (id, ServerController.GetServerTimeInMilliseconds().ServerTime + SeasonLeft);
        // The id and the end have to be in the data by now, since they are set on the fresh data
        // and Init starts from it.
        season.Init();
        await Wait.Until(season.IsActive);
        return season;
    }
}
