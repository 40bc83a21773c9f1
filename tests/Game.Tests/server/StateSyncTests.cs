/*
 * Runs a game against servers of its own and checks which progress survives when the same player
 * also has a state from another computer. The usual path is to link an account, write a second
 * state straight into the servers' database, make the game save or start again, and step frames
 * until a log line, a file or the number of stars shows the outcome. The game only moves on while
 * a test steps it, so waiting for a task goes through the stepping helpers rather than blocking on
 * it. The tests work on static state, RunningGame.System and ServerAddresses.Current, which
 * starting, connecting and disconnecting change. Stars serve as the fingerprint of a state: the
 * other computer normally has nine more than this one.
 */
using System.Security.Cryptography;
using System.Text;
using account;
using analytics;
using backend;
using engine.tasks;
using events.ruler;
using model.config;
using model.events;
using model.events.local;
using model.user;
using Newtonsoft.Json.Linq;
using server;
using support;
using tests.clans;
using tests.events;

namespace tests.server;

/// <summary>The state on the game server, for players who continue on another computer.</summary>
public sealed class StateSyncTests
{
    /// <summary>
    /// The servers' database keys the states of this account as "account " followed by this text,
    /// so a test that writes there directly has to build the same key.
    /// </summary>
    const string Account = "clover@example.org";

    /// <summary>
    /// Looks up the current system on every access, because a restart can put another user object
    /// in place. A reference kept from before would still show the old progress.
    /// </summary>
    static UserData User => RunningGame.System.User;

    /// <summary>
    /// The two states differ in their stars, 0 here and 9 elsewhere, which shows for memory, the
    /// state file and the replaced copy which of them each one holds.
    /// </summary>
    [Fact]
    public void The_game_continues_with_progress_from_another_computer()
    {
        using var served = new ServedGame();
        LinkAccount(served);
        ContinueFromElsewhere(served);
        Assert.Equal("this-computer", User.userProfile.deviceId);
        // The file is written later than memory changes, so the test steps on until the nine stars
        // have reached the disk.
        served.Game.StepUntil(() => File.ReadAllText(served.StateFile).Contains("\"value\":9"));
        Assert.Equal(0, RecordJson.Read<UserData>(File.ReadAllText(served.StateFile + ".replaced")).stars.GetValue());

        // Now the server has this computer's state again.
        Assert.Equal(SaveStateEnum.Done, served.Upload());
    }

    /// <summary>
    /// Stars by step: 4 won here offline against 9 elsewhere. Choosing the server's state gives 9
    /// and keeps the 4. Then a server state of 9 - 6 = 3 is turned down, and the 3 are kept
    /// instead.
    /// </summary>
    [Fact]
    public void Progress_made_offline_stays_until_the_player_has_chosen_and_the_other_state_is_kept()
    {
        using var served = new ServedGame();
        LinkAccount(served);
        // The other computer's state can still be stored after this, because it goes directly into
        // the database and not through the servers' address.
        ServedGame.Disconnect();
        PlayElsewhere(served);
        User.stars.Add(4, RewardSource.NONE);
        // The restart reads the state file, so the four stars must be on the disk before it.
        // Starting again also reconnects the game, and that is how it meets the other state.
        served.Game.StepUntil(() => File.ReadAllText(served.StateFile).Contains("\"value\":4"));
        served.StartAgain();
        // The window that asks the player does not exist in this game, so the log line about the
        // missing window is the sign that the question was raised.
        served.Game.StepUntil(() => served.Game.HasLogged("There is no window FBConflict"));
        Assert.Equal(4, User.stars.GetValue());

        served.Game.Step(60 * 6);
        // Writing and reading back gives an independent copy, so the five extra stars do not reach
        // the running game's own user.
        var other = RecordJson.Read<UserData>(RecordJson.Write(User));
        other.stars.Add(5, RewardSource.NONE);
        served.Wait(StateConflictGUIController.SelectServerState(other, ServiceType.None));
        Assert.Equal((9, 4), (User.stars.GetValue(), ReadUnchosen()));
        other = RecordJson.Read<UserData>(RecordJson.Write(User));
        other.stars.Add(-6, RewardSource.NONE);
        // Gives the rejected state a foreign id, so that the check in ReadUnchosen shows that the
        // kept file carries this computer's id nevertheless.
        other.userProfile.deviceId = "another-computer";
        Assert.True(served.Wait(StateConflictGUIController.SelectDeviceState(other)));
        Assert.Equal(3, ReadUnchosen());

        // Reads the state that the player did not choose. It also checks the id each time, since a
        // kept state that is used again here must belong to this computer.
        int ReadUnchosen()
        {
            var unchosen = RecordJson.Read<UserData>(File.ReadAllText(served.StateFile + ".unchosen"));
            Assert.Equal("this-computer", unchosen.userProfile.deviceId);
            return unchosen.stars.GetValue();
        }
    }

    /// <summary>
    /// The player is shown a state with 4 stars, but the other computer reaches 4 + 9 = 13 before
    /// the answer. Choosing the server's state must fetch the newest one, not the one that was
    /// shown.
    /// </summary>
    [Fact]
    public void The_other_computer_keeps_what_it_wins_while_the_question_waits()
    {
        using var served = new ServedGame();
        LinkAccount(served);
        User.stars.Add(4, RewardSource.NONE);
        // Copied before the other computer plays on, so that this is the outdated state that the
        // question was about.
        var asked = RecordJson.Read<UserData>(RecordJson.Write(User));
        PlayElsewhere(served);
        served.Game.Step(60 * 6);
        served.Wait(StateConflictGUIController.SelectServerState(asked, ServiceType.None));
        Assert.Equal(13, User.stars.GetValue());
    }

    /// <summary>
    /// The other computer stores 9 stars first, which starts the restart here, and 9 + 11 = 20
    /// while that restart is under way. The second state must be taken over without a conflict,
    /// although the game was restarting for the first.
    /// </summary>
    [Fact]
    public void The_other_computer_keeps_what_it_wins_while_this_one_restarts_with_its_progress()
    {
        using var served = new ServedGame();
        LinkAccount(served);
        served.Game.Step(60 * 6);
        PlayElsewhere(served, static other => Send(other, more: 0));
        // The save is only the trigger, and the test watches the log instead of its task.
        Save().Forget();
        served.Game.StepUntil(() => served.Game.HasLogged("system restart"));
        // This copies the running game's user again, which must still have no stars at this point:
        // 0 + 9 + 11 gives the 20 expected below, while a user with 9 would give 29.
        PlayElsewhere(served, static other => Send(other, more: 11));
        // The line is logged once per start, so the second one means that the restarted game has
        // reached its first scene.
        served.Game.StepUntil(() => served.Game.LogLines.Count(static line => line.Contains("the first scene")) == 2);
        Assert.Equal(20, User.stars.GetValue());
        Assert.False(served.Game.HasLogged("server Conflict"));

        // Moves the save time on by the same number as the stars, so that the second state is also
        // later than the first, not only richer.
        static string Send(UserData other, int more)
        {
            other.stars.Add(more, RewardSource.NONE);
            (other.userProfile.deviceId, other.saveTime) = ("another-computer", other.saveTime + more);
            return RecordJson.Write(other);
        }
    }

    /// <summary>
    /// Two requests made together must lead to a single restart, even though both are forced. A
    /// request made 300 frames later may restart the game again, so the count then is two.
    /// </summary>
    [Fact]
    public void Two_computers_that_play_at_once_do_not_keep_restarting_each_other()
    {
        using var served = new ServedGame();
        var conflicts = RunningGame.System.StateConflictController;
        string[] states = [RecordJson.Write(User)];
        served.Game.Step(60 * 6);
        // Both tasks must complete, including the one whose request does not cause a restart.
        // Otherwise this wait would not end.
        served.Wait(Task.WhenAll(conflicts.NeedRestart(states, force: true), conflicts.NeedRestart(states, force: true)));
        Assert.Single(served.Game.LogLines, static line => line.Contains("system restart"));
        served.Game.Step(60 * 5);
        served.Wait(conflicts.NeedRestart(states, force: true));
        Assert.Equal(2, served.Game.LogLines.Count(static line => line.Contains("system restart")));
    }

    /// <summary>
    /// The stored text is valid JSON but holds nothing except the account. Taking it over would
    /// empty the player's game, so the name must remain and no restart may follow.
    /// </summary>
    [Fact]
    public void An_incomplete_state_does_not_replace_the_players_progress()
    {
        using var served = new ServedGame();
        LinkAccount(served);
        PlayElsewhere(served, static _ => $$"""{"ServiceId":"{{Account}}"}""");
        served.Game.Step(60 * 6);
        Save().Forget();
        served.Game.StepUntil(() => served.Game.HasLogged("is refused"));
        // Gives a wrong restart time to show up in the log before the test checks that there was
        // none.
        served.Game.Step(60);
        Assert.Equal((ServedGame.PlayerName, false), (User.userProfile.userName, served.Game.HasLogged("system restart")));
        // The refusal is logged, but the player's account must not appear in the log.
        Assert.False(served.Game.HasLogged(Account));
    }

    /// <summary>Otherwise, the player would have to choose between the two games because of something that they have not asked for.</summary>
    [Fact]
    public void The_rewards_of_an_old_event_wait_for_the_progress_from_another_computer()
    {
        using var served = new ServedGame();
        var ruler = LocalEvent.Add<RulerEventController>(served.Game, new RulerEventModel
        {
            Type = LocalEventType.Ruler, StepsProto = { [1] = new RewardEventModel { rewardModel = LocalEvent.Coins(10) } },
        });
        LocalEvent.Win();
        served.Game.Step(60 * 6);
        // Linking comes after the win, so the state on the servers and the copy made for the other
        // computer both contain the win. Only the nine stars then differ.
        LinkAccount(served);
        PlayElsewhere(served);
        LocalEvent.ReturnForNextRun(served.Game, ruler, ruler.Data);
        WaitForRestart(served);
        // A restart alone is not enough: the old event's reward must not have counted as progress
        // made here, which would have raised the question.
        Assert.False(served.Game.HasLogged("FBConflict"));
    }

    /// <param name="isWon">Whether the player has made progress here too, and must choose.</param>
    /// <param name="isConnected">Whether the servers are notified of the win.</param>
    [Theory]
    [InlineData(true, true)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void Nothing_takes_the_player_out_of_a_level(bool isWon, bool isConnected)
    {
        // With no level won, the game starts inside a level, as the check of the scene below
        // confirms. The test depends on that.
        using var served = new ServedGame(level: 0);
        LinkAccount(served);
        PlayElsewhere(served);
        served.Game.Step(60 * 6);
        Save().Forget();
        // The game has learned of the other progress and logged its intention to restart. The next
        // 60 frames show that it holds back while the level is open.
        served.Game.StepUntil(() => served.Game.HasLogged("stateConflict restart"));
        served.Game.Step(60);
        Assert.Equal((Scene.Match3, 0), (RunningGame.System.ViewManager.CurrentScene, User.stars.GetValue()));
        if (!isConnected) ServedGame.Disconnect();
        if (isWon) User.stars.Add(1, RewardSource.NONE);
        // Leaving the level is the moment at which the postponed decision may be carried out.
        RunningGame.System.ViewManager.SwitchScene(Scene.World);
        // With a win and a connection, both sides have progress and the player is asked. Without a
        // win, the game simply restarts with 9 stars. With a win but no connection, neither may
        // happen, and the one star stays.
        if (isConnected && isWon) served.Game.StepUntil(() => served.Game.HasLogged("There is no window FBConflict"));
        else if (isConnected) WaitForRestart(served);
        else
        {
            served.Game.StepUntil(static () => RunningGame.System is { ViewManager.CurrentScene: Scene.World, LoaderController.IsShowed: false });
            Assert.Equal(SaveStateEnum.Error, served.Upload());
            // Asks for a decision directly after the failed upload. The star won here must survive
            // this too.
            RunningGame.System.StateConflictController.Settle();
            served.Game.Step(60);
        }
        Assert.Equal(isWon ? 1 : 9, User.stars.GetValue());
    }

    /// <summary>
    /// Asking whether the next attempt may begin returns false and also brings about the restart,
    /// so no save is needed to trigger it here.
    /// </summary>
    [Fact]
    public void Trying_a_lost_level_again_continues_with_the_progress_from_another_computer()
    {
        using var served = new ServedGame(level: 0);
        LinkAccount(served);
        PlayElsewhere(served);
        served.Game.Step(60 * 6);
        Assert.False(served.Wait(RunningGame.System.StateConflictController.CanContinue(RecordJson.Write(User))));
        WaitForRestart(served);
    }

    /// <summary>
    /// With 4 stars here and 9 elsewhere, neither state contains the other. The upload must be
    /// refused and the local stars kept until the player decides.
    /// </summary>
    [Fact]
    public void Players_with_progress_on_two_computers_lose_nothing_and_are_asked()
    {
        using var served = new ServedGame();
        LinkAccount(served);
        PlayElsewhere(served);
        User.stars.Add(4, RewardSource.NONE);
        served.Game.StepUntil(() => served.Game.HasLogged("There is no window FBConflict"));
        Assert.Equal(SaveStateEnum.Conflict, served.Upload());
        Assert.Equal(4, User.stars.GetValue());
        Assert.False(served.Wait(RunningGame.System.StateConflictController.CanContinue(RecordJson.Write(User))));

        ServedGame.Disconnect();
        // Makes the game notice that it is offline. Only then does the same open conflict stop
        // blocking the player from going on.
        Assert.False(served.Wait(RunningGame.System.ServerController.CheckInternetAsync()));
        Assert.True(served.Wait(RunningGame.System.StateConflictController.CanContinue(RecordJson.Write(User))));
    }

    /// <summary>
    /// The file is copied while the game is still running, without quitting it or asking it to
    /// save, so the copy holds just what a killed game would leave behind.
    /// </summary>
    [Fact]
    public void A_killed_game_has_saved_its_progress()
    {
        using var served = new ServedGame();
        User.stars.Add(7, RewardSource.NONE);
        served.Game.StepUntil(() => File.ReadAllText(served.StateFile).Contains("\"value\":7"));
        // Only the state file goes into the new folder, without the files that the game keeps
        // beside it. It must be readable by itself.
        string copy = Directory.CreateTempSubdirectory("quillmere").FullName;
        File.Copy(served.StateFile, Path.Combine(copy, "qm_state.json"));
        Assert.Equal(7, new StateFile(copy).Read("{}").User!.stars.GetValue());
        Directory.Delete(copy, recursive: true);
    }

    /// <summary>Nothing that the player has bought or won may be lost, but looking around on one computer must not lead to a question on the other.</summary>
    [Fact]
    public void Only_what_the_player_gained_elsewhere_counts_as_progress()
    {
        (string Name, Action<UserData> Change)[] changes =
        [
            ("stamps", static user => user.battlePassData.notUsedItemCount = 30),
            ("keys", static user => user.HubEvents.keysData.Add(5, RewardSource.NONE)),
            ("unlimited lives", static user => user.additionalLives.GetLifeData(LifeDataType.Default).EndlessTimer = 60),
            ("moves", static user => user.restoredMovesCount = 5),
            ("shovels", static user => user.newEvents.Active.OfType<TreasureEraEventData>().Single().CollectedPickaxesCount = 5),
            ("a name", static user => user.userProfile.userName = "Daisy"),
            ("a new day", static user => (user.saveTime, user.dailyQuests_v2, user.dailyLevels.lastDay) = (9, new DailyQuestsData { id = "next" }, 9)),
            ("a life that came back", static user => user.additionalLives.GetLifeData(LifeDataType.Default).Value++),
            ("a new event", static user => user.newEvents.Active.Add(new FunnyDucksEventData { id = "ducks", eventType = LocalEventType.FunnyDucks })),
            ("the next run", static user => user.newEvents.Active.OfType<TreasureEraEventData>().Single().startTimestamp = 9),
            ("the end of a season", static user => user.battlePassData.boughtUntil = 9),
            ("a new season", static user => (user.battlePassData.id, user.battlePassData.isInited) = ("next", true)),
            ("a pool of lives", static user => user.additionalLives.GetLifeData(LifeDataType.Event)),
            ("a level left open elsewhere", static user =>
            {
                // Here the streak is 3 and 4 levels are complete, with both levels marked as open.
                // The lower numbers 0 and 2 elsewhere must not count as a gain.
                user.newEvents.Active.OfType<StartBoostersEventData>().Single().completedLevelsWithoutLoose = 0;
                user.newEvents.Active.OfType<SkillEventData>().Single().completedLevelCount = 2;
            }),
            ("a start without the records of an event", static user =>
            {
                var village = user.newEvents.Active.OfType<TreasureEraEventData>().Single();
                (village.findAttemptsCount, village.findProtoStatus) = (1, false);
            }),
            ("a dialogue", static user => user.worldState.GetCurrentTerritory().UntoldQuest = "quest"),
            ("a field drawn by itself", static user => user.newEvents.Active.OfType<TreasureEraEventData>().Single().CurrentLevelState = [[new()]]),
            ("a look at an event", static user => user.newEvents.Active.OfType<ChallengeLevelsEventData>().Single().alreadyShownFirstWindow = true),
            ("an invitation that opened by itself", static user => user.newEvents.Active.OfType<TreasureEraEventData>().Single().PreviewShown = true),
            ("a lesson", static user => user.completedTutorials.Add("lesson")),
            ("a look at the cards", static user => (user.collectiblesData.UnseenCollectibleCount, user.collectiblesData.NewCollectibles) = (2, ["card"])),
        ];
        using var served = new ServedGame();
        // The changes look up their events with Single, which throws if there is none or more than
        // one of the type. Each of these types therefore has to be present exactly once.
        User.newEvents.Active.AddRange(
        [
            new TreasureEraEventData { id = "village", eventType = LocalEventType.TreasureEra },
            new StartBoostersEventData { id = "streak", eventType = LocalEventType.StartBoosters, completedLevelsWithoutLoose = 3, levelIsOpened = true },
            new SkillEventData { id = "tower", eventType = LocalEventType.SkillEvent, completedLevelCount = 4, isLevelOpened = true },
            new ChallengeLevelsEventData { id = "games", eventType = LocalEventType.ChallengeLevels },
        ]);
        // Taken after the events have been added, since this text is both the state that is sent
        // and the basis of every changed copy.
        string before = RecordJson.Write(User);
        // Only the first six changes may cause a conflict. Comparing the joined names shows at
        // once which change was judged wrongly, and a new change that counts must be added to this
        // text in the same order.
        Assert.Equal("stamps, keys, unlimited lives, moves, shovels, a name", string.Join(", ", changes.Where(Counts).Select(static change => change.Name)));

        // Stores the changed state as that of another computer and signs in with the unchanged
        // one. The change is a gain if the servers answer with a conflict.
        bool Counts((string Name, Action<UserData> Change) changed)
        {
            var other = RecordJson.Read<UserData>(before);
            changed.Change(other);
            // Every change gets an account named after it, so the states stored for earlier
            // changes cannot influence the answer.
            served.Put($"account {changed.Name}", "another-computer", RecordJson.Write(other));
            var answer = served.Wait(ServedGame.Requests.SyncRequestController.Auth(before, force: false, changed.Name));
            return answer.WasConflict;
        }
    }

    /// <summary>
    /// The start itself must take over the goods, so the check follows directly after it, without
    /// further steps. The state from before it must be kept in the file with the ending
    /// ".replaced".
    /// </summary>
    [Fact]
    public void A_start_continues_with_goods_bought_elsewhere_and_keeps_the_replaced_state()
    {
        using var served = new ServedGame();
        LinkAccount(served);
        // Any upload of the start that was still on its way would be newer than what the other computer stores.
        served.Game.Step(60 * 6);
        served.SendEverything();
        PlayElsewhere(served, static other =>
        {
            other.battlePassData.notUsedItemCount = 30;
            return RecordJson.Write(other);
        });
        served.StartAgain();
        // Passes the game's log as the message, so that a failure shows what the start did.
        Assert.True(User.battlePassData.notUsedItemCount == 30, served.Game.LogText);
        Assert.Equal(0, RecordJson.Read<UserData>(File.ReadAllText(served.StateFile + ".replaced")).stars.GetValue());

        // The player has caught up, and can go on here without being asked.
        User.stars.Add(1, RewardSource.NONE);
        Assert.Equal(SaveStateEnum.Done, served.Upload());
    }

    /// <param name="isRunning">Whether the game learns of the progress while it runs, and restarts.</param>
    /// <param name="isKilled">Whether the game has no chance to save before it ends.</param>
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, true)]
    [InlineData(true, false)]
    public void A_game_that_ends_while_it_takes_over_progress_does_not_bring_the_old_back(bool isRunning, bool isKilled)
    {
        using var served = new ServedGame();
        LinkAccount(served);
        served.Game.Step(60 * 6);
        served.SendEverything();
        PlayElsewhere(served);
        // Without the time, the start stops half way.
        served.Gate.Reset();
        // A running game finds the progress by saving and then restarts, while the other case
        // begins a new start. That runs only its first frame, because a full start needs the time
        // that the gate holds back.
        if (isRunning) Save().Forget();
        else served.BeginAgain();
        // Waits for the critical moment: the servers already list nine stars under this computer's
        // id, but the game has not finished taking them over.
        served.Game.StepUntil(() => served.ReadServers().Any(static row => row.Contains("|this-computer|") && row.Contains("\"stars\":{\"received\":9")));
        // Quitting lets the game save in this half-finished condition. Otherwise it is just
        // disposed when the next start begins, which stands for being killed.
        if (!isKilled) served.Game.Quit();
        // The gate must be open before the next start, which needs the servers' time to get to its
        // end.
        served.Gate.Set();
        served.StartAgain();
        Assert.True(User.stars.GetValue() == 9, served.Game.LogText);
    }

    [Fact]
    public void A_start_that_fails_because_of_an_update_does_not_bring_the_old_progress_back()
    {
        using var served = new ServedGame(level: 0);
        LinkAccount(served);
        PlayElsewhere(served);
        string update = Path.Combine(served.Game.Engine.Application.DataFolder, "updates", "1000000");
        Directory.CreateDirectory(update);
        // A lone opening brace is not valid JSON, so the update cannot be read during the very
        // start that takes over the nine stars.
        File.WriteAllText(Path.Combine(update, "1.json"), "{");
        served.StartAgain();
        Assert.Contains("is put aside", served.Game.LogText);
        Assert.Equal(9, User.stars.GetValue());
    }

    /// <summary>
    /// Both this computer's file and its entry on the servers are turned into an older state. The
    /// differences that the update itself makes must not be mistaken for progress won here, which
    /// would prevent the nine stars from being taken over.
    /// </summary>
    [Fact]
    public void After_an_update_the_game_still_continues_with_progress_from_another_computer()
    {
        using var served = new ServedGame();
        LinkAccount(served);
        // The update replaces the quests and adds members to the state.
        var old = RecordJson.Parse(RecordJson.Write(User));
        old["version"] = 1;
        old["quests"]!["completedQuests"] = new JArray("quest");
        old.Remove("restoredMovesCount");
        // Put gives each stored state the next higher revision. Storing the old state before the
        // other computer's therefore leaves the latter as the newest.
        served.Put($"account {Account}", "this-computer", old.ToString());
        PlayElsewhere(served);
        // The game must have ended before the file is rewritten, or it could save over the old
        // state.
        served.Game.Quit();
        File.Delete(served.StateFile + ".sums");
        File.WriteAllText(served.StateFile, old.ToString());
        served.StartAgain();
        Assert.True(User.stars.GetValue() == 9, served.Game.LogText);
    }

    /// <summary>
    /// The stored state names another computer. The search must return its nine stars, but with the
    /// id of the computer that asks, or both would go on under one id.
    /// </summary>
    [Fact]
    public void Two_computers_never_have_the_same_id()
    {
        using var served = new ServedGame();
        LinkAccount(served);
        PlayElsewhere(served, static other =>
        {
            other.userProfile.deviceId = "another-computer";
            return RecordJson.Write(other);
        });
        var found = served.Wait(ServedGame.Requests.SyncRequestController.FindLostState([RecordJson.Write(User)]))!;
        Assert.Equal((9, "this-computer"), (found.stars.GetValue(), found.userProfile.deviceId));
    }

    /// <summary>
    /// The state remembers the computer it belongs to. As long as that matches, the id stays, and
    /// calling the method repeatedly changes nothing. A different computer leads to a new id.
    /// </summary>
    [Fact]
    public void A_game_that_was_copied_to_another_computer_gets_an_id_of_its_own()
    {
        using var served = new ServedGame();
        string? own = User.userProfile.deviceId;
        Assert.Equal("this-computer", own);
        RunningGame.System.StateConflictController.RecogniseComputer(User);
        Assert.Equal(own, User.userProfile.deviceId);
        // Stands for a copied folder: the remembered computer is no longer the one on which the
        // game runs.
        User.userProfile.computer = "another";
        RunningGame.System.StateConflictController.RecogniseComputer(User);
        Assert.NotEqual(own, User.userProfile.deviceId);
    }

    /// <summary>
    /// There is no code while the servers are used by one computer alone. Once they are marked as
    /// shared, the account has a code that can be looked up on them.
    /// </summary>
    [Fact]
    public void A_code_leads_to_the_account_if_other_computers_use_the_same_servers()
    {
        using var served = new ServedGame();
        var accounts = User.userProfile.ServicesData;
        accounts.AddServiceData(ServiceType.Facebook, Account);
        Assert.Equal(SaveStateEnum.Done, served.Upload());
        Assert.Null(NetworkAccount.GetCode(accounts));
        ServerAddresses.Current = ServerAddresses.Current! with { AreShared = true };
        string code = NetworkAccount.GetCode(accounts)!;
        // The wrong code differs in its last digit only, which becomes 1 if it was 0 and otherwise
        // 0. A code that ends in 7 is thus tried with 0, and it can never equal the real one.
        Assert.Equal((Account, ""), (Find(code), Find(code[..^1] + (code.EndsWith('0') ? '1' : '0'))));
        ServedGame.Disconnect();
        // Null means that the servers could not be asked, so callers can tell this from a code
        // that does not exist.
        Assert.Null(Find(code));

        string? Find(string digits) => served.Wait(ServedGame.Requests.SyncRequestController.FindAccount(digits));
    }

    /// <summary>
    /// The other computer stores an exact copy, so it has gained nothing. The star won here
    /// afterwards can be uploaded without a conflict, even though another device wrote last.
    /// </summary>
    [Fact]
    public void A_look_at_the_game_on_another_computer_does_not_lead_to_a_question()
    {
        using var served = new ServedGame();
        LinkAccount(served);
        served.Put($"account {Account}", "another-computer", RecordJson.Write(User));
        User.stars.Add(1, RewardSource.NONE);
        Assert.Equal(SaveStateEnum.Done, served.Upload());
    }

    [Fact]
    public void Testers_keep_states_by_name()
    {
        using var served = new ServedGame();
        var store = new QARequestController(ServedGame.Requests);
        // A name with spaces and an ampersand must come back unchanged, which would fail if it
        // were put into a request without escaping.
        Assert.True(served.Wait(store.SendState("rich & happy")));
        var kept = Assert.Single(served.Wait(store.GetStates())!.states);
        Assert.Equal("rich & happy", kept.name);
        Assert.Equal("player", RecordJson.Read<UserData>(served.Wait(store.GetState(kept.id))!).statisticData.userId);
        Assert.False(served.Wait(store.RemoveState("")));
        Assert.True(served.Wait(store.RemoveState(kept.id)));
        Assert.Empty(served.Wait(store.GetStates())!.states);
    }

    /// <summary>
    /// Here the servers hold 4 - 3 = 1 star against 4 in the game. Even without an account, the
    /// lower state must not replace the higher one unasked.
    /// </summary>
    [Fact]
    public void Players_without_an_account_are_asked_before_the_server_replaces_their_progress()
    {
        using var served = new ServedGame();
        User.stars.Add(4, RewardSource.NONE);
        var older = RecordJson.Read<UserData>(RecordJson.Write(User));
        older.stars.Add(-3, RewardSource.NONE);
        // Without an account, states are keyed by "device " and the computer's id. The different
        // device name makes this one look as if it had been written elsewhere.
        served.Put("device this-computer", "elsewhere", RecordJson.Write(older));
        served.Game.Step(60 * 6);
        Save().Forget();
        served.Game.StepUntil(() => served.Game.HasLogged("There is no window FBConflict"));
        served.Game.Step(60);
        Assert.Equal((4, 1), (User.stars.GetValue(), new StateConflictGUIController([RecordJson.Write(older)]).GetServerState()?.stars.GetValue()));

        // After the player has chosen the other state, the server accepts further progress.
        var taking = StateConflictGUIController.SelectServerState(older, ServiceType.None);
        served.Game.StepUntil(() => taking.IsCompleted);
        User.stars.Add(1, RewardSource.NONE);
        Assert.Equal(SaveStateEnum.Done, served.Upload());
    }

    /// <summary>
    /// Does without ServedGame, because one set of servers has to outlive three separate games that
    /// share a folder.
    /// </summary>
    [Fact]
    public async Task Damaged_files_are_replaced_by_the_state_on_the_servers()
    {
        string folder = Directory.CreateTempSubdirectory("quillmere").FullName;
        await using (var servers = new BackendServer(Path.Combine(folder, "servers")))
        {
            // Run 0 wins 8 stars, and its files are then damaged by turning a brace into a
            // bracket. Run 1 must get the 8 back from the servers, and its files are emptied. Run
            // 2 must recover them once more.
            for (int run = 0; run < 3; run++)
            {
                using var game = new RunningGame(folder);
                ServerAddresses.Current = ServerAddresses.At(servers.Address);
                game.Start();
                if (run > 0) Assert.Equal(8, User.stars.GetValue());
                else User.stars.Add(8, RewardSource.NONE);
                // The second save keeps the first one as a backup.
                for (int i = 0; i < 2; i++)
                {
                    var saving = RunningGame.System.GameController.UserController.SaveUserData(sendServer: true, addDelay: true);
                    game.StepUntil(() => saving.IsCompleted);
                }
                // The servers are the only source left after the damage, so the state has to
                // arrive there before the game quits.
                var sending = RunningGame.System.StateConflictController.SendState(RecordJson.Write(User), force: false, start: false, waiting: false);
                game.StepUntil(() => sending.IsCompleted);
                // Quitting comes first, so that the game does not write intact files over the
                // damaged ones.
                game.Quit();
                // After further damage, none of the regularly written files can be read.
                foreach (string file in Directory.GetFiles(folder, "qm_state.json*").Append(Path.Combine(folder, "preferences.json")))
                    File.WriteAllText(file, run == 0 ? File.ReadAllText(file).Replace("\"stars\":{", "\"stars\":[") : "");
            }
        }
        // The servers keep their files in this folder, so it is deleted only after the block above
        // has disposed them.
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// The account's id is a hash of the user's and the computer's name. A restart must replace it
    /// with another id, and the state stored under the old one must disappear.
    /// </summary>
    [Fact]
    public void A_guessable_account_gets_another_id_and_is_deleted_under_the_old_one()
    {
        using var served = new ServedGame();
        string guess = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes($"{Environment.UserName}@{Environment.MachineName}")));
        LinkAccount(served, guess);
        // Confirms that the state can be found under the old id at first. Without this, finding
        // nothing later would prove little.
        Assert.NotNull(Ask());
        var restart = RunningGame.System.Restart(User);
        served.Game.StepUntil(() => User.userProfile.ServicesData.GetLastServiceData()!.ServiceId != guess);
        // File modes of this kind are not supported on Windows, where reading them throws.
        // Elsewhere, only the owner may read and write the key.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite,
                File.GetUnixFileMode(Path.Combine(served.Game.Engine.Application.KeyFolder, "account.key")));
        served.Game.StepUntil(() => Ask() == null);
        // The new id appears before the restart has ended, so the test waits for the rest before
        // the game and its folder are removed.
        served.Wait(restart);

        // Sends only a device id and the account, which is enough for the servers to look for a
        // state. Null means that nothing is stored under the id.
        UserData? Ask() => served.Wait(ServedGame.Requests.SyncRequestController.FindLostState([$$"""{"deviceId":"attacker","ServiceId":"{{guess}}"}"""]));
    }

    /// <summary>
    /// First spreads traces of the player over many tables, then deletes the player and searches
    /// everything that the servers store.
    /// </summary>
    [Fact]
    public void A_deleted_player_is_deleted_on_the_servers_too()
    {
        using var served = new ServedGame();
        LinkAccount(served);
        ContinueFromElsewhere(served);
        var requests = ServedGame.Requests;
        served.Wait(requests.ProfileRequestController.SendProfile());
        string clan = served.Wait(requests.ClansRequestController.CreateClan("Three Leaves", "", 1, ClanType.Public, "clan_emblem_swan")).Clan!.Id;
        Assert.True(served.Wait(new SupportRequestController(requests).Send("Where is my fourth leaf?")));
        // Adverts of the clans' events, which are the newest ones on some days, cannot be joined.
        var live = served.Wait(requests.EventsRequestController.GetEventsAsync())!.First(static live => live.event_type != ServerType.Ad);
        Assert.NotNull(served.Wait(requests.EventsRequestController.StartEvent(live.id!)));
        // The clans' server knows the player to others by this id, a GUID made from the first 16
        // bytes of the SHA-256 hash of the user id. It has to be searched for as well, since it
        // does not contain the word "player".
        string publicId = new Guid(SHA256.HashData("player"u8).AsSpan(0, 16)).ToString();
        // A second member is needed to leave entries about lives. The friend leaves at the end, so
        // that no other member remains in the clan, whose name must vanish with the player.
        using (var friend = new Friend(served))
        {
            friend.Do("enter", $"clan_id={clan}&user_id=friend&name=Friend&user_levels=50");
            friend.Do("request-lives", $"clan_id={clan}&user_id=player");
            friend.Do("send-live", $"clan_id={clan}&user_id=friend&target_user_id={publicId}");
            friend.Do("leave", $"clan_id={clan}&user_id=friend");
        }
        var tables = FindPlayer().Select(static row => row[..row.IndexOf(':')]).ToHashSet();
        // The traces must really be in these tables before the deletion, or the empty result at
        // the end would say nothing about them.
        Assert.Superset(new HashSet<string> { "states", "profiles", "sessions", "support", "clan_players", "clan_lives", "clans" }, tables);

        // The newest progress and reports are still on their way.
        User.stars.Add(1, RewardSource.NONE);
        for (int i = 0; i < 30; i++) StatisticController.SendActionsEvent("delete_data", "accept");
        Assert.True(served.Wait(RunningGame.System.UserController.DeleteState(StatisticController.SendDeleteUserEventAsync)));
        // Leaves time for late requests to arrive, which could otherwise store the player again
        // after the check.
        served.Game.Step(60);
        Assert.Empty(FindPlayer());

        // A row such as "states: player|x" is searched as "states: |player|x|". The added bars let
        // "|player|" match a whole value in the first and last column too, without matching longer
        // words that contain it.
        IEnumerable<string> FindPlayer() => served.ReadServers().Where(row =>
            new[] { "|player|", "user_id=player&", publicId, "this-computer", Account, "Three Leaves" }.Any($"{row.Replace(": ", ": |")}|".Contains));
    }

    /// <summary>
    /// A failed attempt must leave no trace of an account, neither a current nor a former link, so
    /// that a later attempt starts afresh.
    /// </summary>
    [Fact]
    public void A_player_is_only_signed_in_when_the_servers_have_confirmed_it()
    {
        using var served = new ServedGame();
        ServedGame.Disconnect();
        Assert.Equal(SaveStateEnum.Error, Link());
        Assert.False(User.userProfile.ServicesData.IsSynced() || User.userProfile.ServicesData.WasSynced());
        served.Connect();
        // The new address alone is not enough for this test: the check lets the game notice that
        // the servers can be reached again before it links.
        Assert.True(served.Wait(RunningGame.System.ServerController.CheckInternetAsync()));
        Assert.Equal(SaveStateEnum.Done, Link());
        Assert.True(User.userProfile.ServicesData.IsSynced());

        SaveStateEnum Link() => served.Wait(AccountController.Link(new ComputerAccount(), Account)).SaveStateResult;
    }

    /// <summary>
    /// Returns only after an upload has succeeded, so the servers then have this computer's state.
    /// PlayElsewhere writes under the default account, so tests that link another one do not meet
    /// its state.
    /// </summary>
    static void LinkAccount(ServedGame served, string account = Account) => served.LinkAccount(ServiceType.Google, account);

    /// <summary>Simulates another computer with the same account, on which the player wins nine stars.</summary>
    /// <param name="write">Converts the state to the text that this computer sends.</param>
    static void PlayElsewhere(ServedGame served, Func<UserData, string>? write = null)
    {
        var other = RecordJson.Read<UserData>(RecordJson.Write(User));
        other.stars.Add(9, RewardSource.NONE);
        // An hour ahead, so that the other state also counts as later than those that this
        // computer saves during the test.
        other.saveTime = DateTimeOffset.UtcNow.ToUnixTimeSeconds() + 3600;
        // Writes the state under the other device's name, even if the text itself still contains
        // this computer's id, as it does unless a test's own conversion changes it.
        served.Put($"account {Account}", "another-computer", (write ?? RecordJson.Write)(other));
    }

    /// <summary>Simulates another computer in the same way, and waits until this one has its progress.</summary>
    static void ContinueFromElsewhere(ServedGame served)
    {
        PlayElsewhere(served);
        served.Game.Step(60 * 6);
        // The contact with the servers during this save is what makes the running game discover
        // the other state.
        Save().Forget();
        WaitForRestart(served);
    }

    /// <summary>
    /// Waits until the game has restarted with the nine stars. During the restart, it still writes files and sends requests, even if the test has ended.
    /// </summary>
    static void WaitForRestart(ServedGame served) =>
        served.Game.StepUntil(static () => User.stars.GetValue() == 9 && !RunningGame.System.LoaderController.IsShowed);

    /// <summary>
    /// Unlike a plain save to disk, this one also goes to the servers. Callers either forget the
    /// task and watch for its effects, or have to step the game until it completes.
    /// </summary>
    static Task Save() => RunningGame.System.GameController.UserController.SaveUserData(sendServer: true, addDelay: true);
}
