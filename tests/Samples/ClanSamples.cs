/*
 * Opens the clan windows against a server that runs inside the game. StartServer creates it,
 * points the game at its address and fetches the clans; EnterClan builds on that and joins one.
 * OpenAmongClans, OpenAbout and OpenSearch stop at the first stage, while OpenOwn goes through the
 * second and then runs the given action. Samples of events, lives and the season reuse these
 * steps, and the shared Clock lets them move the server's time.
 */
using backend;
using clans;
using core;
using engine;
using model.config;
using model.user;
using server;
using views;

namespace samples;

/// <summary>Clans on the gallery's own servers, with the player in one of them or in none.</summary>
static class ClanSamples
{
    /// <summary>
    /// One clock per game, so that time moved ahead in one game does not carry over to another.
    /// </summary>
    static readonly PerGame<SampleClock> Running = new(static () => new SampleClock());

    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["ClanWindow"] = static game => OpenAmongClans(game, ClanWindowTabs.FindClanTab).Follow(),
        ["ClanWindow_offline"] = static game => OpenTab(game, ClanWindowTabs.FindClanTab),
        ["ClanWindow_create"] = static game => OpenAmongClans(game, ClanWindowTabs.CreateClanTab).Follow(),
        ["ClanWindow_my"] = static game => OpenOwn(game, ClanPlayerRole.Leader, () =>
        {
            // EnterClan resets LastOpenTab to Empty, so it has to be set here, after joining. The
            // window is then asked for no particular tab.
            game.GameController.ClansController.LastOpenTab = ClanWindowTabs.MyClanTab;
            OpenTab(game, ClanWindowTabs.Empty);
        }).Follow(),
        ["ClanWindow_chat"] = static game => OpenOwn(game, ClanPlayerRole.Default, () => OpenTab(game, ClanWindowTabs.ChatTab)).Follow(),
        ["ClanAboutWindow"] = static game => OpenAbout(game).Follow(),
        ["ClanAboutWindow_own"] = static game => OpenOwn(game, ClanPlayerRole.Leader, () => ClanAboutWindowParams.Open(
            new ClanAboutWindowParams(game.GameController.ClansController.CacheClan!, ClanWindowTabs.MyClanTab), Window.Empty)).Follow(),
        ["ClanSelectLeadWindow"] = static game => OpenOwn(game, ClanPlayerRole.Leader, () => ClanSelectLeadWindowParameters.Open(null, Window.Empty)).Follow(),
        ["ClanSearchWindow"] = static game => OpenSearch(game).Follow(),
        ["ClanApplicationsWindow"] = static game => OpenOwn(
            game, ClanPlayerRole.Leader, () => ClansApplicationsWindowParams.Open(fromWindow: false, Window.Empty)).Follow(),
        ["ClanWindow_rating"] = static game => OpenAmongClans(game, ClanWindowTabs.RatingTab).Follow(),
        ["ClanWindow_early"] = static game =>
        {
            (game.User.clansActive, game.User.MaxCompletedMatch3Level) = (false, 8);
            OpenTab(game, ClanWindowTabs.Empty);
        },
        ["ClanAcceptWindow"] = static game => game.ViewManager.Show<ClanAcceptWindowController, ClanAcceptWindowParameters>(
            Window.ClanAcceptWindow, new ClanAcceptWindowParameters(
                static () => Task.CompletedTask, static () => { }, ScriptLocalization.clan_confirmation_exit_open,
                    AcceptWindowAction.leave, "", SwapButtonColors: true)),
        ["ClanOffOutWindow"] = static game => Tell(game, ClanNotificationType.Join),
        ["ClanOffOutWindow_out"] = static game => Tell(game, ClanNotificationType.Kick),
        ["ClanOffOutWindow_lead"] = static game => Tell(game, ClanNotificationType.RiseLead),
        ["ClanEmblemWindow"] = static game => game.ViewManager.Show<ClanEmblemWindowController, ClanEmblemWindowParameters>(
            Window.ClanEmblemWindow, new ClanEmblemWindowParameters(new CreateClanTabData { EmblemField = "clan_emblem_owl" }, Window.ClanWindow)),
    };

    public static SampleClock Clock => Running.Value;

    /// <summary>Completes when there are clans on the servers.</summary>
    public static async Task<List<ClanModel>> StartServer(ISystemController game)
    {
        var application = Engine.Current.Application;
        // The server reads its time from Clock, so a change to Clock.Ahead also counts for a
        // server that is already running.
        var server = new BackendServer(Path.Combine(application.DataFolder, "servers"), time: Clock);
        // The server must outlive this method, so it is disposed of when the game quits and not at
        // the end of the scope.
        application.BeforeQuit(() => server.DisposeAsync().AsTask());
        // Has to be set before the first request, which would otherwise go to the previous
        // address.
        ServerAddresses.Current = ServerAddresses.At(server.Address) with { TestersKey = server.TestersKey };
        // Tells the server about the player before the clans are requested for that player's
        // level.
        await ServerController.RequestController.ClansRequestController.UpdateUser();
        // A missing answer becomes an empty list, so callers can search it without a check for
        // null. They still have to cope with finding no clan.
        return await game.GameController.ClansController.GetClans(50, game.User.MaxCompletedMatch3Level, "", allowPrivate: true, mode: 0, minPlayers: -1) ?? [];
    }

    static async Task OpenAmongClans(ISystemController game, ClanWindowTabs tab)
    {
        await StartServer(game);
        OpenTab(game, tab);
    }

    /// <summary>
    /// Takes the first public clan with fewer than 30 players, so one with 30 is passed over. First
    /// throws if there is none.
    /// </summary>
    static async Task OpenAbout(ISystemController game) =>
        ClanAboutWindowParams.Open(
            new ClanAboutWindowParams((await StartServer(game)).First(static clan => clan is { Type: ClanType.Public, PlayersCount: < 30 }),
                ClanWindowTabs.FindClanTab), Window.Empty);

    static async Task OpenSearch(ISystemController game)
    {
        await StartServer(game);
        // The search text is saved as the data of the tab before the window opens, so that the
        // window can start from it.
        game.GameController.ClansController.SaveTabData(typeof(clans.tabs.FindClanTabController), new FindClanTabData { SearchText = "e" });
        game.ViewManager.Show(Window.ClanSearchWindow);
    }

    /// <summary>Adds the player to a clan. The role only affects what is shown, because the server uses its own.</summary>
    public static async Task EnterClan(ISystemController game, ClanPlayerRole role)
    {
        var clans = game.GameController.ClansController;
        // Picks the public clan with the fewest members: of 12, 7 and 20 it would be the one with
        // 7. There must be at least one, since MinBy gives null for an empty list.
        var clan = (await StartServer(game)).Where(static clan => clan.Type == ClanType.Public).MinBy(static clan => clan.PlayersCount)!;
        await clans.EnterClan(clan);
        await clans.GetUserClan();
        // Set after the clan has been fetched, so that the chosen role is the last one written and
        // is what the windows read.
        game.User.clansData!.Role = role;
        clans.LastOpenTab = ClanWindowTabs.Empty;
    }

    /// <summary>
    /// The action runs only after the player has joined, so it may use data such as CacheClan. This
    /// is why it is passed as a delegate and not run by the caller.
    /// </summary>
    static async Task OpenOwn(ISystemController game, ClanPlayerRole role, Action open)
    {
        await EnterClan(game, role);
        open();
    }

    static void OpenTab(ISystemController game, ClanWindowTabs tab) => game.ViewManager.Show<ClansWindowController, ClansWindowControllerParam>(
        Window.ClanWindow, new ClansWindowControllerParam(FromMeta: true, tab));

    /// <summary>
    /// The notice alone decides which variant is shown; the name and the emblem are made up, so no
    /// server is needed.
    /// </summary>
    static void Tell(ISystemController game, ClanNotificationType notice) =>
        game.ViewManager.Show<BaseUIController<ClansOutOffWindowParams>, ClansOutOffWindowParams>(
            Window.ClanOffOutWindow, new ClansOutOffWindowParams("Tea & Feathers", "clan_emblem_teapot", notice));
}
