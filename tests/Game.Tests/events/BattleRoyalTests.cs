/*
 * Plays a battle royal of seven stages on the test server and checks how a player advances, falls,
 * is paid and starts again. The constructor installs one event model, joins the event and opens a
 * session, so tests begin with _battle already running. They then mix Win or EnterLevel with Pass,
 * which lets time go by, and with steps of the game's own frames. The board is fetched with
 * GetLeaderboard before survivors or fallen players are examined, and Settle closes a result so
 * that the countdown can begin.
 */
using events.battleroyal;
using level;
using level.kinds;
using match3.model;
using model.config;
using model.content;
using model.events.server;
using model.user;
using tests.level;
using tests.server;

namespace tests.events;

public sealed class BattleRoyalTests : ServerEventTests
{
    readonly BattleRoyalEventController _battle;

    public BattleRoyalTests()
    {
        RunningGame.System.SystemModel.ServerEventsModel.Events =
        [
            new BattleRoyalModel
            {
                // Seven wins complete the battle. All 100 rewards are 90, so the expected prize
                // does not depend on how many players survive. The two times of 1000 are short
                // enough to run out in the two seconds that later tests let pass.
                Id = "battle_royal", Type = ServerEventType.BattleRoyal, StartLevel = 13, EventPacks = new EventPacks(), StagesCount = 7, maxSessionsCount = 3,
                BubbleNotifications = new()
                {
                    Bubbles = [.. new[] { "2Stage", "Fail" }.Select(static id => new BubbleNotification { Id = id, BubbleModel = { LocaleId = id } })],
                }, CountdownTime = 1000, FailFinishTime = 1000, Rewards = [.. Enumerable.Repeat(90, 100)],
            },
        ];
        _battle = Join<BattleRoyalEventController>();
        Assert.True(Served.Wait(_battle.StartSession()));
    }

    static int Money => RunningGame.System.User.money.GetValue(MoneyData.Types.Hard);

    void EnterLevel()
    {
        // Continue in the game's own frames instead of those of the test runner.
        Served.Game.Step();
        Wait(RunningGame.System.ViewManager.Show(Scene.Match3));
    }

    /// <summary>
    /// The seven wins match StagesCount. Settle is called twice, yet the money may grow by 90 once,
    /// because a repeated call must find the result already settled.
    /// </summary>
    [Fact]
    public void Players_who_arrive_share_the_treasure_once()
    {
        for (int i = 0; i < 7; i++) Win();
        Wait(_battle.GetLeaderboard());
        Assert.True(_battle.HasWon);
        Assert.InRange(_battle.Survivors.Count, 2, 40);
        int money = Money;
        _battle.Settle();
        _battle.Settle();
        Assert.Equal((money + 90, true), (Money, _battle.IsCountdown));
    }

    /// <summary>
    /// Until the fall is settled, the way back from a level is the battle scene, even though
    /// HasFallen is already true. Settle then starts the countdown, turns the way back to the world
    /// and allows retries again.
    /// </summary>
    [Fact]
    public void Every_level_on_the_way_leads_back_to_the_lake_where_a_fall_is_settled()
    {
        var views = RunningGame.System.ViewManager;
        EnterLevel();
        Assert.Equal((Scene.BattleRoyal, false), (views.GetPrevScene(), LevelKind.Current.CanRetry));
        RunningGame.System.SystemModel.LivesModel.Lives[LifeDataType.Default] = new LifeModel { MaxLives = 5, LivesRechargeTime = 1_800_000 };
        Game.PreloseController.OnQuit("lose");
        Assert.Equal((true, Scene.BattleRoyal), (_battle.HasFallen, views.GetPrevScene()));
        _battle.Settle();
        Assert.Equal((true, Scene.World, true), (_battle.IsCountdown, views.GetPrevScene(), LevelKind.Current.CanRetry));
    }

    [Fact]
    public void The_record_remembers_an_open_level_until_it_is_won()
    {
        EnterLevel();
        Assert.True(_battle.Data.IsInLevel);
        Win();
        Assert.False(_battle.Data.IsInLevel);
    }

    /// <summary>
    /// The limit lies between the two cases, 59 and 61 minutes. The game restarts two hours after
    /// the win, at 179 or 181 minutes, so judging by the time of the restart would make both cases
    /// a fall.
    /// </summary>
    [Theory]
    [InlineData(59, true)]
    [InlineData(61, false)]
    public void A_last_jump_that_was_killed_is_judged_by_its_own_time(int minutes, bool isInTime)
    {
        var configuration = RunningGame.System.SystemModel;
        configuration.LivesModel.Lives[LifeDataType.Default] = new LifeModel { MaxLives = 5, LivesRechargeTime = 1_800_000 };
        for (int i = 0; i < 6; i++) Win();
        EnterLevel();
        Pass(TimeSpan.FromMinutes(minutes));
        WinController.Begin(new LevelData(), coins: 10);
        // Writing and reading the record gives a separate copy of the user as it was just after
        // the win began. It stands for what was saved when the game was killed, and later changes
        // to the running user do not reach it.
        var killed = RecordJson.Read<UserData>(RecordJson.Write(RunningGame.System.User));
        Pass(TimeSpan.FromHours(2));
        // The restarted game needs the event, the lives and the levels in its content, since the
        // constructor only put the event into the model of the first run.
        Served.Game.Content["configs", "server_events_bin"] = RecordCodec.Write(configuration.ServerEventsModel);
        Served.Game.Content["configs", "main_config_bin"] = RecordCodec.Write(
            new SystemModel { Match3Levels = new() { Quantity = 100 }, LivesModel = configuration.LivesModel });
        Served.Game.Content["", "Levels/37.json"] = Served.Game.Content["", "Levels/38.json"] = PlayedLevel.Compile(PlayedLevel.Easy);

        Wait(RunningGame.System.Restart(killed));
        Served.Game.Step(10);
        var battle = Game.Find<BattleRoyalEventController>()!;
        Assert.Equal((37, isInTime, !isInTime), (RunningGame.System.User.MaxCompletedMatch3Level, battle.HasWon, battle.HasFallen));
    }

    /// <summary>
    /// Before any stage has passed there is no one to show. After one win, three players with a
    /// score of 0 are chosen, and once they are in diedPlayers a second choice must not name them
    /// again.
    /// </summary>
    [Fact]
    public void Falls_are_shown_once_and_never_too_early()
    {
        Wait(_battle.GetLeaderboard());
        Assert.Empty(_battle.ChooseFallen(3));
        _battle.Data.PreviousPlayersCount = _battle.Survivors.Count;
        Win();
        Wait(_battle.GetLeaderboard());
        var fallen = _battle.ChooseFallen(3);
        _battle.Data.diedPlayers.AddRange(fallen);
        Assert.Equal(3, fallen.Count);
        Assert.All(fallen, static player => Assert.Equal((0, false), (player.Score, player.God)));
        Assert.Empty(_battle.ChooseFallen(3).IntersectBy(fallen.Select(static player => player.UserID), static player => player.UserID));
    }

    [Fact]
    public void Characters_talk_about_every_rock_and_every_fall()
    {
        Win();
        Win();
        Hear("2Stage");
        Pass(TimeSpan.FromMinutes(61));
        Served.Game.StepUntil(() => _battle.HasFallen);
        _battle.Settle();
        Pass(TimeSpan.FromSeconds(2));
        Served.Game.StepUntil(() => _battle.Data.State == SessionState.Waiting);
        Hear("Fail");
        Assert.False(Game.BubblesController.RemoveBubble("2Stage"));

        void Hear(string remark)
        {
            Wait(RunningGame.System.ViewManager.Show(Scene.World, needToRestartScene: true));
            // The condition also acts: each step tries to remove the remark, which succeeds while
            // it is waiting. The second check covers a remark that is already on show.
            Served.Game.StepUntil(() => Game.BubblesController.RemoveBubble(remark) || Game.BubblesController.CheckBubbleShown(remark));
        }
    }

    /// <summary>
    /// A fall pays nothing, so the money stays as it was after the win. The new session begins at
    /// stage 0, although the previous one had reached stage 1.
    /// </summary>
    [Fact]
    public void Players_who_take_too_long_fall_and_can_start_again()
    {
        Win();
        int money = Money;
        Pass(TimeSpan.FromMinutes(61));
        Served.Game.StepUntil(() => _battle.HasFallen);
        _battle.Settle();
        // Looking at the remaining rest must not prevent the next invitation.
        _battle.SetInvited();
        Pass(TimeSpan.FromSeconds(2));
        Served.Game.StepUntil(() => _battle.Data.State == SessionState.Waiting);
        Assert.False(_battle.Data.alreadyShownFirstWindow);
        Assert.True(Served.Wait(_battle.StartSession()));
        Assert.Equal((money, 0), (Money, _battle.Data.CurrentStage));
    }

    /// <summary>
    /// The request goes to the server directly, past _battle, as if another device had begun the
    /// session. The board here must still hold 100 players.
    /// </summary>
    [Fact]
    public void A_battle_that_begins_on_another_computer_does_not_take_the_opponents_of_this_one()
    {
        Assert.NotNull(Served.Wait(ServedGame.Requests.EventsRequestController.StartEvent(_battle.Data.ServerName)));
        Wait(_battle.GetLeaderboard());
        Assert.Equal(100, _battle.Players.Count);
    }

    /// <summary>
    /// Settle is deliberately not called, so the fall is still open when four days pass. The last
    /// wait ends when the controller is gone.
    /// </summary>
    [Fact]
    public void A_fall_that_the_player_has_not_seen_does_not_outlast_the_event()
    {
        Pass(TimeSpan.FromMinutes(61));
        Served.Game.StepUntil(() => _battle.HasFallen);
        Pass(TimeSpan.FromDays(4));
        Served.Game.StepUntil(static () => Game.Find<BattleRoyalEventController>() == null);
    }
}
