/*
 * Opens the windows of clan events. Open puts the player into a clan, starts the event by moving
 * the server's time offset, adds wins and then passes the running controller to the given action.
 * OpenWithLives uses the same clan but moves the clock of ClanSamples instead. Both depend on
 * EnterClan, which also starts the server, so nothing can be requested before it.
 */
using core;
using engine.tasks;
using events.clanevents;
using events.server;
using hud;
using match3.model;
using model.config;
using model.user;
using server;

namespace samples;

/// <summary>The clans' events on the gallery's own servers, on a day in the middle of the events.</summary>
static class ClanEventSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["ClanCascadeWindow"] = static game => Open<ClanCascadeController>(game, "clan_cascade", static running => running.ShowMainWindow(), wins: 3).Follow(),
        ["ClanCascadePreviewWindow"] = static game => Open<ClanCascadeController>(game, "clan_cascade", static running => running.ShowPreviewWindow()).Follow(),
        ["ClanRulerWindow"] = static game => Open<ClanRulerController>(game, "clan_ruler", static running => running.ShowMainWindow(), wins: 3).Follow(),
        ["ClanRulerWindow_new"] = static game => Open<ClanRulerController>(game, "clan_ruler", static running => running.ShowMainWindow()).Follow(),
        ["ClanRulerPreviewWindow"] = static game => Open<ClanRulerController>(game, "clan_ruler", static running => running.ShowPreviewWindow()).Follow(),
        ["InterClanWindow"] = static game => Open<InterClanController>(game, "inter_clan", static running => running.ShowMainWindow(), wins: 3).Follow(),
        ["InterClanPreview"] = static game => Open<InterClanController>(game, "inter_clan", static running => running.ShowPreviewWindow()).Follow(),
        ["EventsPanel-clans"] = static game => Open<ClanRulerController>(game, "clan_ruler", static _ => { }, wins: 3).Follow(),
        ["ClansFreeLivesWindow"] = static game => OpenWithLives(game, Window.ClansFreeLivesWindow).Follow(),
        ["LivesRestore-clan"] = static game => OpenWithLives(game, Window.LivesRestore).Follow(),
        ["NoClanWindow"] = static game => ShowAdvert(game).Follow(),
    };

    /// <param name="wins">Number of levels that the player has won for their clan.</param>
    static async Task Open<T>(ISystemController game, string id, Action<T> open, int wins = 0) where T : class, ICompetitiveEventController
    {
        // The role is Default, as nothing here needs a leader.
        await ClanSamples.EnterClan(game, ClanPlayerRole.Default);
        var (events, requests) = (game.GameController.ServerEventsController, ServerController.RequestController.EventsRequestController);
        // The event may not start on the first day, so the offset grows a day at a time until its
        // controller exists. Day 2, for example, gives 172,800 seconds. After nine tries without a
        // controller the loop ends, and the code below fails on null.
        for (int day = 0; day < 9 && game.GameController.Find<T>() == null; day++)
        {
            await requests.SetTimeOffset(day * 24L * 60 * 60);
            await events.ForceStart(id);
        }
        var running = game.GameController.Find<T>()!;
        // Moves on to 11 days, or 950,400 seconds, whatever day the event started on.
        await requests.SetTimeOffset(11L * 24 * 60 * 60);
        // The ends are set after the jump in time and count from the new server time, so each
        // active event has 40 hours left.
        foreach (var record in game.User.ServerEvents.Active) record.EndTimestamp = game.SystemModel.ServerTime + 40 * TimeUtility.MillisecondsInHour;
        await Wait.While(() => ((IEventController)running).OnPause());
        // Each pass raises the highest completed level by one while a level is set, so wins: 3
        // raises it by three. The level is cleared afterwards, so that the window does not open
        // with one in progress.
        for (int i = 0; i < wins; i++)
        {
            game.User.LevelData = new LevelData();
            game.User.gameData!.MaxCompletedMatch3Level++;
        }
        game.User.LevelData = null;
        // Awaited before the window opens, so that the leaderboard has been requested with the
        // wins included.
        await running.GetLeaderboard();
        open(running);
    }

    /// <summary>Opens the window after some members have sent lives.</summary>
    static async Task OpenWithLives(ISystemController game, Window window)
    {
        await ClanSamples.EnterClan(game, ClanPlayerRole.Default);
        // Three lives are taken away before the player asks the clan for more.
        game.User.additionalLives.Add(LifeDataType.Default, -3, RewardSource.NONE);
        // The loop below then moves the server's clock on by a minute per query until at least
        // four lives have arrived. It has no other limit.
        await game.GameController.ClansController.RequestLives();
        while (await ServerController.RequestController.ClansRequestController.GetLivesCount() < 4) ClanSamples.Clock.Ahead += TimeSpan.FromMinutes(1);
        game.ViewManager.Show(window);
    }

    static async Task ShowAdvert(ISystemController game)
    {
        // The controller is looked up only after the forced start has completed, because the
        // lookup must not give null.
        await game.GameController.ServerEventsAdController.ForceStart("clan_cascade_ad");
        ((IOpenedByIcon)game.GameController.Find<IServerEventAdController>()!).OpenByIcon();
    }
}
