/*
 * Fills the data of competition events with made-up standings and then shows the window, scene or
 * level that presents them. An entry of Openers picks a scenario and calls one of the Show
 * methods, which gets its controller through Get and so waits until that event is active. The
 * method then writes the end time, the state and the current board, and for tournaments, races and
 * dashes also the board that the player last saw. Windows open only after that, so they find
 * finished data. CreateBoard builds the boards, with the player as the first element.
 */
using core;
using engine.tasks;
using events.battleroyal;
using events.dash;
using events.race;
using events.server;
using events.tournament;
using leaderboards;
using model.config;
using model.events.server;
using model.user;

namespace samples;

/// <summary>Competitions with opponents of a suitable strength.</summary>
static class CompetitionSamples
{
    /// <summary>
    /// The lengths 7 and 5 share no factor, so a pair of name and face comes back only after 35
    /// opponents. The larger boards do repeat pairs, and only user_id tells such opponents apart.
    /// </summary>
    static readonly string[] Names = ["Pepper", "Juniper", "Waffles", "Marlow", "Tilly", "Otis", "Hazel"], Faces = ["Owl", "Bear", "Frog", "Raccoon", "Fox"];

    /// <summary>
    /// The entries are index assignments, so a repeated key would silently replace the earlier
    /// opener instead of throwing.
    /// </summary>
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["RaceEventMainWindow"] = static game => ShowRace(game, RaceState.Race, Window.RaceEventMainWindow, [5, 6, 4, 3, 1], [2, 5, 4, 1, 1]),
        ["RaceEventMainWindow-won"] = static game => ShowRace(game, RaceState.Race, Window.RaceEventMainWindow, [8, 7, 5, 8, 2], [6, 7, 5, 6, 2]),
        ["RaceEventStartWindow"] = static game => ShowRace(game, RaceState.Waiting, Window.RaceEventStartWindow, [0, 0, 0, 0, 0], [0, 0, 0, 0, 0]),
        ["RaceEventStartWindow-won"] = static game => ShowRace(game, RaceState.WaitingWon, Window.RaceEventStartWindow, [0, 0, 0, 0, 0], [0, 0, 0, 0, 0]),
        ["RaceEventCompletedWindow"] = static game => ShowRace(game, RaceState.TimesUp, Window.RaceEventCompletedWindow, [0, 0, 0, 0, 0], [0, 0, 0, 0, 0]),
        ["Tournament"] = static game => ShowTournament(game, Get<TournamentEventController>(game), Window.Tournament, place: 11, before: 19),
        ["Tournament-third"] = static game => ShowTournament(game, Get<TournamentEventController>(game), Window.Tournament, place: 2, before: 5),
        ["Tournament-won"] = static game => ShowTournament(game, Get<TournamentEventController>(game), Window.Tournament, place: 0, before: 0, isOver: true),
        ["TournamentPreview"] = static game => ShowTournament(game, Get<TournamentEventController>(game), Window.TournamentPreview, place: 49, before: 49),
        ["Tournament2"] = static game =>
        {
            // Set before the call below, because that call opens the window and does not touch
            // this field itself.
            Get<Tournament2EventController>(game).Data.consecutiveCompletedLevels = 3;
            ShowTournament(game, Get<Tournament2EventController>(game), Window.Tournament2, place: 1, before: 5);
        },
        ["Tournament2Preview"] = static game => ShowTournament(game, Get<Tournament2EventController>(game), Window.Tournament2Preview, place: 49, before: 49),
        ["FloralDashMainWindow"] = static game => ShowDash(game, SessionState.Start, Window.FloralDashMainWindow),
        ["FloralDashStartWindow"] = static game => ShowDash(game, SessionState.Waiting, Window.FloralDashStartWindow),
        ["FloralDashStartWindow-lost"] = static game => ShowDash(game, SessionState.Countdown, Window.FloralDashStartWindow),
        ["BattleRoyal"] = static game => ShowCrossing(game, SessionState.Start, stage: 4, before: 3),
        ["BattleRoyal-begun"] = static game => ShowCrossing(game, SessionState.Start, stage: 0, before: 0),
        ["BattleRoyal-fallen"] = static game => ShowCrossing(game, SessionState.Fail, stage: 2, before: 2),
        ["BattleRoyal-won"] = static game => ShowCrossing(game, SessionState.Start, stage: 7, before: 6),
        ["BattleRoyalAutoSelection"] = static game => ShowBattle(game, SessionState.Start, stage: 0, Window.BattleRoyalAutoSelection),
        ["BattleRoyalWin"] = static game => ShowBattle(game, SessionState.Start, stage: 7, Window.BattleRoyalWin),
        ["EventsPanel-tournament"] = static game => ShowTournament(game, Get<TournamentEventController>(game), Window.Empty, place: 11, before: 19),
        ["StartMatch3Level-race"] = static game =>
        {
            // Window.Empty makes ShowRace fill in the data without opening a window. The player's
            // last seen score is 3 and the current one 5, so there is a gain to present.
            ShowRace(game, RaceState.Race, Window.Empty, [5, 6, 4, 3, 1], [3, 6, 4, 2, 1]);
            game.GameController.StartPlayController.TryStartMatch3().Forget();
        },
        ["StartMatch3Level-race-won"] = static game =>
        {
            // The player has 8 on both boards. The one score that differs is that of the third
            // opponent, which goes from 2 to 3.
            ShowRace(game, RaceState.Reward, Window.Empty, [8, 6, 4, 3, 1], [8, 6, 4, 2, 1]);
            game.GameController.StartPlayController.TryStartMatch3().Forget();
        },
        ["StartMatch3Level-dash"] = static game => ShowDashWidget(game, SessionState.Start),
        ["StartMatch3Level-dash-waiting"] = static game => ShowDashWidget(game, SessionState.Waiting),
        ["EventsPanel-race"] = static game => ShowRace(game, RaceState.Race, Window.Empty, [5, 6, 4, 3, 1], [5, 6, 4, 3, 1]),
    };

    /// <param name="place">Place among fifty players, starting with 0.</param>
    /// <param name="before">The place that the player last saw.</param>
    static void ShowTournament<TData, TModel>(
        ISystemController game, CompetitionEventControllerBase<TData, TModel> tournament, Window window, int place, int before, bool isOver = false)
        where TData : TournamentEventDataBase<TModel> where TModel : TournamentEventModelBase
    {
        // Timestamps are in milliseconds. A finished tournament ended one millisecond before the
        // current server time, a running one has 40 hours left.
        tournament.Data.EndTimestamp = game.SystemModel.ServerTime + (isOver ? -1 : 40 * TimeUtility.MillisecondsInHour);
        // 49 opponents in descending order, from 1960 in steps of 40 down to 1960 - 48 * 40 = 40.
        // GetScore relies on this order.
        int[] others = [.. Enumerable.Range(0, 49).Select(static i => 1960 - i * 40)];
        // Place 49 is the last of fifty and stands for a player without a score, so the flag is
        // false just there.
        tournament.Data.receivedAnyScore = place < others.Length;
        tournament.Data.EventBoard = CreateBoard([GetScore(place), .. others]);
        // Differs from the current board only in the player's score, so the change between the two
        // is the player's move from one place to the other.
        tournament.LastShownPlayers = Standings.Create(CreateBoard([GetScore(before), .. others]), 0);
        // Started once both boards are in place, and not awaited.
        tournament.GetLeaderboard().Forget();
        if (window != Window.Empty) game.ViewManager.Show(window);

        // Seven points more than the opponent at that row put the player directly above that
        // opponent, as the steps are 40 wide. Place 11 gives 1520 + 7 = 1527, below the 1560 of
        // row 10, so exactly eleven opponents are ahead. Row 49 has no opponent and gives 0, which
        // is below all of them.
        int GetScore(int row) => row < others.Length ? others[row] + 7 : 0;
    }

    /// <param name="scores">The player's score, followed by those of the opponents.</param>
    /// <param name="before">The scores that the player last saw.</param>
    static void ShowRace(ISystemController game, RaceState state, Window window, int[] scores, int[] before)
    {
        var race = Get<RaceEventController>(game);
        race.Data.EndTimestamp = game.SystemModel.ServerTime + 40 * TimeUtility.MillisecondsInHour;
        (race.Data.raceState, race.Data.receivedAnyScore, race.Data.EventBoard, race.Data.iconPos) = (state, true, CreateBoard(scores), before[0]);
        // Both arrays must list the racers in the same order, since CreateBoard derives the
        // identity of an opponent from its position.
        race.Data.lastShownPlayers = Standings.Create(CreateBoard(before), 0);
        // The widget's list is sorted by the old scores, not the current ones. The sort is stable,
        // so racers with equal scores keep their board order: 2, 5, 4, 1, 1 becomes 5, 4, 2, 1, 1
        // and the player comes third.
        race.Data.guiWidgetPlayers = [.. race.Data.lastShownPlayers.OrderByDescending(static racer => racer.Score)];
        // Index has to follow the sorted order, so it is assigned only after the sort and starts
        // with 0.
        foreach (var (place, racer) in race.Data.guiWidgetPlayers.Index()) racer.Index = place;
        race.GetLeaderboard().Forget();
        if (window != Window.Empty) game.ViewManager.Show(window);
    }

    static void ShowDash(ISystemController game, SessionState state, Window window)
    {
        var dash = Get<DashEventController>(game);
        dash.Data.EndTimestamp = game.SystemModel.ServerTime + 40 * TimeUtility.MillisecondsInHour;
        // The session and the countdown get the same end, 40 minutes ahead, so one setup serves
        // the running, waiting and countdown states.
        dash.Data.SessionEndTime = dash.Data.CountdownEndTime = game.SystemModel.ServerTime + 40 * TimeUtility.MillisecondsInMinute;
        (dash.Data.State, dash.Data.EventBoard) = (state, CreateBoard([35, 50, 45, 30, 30, 20, 15, 10, 5, 5]));
        // The player had 15 here and has 35 on the current board. That is a climb from behind five
        // higher scores to behind two, 50 and 45.
        dash.LastShownPlayers = Standings.Create(CreateBoard([15, 50, 45, 30, 30, 20, 15, 10, 5, 5]), 0);
        if (window != Window.Empty) game.ViewManager.Show(window);
    }

    static void ShowDashWidget(ISystemController game, SessionState state)
    {
        // Get waits for the race to become active, so the event exists by the time it is dropped.
        // This comes before the dash is set up and the level starts.
        game.GameController.ServerEventsController.Drop(Get<RaceEventController>(game).GetEventId());
        ShowDash(game, state, Window.Empty);
        // ShowDash does not request the leaderboard, so it is requested here, and only for a
        // running session.
        if (state == SessionState.Start) Get<DashEventController>(game).GetLeaderboard().Forget();
        game.GameController.StartPlayController.TryStartMatch3().Forget();
    }

    /// <param name="before">The row that the player last saw.</param>
    static void ShowCrossing(ISystemController game, SessionState state, int stage, int before)
    {
        // Opens no window, as the scene is shown instead. It also sets PreviousStage, which the
        // assignment below replaces, so the order of the two matters.
        ShowBattle(game, state, stage, Window.Empty);
        var data = Get<BattleRoyalEventController>(game).Data;
        (data.PreviousStage, data.PreviousPlayersCount, data.ButtonShown) = (before, before == 0 ? 0 : 100 - 12 * before, stage > 0);
        // The scene is switched to only after the previous stage and player count are final. A
        // before of 3 gives 100 - 36 = 64 players, which equals the 63 opponents that ShowBattle
        // keeps at stage 3 plus the player. A before of 0 gives 0.
        game.ViewManager.SwitchScene(Scene.BattleRoyal);
        // Returns only when the scene is current and the loader no longer covers it.
        SampleGame.StepUntil(() => game.ViewManager.CurrentScene == Scene.BattleRoyal && !game.LoaderController.IsShowed);
    }

    static void ShowBattle(ISystemController game, SessionState state, int stage, Window window)
    {
        var battle = Get<BattleRoyalEventController>(game);
        battle.Data.SessionEndTime = game.SystemModel.ServerTime + 40 * TimeUtility.MillisecondsInMinute;
        (battle.Data.State, battle.Data.CurrentStage, battle.Data.PreviousStage) = (state, stage, state == SessionState.Fail ? stage : stage - 1);
        // Of every eight opponents, 8 - stage are one stage ahead and the others have 0. At stage
        // 4 that makes 51 of the 99 with a score of 5 and 48 with 0; at stage 0 all of them have
        // 1.
        battle.Data.EventBoard = CreateBoard([stage, .. Enumerable.Range(0, 99).Select(i => i % 8 < 8 - stage ? stage + 1 : 0)]);
        battle.GetLeaderboard().Forget();
        if (window != Window.Empty) game.ViewManager.Show(window);
    }

    /// <summary>Returns the event when it is active.</summary>
    static T Get<T>(ISystemController game) where T : class, IEventController
    {
        // A missing controller yields null, which is not equal to false, so the wait goes on both
        // while the event does not exist and while it is paused.
        SampleGame.StepUntil(() => game.GameController.Find<T>()?.OnPause() == false);
        return game.GameController.Find<T>()!;
    }

    /// <summary>
    /// The first score belongs to the player, who is marked by god and has no id or name here, so
    /// the array must not be empty. Opponents are numbered from 0 after the player is skipped, and
    /// the third of them gets has_bp.
    /// </summary>
    static EventPlayerModel[] CreateBoard(int[] scores) =>
    [
        new EventPlayerModel { god = true, score = scores[0] },
        .. scores.Skip(1).Select(static (score, i) => new EventPlayerModel
        {
            user_id = $"{i}", user_name = Names[i % Names.Length], avatar = $"profile_avatar_{Faces[i % Faces.Length]}", score = score, has_bp = i == 2,
        }),
    ];
}
