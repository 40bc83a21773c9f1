/*
 * Runs the clans feature from the player's side, through ClansController, ClanChat and real
 * windows, while a Friend sends requests for the other members. ServedGame supplies the running
 * game, its connection and the clock that tests move forward. Tasks do not finish by themselves
 * here: _served.Wait or Wait steps the game until they complete, and taps need steps before their
 * effect shows. Many tests check both the player's own data and what the server answers
 * afterwards, since the two may differ while answers are lost or the connection is down. The
 * shared state is reached through the static RunningGame.System, so ServedGame must exist before
 * anything else here is used.
 */
using clans;
using clans.chat;
using engine.tasks;
using engine.ui.controls;
using level;
using model.config;
using model.user;
using server;
using tests.server;

namespace tests.clans;

/// <summary>
/// xUnit creates a new instance for each test, so the game and the friend are fresh in each one.
/// </summary>
public sealed class ClansControllerTests : IDisposable
{
    readonly ServedGame _served = new(30);
    readonly Friend _friend;

    public ClansControllerTests()
    {
        // Field initializers run before this body, so the served game is already there when
        // Prepare writes into RunningGame.System. The friend is created last because it needs the
        // served game.
        Prepare();
        _friend = new Friend(_served);
    }

    /// <summary>
    /// Writes the settings into the current game system. A restart calls for it again, as the test
    /// that uses StartAgain does before it goes on.
    /// </summary>
    static void Prepare()
    {
        RunningGame.System.SystemModel.ClansModel = RecordJson.Read<ClansModel>(File.ReadAllText(AuthoredViews.FindFile("records/clans.json")));
        RunningGame.System.SystemModel.Match3Levels.Quantity = 100;
        // Tests compare exact numbers of lives, so none may recharge while they run; hence the
        // very long recharge time. The maximum of 5 matters where a player with 4 lives takes one
        // and is full.
        RunningGame.System.SystemModel.LivesModel.Lives[LifeDataType.Default] = new LifeModel { MaxLives = 5, LivesRechargeTime = 1_000_000_000 };
    }

    /// <summary>
    /// Both properties look the object up on each use, so after a restart they give the new game's
    /// data and not a stale reference.
    /// </summary>
    static ClansController Clans => RunningGame.System.GameController.ClansController;
    static UserData User => RunningGame.System.User;

    public void Dispose()
    {
        // The friend was built on the served game, so it goes first.
        _friend.Dispose();
        _served.Dispose();
    }

    /// <summary>
    /// Starts with exactly 150 coins and follows them: a refused name costs nothing, and a founding
    /// takes 100, which leaves 50.
    /// </summary>
    [Fact]
    public void A_clan_is_paid_for_once_and_only_when_it_is_created()
    {
        // Adds the difference to the current balance, so it ends at 150 whatever it was. With 20
        // coins this adds 130, and with 200 it adds -50.
        User.money.Add(new MoneyData(MoneyData.Types.Hard, 150 - User.money.GetValue(MoneyData.Types.Hard)), RewardSource.NONE);
        Assert.False(Found("Teapot Club"));
        Assert.Equal(150, User.money.GetValue(MoneyData.Types.Hard));
        Assert.True(Found("The Early Birds"));
        Assert.Equal((50, "The Early Birds", 1), (User.money.GetValue(MoneyData.Types.Hard), User.clansData!.Name, User.clansData.PlayersCount));
        Assert.True(_served.Wait(Clans.LeaveClan()));
        // The name was accepted a moment ago, but 50 coins do not cover the price of 100, so the
        // founding is refused and no clan data appears.
        Assert.False(Found("The Early Birds"));
        Assert.Null(User.clansData);
    }

    /// <summary>
    /// Names are compared without regard to case or repeated spaces, so "Early Birds" equals the
    /// player's own "early  birds". Mode 1 lets the own name pass and mode 0 does not, while
    /// another clan's name stays taken even in mode 1.
    /// </summary>
    [Fact]
    public void A_clan_can_correct_the_spelling_of_its_own_name_only()
    {
        User.money.Add(new MoneyData(MoneyData.Types.Hard, 100), RewardSource.NONE);
        Assert.True(Found("early  birds"));
        var requests = ServedGame.Requests.ClansRequestController;
        Assert.True(_served.Wait(requests.CheckName("Early Birds", mode: 1))!.IsFree);
        Assert.False(_served.Wait(requests.CheckName("Early Birds", mode: 0))!.IsFree);
        Assert.False(_served.Wait(requests.CheckName("TEAPOT CLUB", mode: 1))!.IsFree);
    }

    [Fact]
    public void A_request_for_lives_that_others_have_answered_no_longer_counts()
    {
        string clan = _friend.Found();
        Assert.True(_served.Wait(Clans.EnterClan(new ClanModel { Id = clan })));
        // Brings the counter up to date before it is read, so that the later difference comes from
        // the friend's request alone.
        _served.Wait(Clans.GetLivesRequests());
        int before = Clans.NewRequestsCount;
        _friend.Do("request-lives", $"clan_id={clan}&user_id=friend");
        // The id in the list is the one that members see. It is needed as the target of a life,
        // whereas the friend acts under the user id "friend".
        string friend = _served.Wait(Clans.GetLivesRequests())!.Find(static member => member.Name == "Friend")!.Id;
        Assert.Equal(before + 1, Clans.NewRequestsCount);
        // Sends as many lives as one request asks for. Each comes from a different guest, who has
        // to enter the clan first.
        for (int i = 0; i < RunningGame.System.SystemModel.ClansModel.RequestLives; i++)
        {
            _friend.Do("enter", $"clan_id={clan}&user_id=guest {i}&user_name=Guest&user_levels=50");
            _friend.Do("send-live", $"clan_id={clan}&user_id=guest {i}&target_user_id={friend}");
        }
        _served.Wait(Clans.GetLivesRequests());
        Assert.Equal(before, Clans.NewRequestsCount);
    }

    /// <summary>
    /// Covers the two ways in which a clan founded without an answer is found again: by founding it
    /// once more, and by the regular check of membership. Either way the price of 100 is taken
    /// once, so 250 becomes 150 and then 50.
    /// </summary>
    [Fact]
    public void A_clan_whose_founding_was_not_answered_is_paid_for_when_it_appears()
    {
        User.money.Add(new MoneyData(MoneyData.Types.Hard, 250 - User.money.GetValue(MoneyData.Types.Hard)), RewardSource.NONE);
        // Null means that no answer came, which differs from a refusal (false). The server has
        // founded the clan, but the player has neither clan nor costs yet.
        using (_served.LoseClansAnswers()) Assert.Null(Found("The Early Birds"));
        Assert.Equal((null, 250), (User.clansData, User.money.GetValue(MoneyData.Types.Hard)));
        _served.Connect();
        // The player tries again.
        Assert.True(Found("The Early Birds"));
        Assert.Equal((ClanPlayerRole.Leader, 150), (User.clansData!.Role, User.money.GetValue(MoneyData.Types.Hard)));
        Assert.True(_served.Wait(Clans.LeaveClan()));

        using (_served.LoseClansAnswers()) Assert.Null(Found("The Night Owls"));
        _served.Wait(RunningGame.System.UserController.SaveUserData(sendServer: false, addDelay: false));
        _served.Connect();
        // This time the player does not try again. The check discovers the clan on the server,
        // reports it as added and takes the price.
        Assert.Equal(ClanCheckResult.Added, _served.Wait(Clans.CheckClan(withNotification: false)));
        Assert.Equal(("The Night Owls", 50), (User.clansData!.Name, User.money.GetValue(MoneyData.Types.Hard)));
        // A report left here would be repeated later, although the founding is already settled.
        Assert.Empty(User.unansweredReports);
    }

    /// <summary>
    /// Takes the player through application, acceptance, promotion and removal, all decided by the
    /// friend. The game learns of each step only through CheckClan, and each event must be raised
    /// exactly once.
    /// </summary>
    [Fact]
    public void The_game_follows_changes_of_membership_made_by_others()
    {
        int entered = 0, left = 0;
        Clans.ClanEnter += () => entered++;
        Clans.LeftFromClan += () => left++;
        string clan = _friend.Found(isPrivate: true);
        Assert.Equal(ClanJoinRequestResponse.Ok, _served.Wait(Clans.SendEnterClanRequest(new ClanModel { Id = clan })));
        // An application that is still waiting is no membership, so the check finds nothing to
        // change.
        Assert.Equal(ClanCheckResult.Ok, _served.Wait(Clans.CheckClan(withNotification: false)));
        string player = _friend.GetApplicant(clan);
        _friend.Do("handle-request", $"clan_id={clan}&admin_id=friend&target_id={player}&resolution=1");
        // The town and the clans' window may ask at the same time.
        var answers = _served.Wait(Task.WhenAll(Clans.CheckClan(withNotification: false), Clans.CheckClan(withNotification: false)));
        // Only one of the two simultaneous checks may report the entry. If both did, ClanEnter
        // would be raised twice and the final count of 1 would fail.
        Assert.Single(answers, ClanCheckResult.Added);
        _friend.Do("change-role", $"clan_id={clan}&admin_id=friend&target_id={player}&role=2");
        // A new role changes the player's data but is no change of membership, so the result is
        // still Ok.
        Assert.Equal(ClanCheckResult.Ok, _served.Wait(Clans.CheckClan(withNotification: false)));
        Assert.Equal(ClanPlayerRole.Deputy, User.clansData!.Role);
        _friend.Do("kick", $"clan_id={clan}&admin_id=friend&target_id={player}");
        Assert.Equal(ClanCheckResult.Kicked, _served.Wait(Clans.CheckClan(withNotification: false)));
        Assert.Equal((null, 1, 1), (User.clansData, entered, left));
    }

    /// <summary>
    /// Loads a history of 60 messages in portions, then checks that refreshing, answering a call
    /// for lives and reporting a message keep the list right.
    /// </summary>
    [Fact]
    public void The_chat_shows_every_entry_once_and_in_order()
    {
        string clan = _friend.Found();
        for (int i = 0; i < 60; i++)
        {
            _friend.Do("send-message", $"clan_id={clan}&user_id=friend&message={i}");
            // Moves the clock between messages, so that they have different times to be ordered
            // by.
            _served.Now += TimeSpan.FromSeconds(2);
        }
        Assert.True(_served.Wait(Clans.EnterClan(new ClanModel { Id = clan })));
        using var chat = new ClanChat(Clans);
        Wait(chat.Refresh());
        Assert.True(chat.HasOlder);
        Assert.Equal(["57", "58", "59"], GetTexts(chat).TakeLast(3));
        while (chat.HasOlder) Wait(chat.LoadOlder());
        // Comparing the whole sequence from 0 to 59 catches gaps and repeats where two portions
        // meet, as well as a wrong order.
        Assert.Equal(Enumerable.Range(0, 60).Select(static i => $"{i}"), GetTexts(chat));

        _friend.Do("request-lives", $"clan_id={clan}&user_id=friend");
        _friend.Do("send-message", $"clan_id={clan}&user_id=friend&message=<b>Help</b>");
        Wait(chat.Refresh());
        // The second refresh finds nothing new. It must not add the call for lives again, which
        // Assert.Single below would notice. The message also keeps its tags as plain text.
        Wait(chat.Refresh());
        Assert.Equal("<b>Help</b>", GetTexts(chat)[^1]);
        var call = Assert.Single(chat.Messages.OfType<ClanLiveMessage>(), message => message.LiveRequestModel.Name == "Friend");
        Assert.True(_served.Wait(Clans.SendLive(call.Id)));
        Wait(chat.Refresh());
        // The entry was fetched before the life was sent, so the player's id has to appear in the
        // object already held, not just in a new one.
        Assert.Contains(User.statisticData.userId, call.LiveRequestModel.LiveRequests);

        Assert.True(_served.Wait(Clans.ChatController.SendReport(chat.Messages.First(static message => message.Message == "59").Id)));
        // A chat opened after the report must leave the reported message out when it loads the
        // history afresh.
        using var later = new ClanChat(Clans);
        Wait(later.Refresh());
        Assert.DoesNotContain("59", GetTexts(later));
    }

    /// <summary>
    /// With 13 applicants and pages of 10, the second page holds the remaining 3. The chat adds a
    /// page with each refresh and stops growing when there are no more.
    /// </summary>
    [Fact]
    public void A_leader_gets_requests_to_join_page_by_page()
    {
        User.money.Add(new MoneyData(MoneyData.Types.Hard, 100), RewardSource.NONE);
        Assert.True(_served.Wait(Clans.CreateClan("Closed Door", "", 20, ClanType.Private, "clan_emblem_swan")));
        for (int i = 0; i < 13; i++) _friend.Do("send-request", $"clanId={User.clansData!.ServerName}&userId=guest {i}&name=Guest {i}&user_levels=50");
        var first = _served.Wait(Clans.GetApplications([]));
        // The next page is asked for by passing the ids already received, which the answer then
        // leaves out. An empty list therefore asks for the first page.
        var second = _served.Wait(Clans.GetApplications([.. first.Select(static player => player.Id)]));
        Assert.Equal((10, 3), (first.Count, second.Count));
        Assert.Equal(Enumerable.Range(0, 13).Select(static i => $"Guest {i}"), first.Concat(second).Select(static player => player.Name));

        using var chat = new ClanChat(Clans);
        // The first refresh shows 10 applications, the second adds 3, and the third must not
        // repeat any.
        foreach (int shown in new[] { 10, 13, 13 })
        {
            Wait(chat.Refresh());
            Assert.Equal(shown, chat.Messages.OfType<ClanApplicationMessage>().Count());
        }
    }

    /// <summary>
    /// The next applicant may move under the finger after a refusal, so a second quick tap must not
    /// refuse that one too.
    /// </summary>
    [Fact]
    public void A_double_tap_answers_one_request_to_join()
    {
        User.money.Add(new MoneyData(MoneyData.Types.Hard, 100), RewardSource.NONE);
        Assert.True(_served.Wait(Clans.CreateClan("Closed Door", "", 20, ClanType.Private, "clan_emblem_swan")));
        for (int i = 0; i < 3; i++) _friend.Do("send-request", $"clanId={User.clansData!.ServerName}&userId=guest {i}&name=Guest {i}&user_levels=50");
        // The test follows the refusals through CurrentClan, whose requests go from 3 to 2 and
        // later to 1.
        Clans.CurrentClan = _served.Wait(Clans.GetUserClan());
        var game = _served.Game;
        game.Content["expansion_27_clans", "ClanApplicationsWindow"] = AuthoredViews.Find("ClanApplicationsWindow");
        RunningGame.System.ResourceManager.Initialize();
        ClansApplicationsWindowParams.Open(fromWindow: false, Window.Empty);
        game.StepUntil(() => game.Find("cancelButton") != null);
        game.Step(60);

        game.Tap("cancelButton");
        game.StepUntil(() => Clans.CurrentClan!.Requests.Length == 2);
        // Tapped as soon as the first request has gone. The server must still hold 2 requests
        // after the following steps, so this tap had no effect.
        game.Tap("cancelButton");
        game.Step(60);
        Assert.Equal(2, _served.Wait(Clans.GetApplications([])).Count);
        // Once some time has passed, the same button has to work again for the next applicant.
        game.Tap("cancelButton");
        game.StepUntil(() => Clans.CurrentClan!.Requests.Length == 1);
    }

    [Fact]
    public void A_call_for_lives_ends_with_its_last_answer_or_its_time()
    {
        // With one life per request, a single answer completes the call and should remove it from
        // the chat.
        RunningGame.System.SystemModel.ClansModel.RequestLives = 1;
        string clan = _friend.Found();
        Assert.True(_served.Wait(Clans.EnterClan(new ClanModel { Id = clan })));
        using var chat = new ClanChat(Clans);
        // Call runs first: the friend asks, the chat refreshes, and the id of the entry found
        // there is handed to SendLive.
        Assert.True(_served.Wait(Clans.SendLive(Call())));
        Wait(chat.Refresh());
        _served.Game.StepUntil(() => FindCall() == null);

        _served.Now += TimeSpan.FromDays(1);
        // This call gets no answer. It is certain to have been shown, since Call reads the id of
        // the entry it finds, and another day later the refresh has to drop it.
        Call();
        _served.Now += TimeSpan.FromDays(1);
        Wait(chat.Refresh());
        Assert.Null(FindCall());

        // Other members may have joined and asked for lives too.
        ClanLiveMessage? FindCall() => chat.Messages.OfType<ClanLiveMessage>().FirstOrDefault(static call => call.LiveRequestModel.Name == "Friend");

        string Call()
        {
            _friend.Do("request-lives", $"clan_id={clan}&user_id=friend");
            Wait(chat.Refresh());
            return FindCall()!.Id;
        }
    }

    /// <summary>
    /// Entering another clan means giving up the present one, so a failed entry must leave the
    /// player where they were, both in their own data and on the server.
    /// </summary>
    [Fact]
    public void A_clan_that_fills_up_while_the_player_decides_does_not_cost_them_their_old_one()
    {
        User.money.Add(new MoneyData(MoneyData.Types.Hard, 100), RewardSource.NONE);
        Assert.True(Found("The Early Birds"));
        (User.clansActive, User.MaxCompletedMatch3Level) = (true, RunningGame.System.SystemModel.ClansModel.StartLevel);
        string clan = _friend.Found();
        // Leaves exactly one place free. If a clan holds 20, guests 2 to 19 make 18 members, and
        // the friend is the 19th.
        for (int i = 2; i < RunningGame.System.SystemModel.ClansModel.MaxClanPlayers; i++) Enter(i);
        var game = _served.Game;
        foreach (string window in new[] { "ClanAboutWindow", "ClanAcceptWindow" }) game.Content["expansion_27_clans", window] = AuthoredViews.Find(window);
        RunningGame.System.ResourceManager.Initialize();
        var views = RunningGame.System.ViewManager;

        ClanAboutWindowParams.Open(new ClanAboutWindowParams(_served.Wait(Clans.GetClan(clan))!, ClanWindowTabs.FindClanTab), Window.Empty);
        game.StepUntil(() => game.Find("enterButton") != null);
        game.Step(60);
        game.Tap("enterButton");
        game.StepUntil(() => views.IsShowing(Window.ClanAcceptWindow));
        game.Step(60);
        // Guest 0 takes the last place while the window still waits for confirmation, so the clan
        // shown to the player is out of date when they tap OK.
        Enter(0);
        game.Tap("okButton");
        game.StepUntil(() => !views.IsShowing(Window.ClanAcceptWindow));
        Assert.Equal("The Early Birds", User.clansData?.Name);
        Assert.Equal(ClanCheckResult.Ok, _served.Wait(Clans.CheckClan(withNotification: false)));

        void Enter(int guest) => _friend.Do("enter", $"clan_id={clan}&user_id=guest {guest}&user_name=Guest&user_levels=50");
    }

    /// <summary>
    /// The time of the last request is restored from the server, so losing the local value does not
    /// allow a second request. Once the countdown in minutes is over, the same call brings the
    /// value back to 0.
    /// </summary>
    [Fact]
    public void A_player_who_has_asked_for_lives_cannot_ask_again_after_the_game_was_killed()
    {
        Assert.True(_served.Wait(Clans.EnterClan(new ClanModel { Id = _friend.Found() })));
        Assert.True(_served.Wait(Clans.RequestLives()));
        // Puts the data in the state of a game that ended before it could save the request.
        User.clansData!.LiveRequestTime = 0;
        _served.Wait(Clans.GetLivesRequests());
        Assert.False(Clans.CanRequestLives);
        _served.Now += TimeSpan.FromMinutes(RunningGame.System.SystemModel.ClansModel.RequestCountdown);
        _served.Wait(Clans.GetLivesRequests());
        Assert.Equal(0, User.clansData.LiveRequestTime);
    }

    /// <summary>
    /// A listener that throws while showing a row must not stop later refreshes or lose the
    /// message.
    /// </summary>
    [Fact]
    public void A_failed_update_does_not_stop_the_chat()
    {
        string clan = _friend.Found();
        Assert.True(_served.Wait(Clans.EnterClan(new ClanModel { Id = clan })));
        using var chat = new ClanChat(Clans);
        // Loads what is already in the chat before the listener is attached, so that only the two
        // messages sent below count as looks.
        Wait(chat.Refresh());
        int looks = 0;
        chat.Added += _ =>
        {
            // The counter goes up before the throw, so only the first row fails and both rows are
            // counted.
            if (looks++ == 0) throw new InvalidOperationException("This row cannot be shown");
        };
        foreach (string text in new[] { "One", "Two" })
        {
            _friend.Do("send-message", $"clan_id={clan}&user_id=friend&message={text}");
            Wait(chat.Refresh());
        }
        Assert.Equal(["One", "Two"], GetTexts(chat));
        Assert.Equal(2, looks);
    }

    /// <summary>
    /// Goes through actions taken offline: a failed message keeps its draft, a failed departure
    /// keeps the clan, and a reward is held back until it can be sent.
    /// </summary>
    [Fact]
    public void Without_a_connection_nothing_is_lost()
    {
        string clan = _friend.Found();
        Assert.True(_served.Wait(Clans.EnterClan(new ClanModel { Id = clan })));
        ServedGame.Disconnect();
        Assert.False(_served.Wait(RunningGame.System.ServerController.CheckInternetAsync()));
        Clans.ChatController.Draft = "Are you there?";
        Assert.False(_served.Wait(Clans.ChatController.SendMessage(Clans.ChatController.Draft)));
        Assert.False(_served.Wait(Clans.LeaveClan()));
        // Being unable to ask is not the same as being sent away, so the check must not return
        // Kicked or clear the clan.
        Assert.Equal(ClanCheckResult.Ok, _served.Wait(Clans.CheckClan(withNotification: false)));
        Assert.Equal(("Are you there?", clan), (Clans.ChatController.Draft, User.clansData!.ServerName));
        // Given while offline, the reward waits in WaitingImproveModels. That list empties after
        // the connection returns, and the server then lists the improvement once.
        Clans.GiveRewardById(1);
        _served.Connect();
        Assert.True(_served.Wait(RunningGame.System.ServerController.CheckInternetAsync()));
        Assert.True(_served.Wait(Clans.ChatController.SendMessage(Clans.ChatController.Draft)));
        Assert.Equal("", Clans.ChatController.Draft);
        _served.Game.StepUntil(static () => User.clansData!.WaitingImproveModels.Count == 0);
        Assert.Single(_served.Wait(Clans.GetUserClan())!.Improves);
    }

    /// <summary>
    /// Null says that the outcome is unknown. The life is added later without another call from the
    /// test, and only once: 2 becomes 3.
    /// </summary>
    [Fact]
    public void A_life_that_could_not_be_taken_is_added_when_the_connection_is_back()
    {
        var (_, friend) = GetLifeFromFriend();
        var lives = User.additionalLives;
        lives.GetLifeData(LifeDataType.Default).Value = 2;

        ServedGame.Disconnect();
        Assert.Null(_served.Wait(Clans.TakeLive(friend)));
        Assert.Null(_served.Wait(Clans.GetClans(10, minLevel: -1, "", allowPrivate: true, mode: 0, minPlayers: -1)));
        Assert.Equal(2, lives.GetLifeData(LifeDataType.Default).Value);
        _served.Connect();
        _served.Game.StepUntil(() => lives.GetLifeData(LifeDataType.Default).Value > 2);
        Assert.Equal(3, lives.GetLifeData(LifeDataType.Default).Value);
        // The friend's only life has been used up by the automatic attempt, so now there is a
        // definite refusal instead of null.
        Assert.False(_served.Wait(Clans.TakeLive(friend)));
    }

    /// <summary>
    /// Both requests reach the server but their answers are lost, so they have to be repeated after
    /// the restart without taking or rewarding twice.
    /// </summary>
    [Fact]
    public void Lives_whose_answer_was_lost_arrive_once_even_after_a_restart()
    {
        var (clan, friend) = GetLifeFromFriend();
        // The friend needs an open request of their own, or the player would have nothing to
        // answer with SendLive.
        _friend.Do("request-lives", $"clan_id={clan}&user_id=friend");
        User.additionalLives.GetLifeData(LifeDataType.Default).Value = 2;
        int coins = User.money.GetValue(MoneyData.Types.Hard);
        using (_served.LoseClansAnswers())
        {
            Assert.Null(_served.Wait(Clans.TakeLives(1)));
            Assert.Null(_served.Wait(Clans.SendLive(friend)));
        }
        // The unanswered reports must be in the local save, because the restarted game reads them
        // from there.
        _served.Wait(RunningGame.System.UserController.SaveUserData(sendServer: false, addDelay: false));
        _served.StartAgain();
        Prepare();
        Assert.Equal(2, User.unansweredReports.Count);
        // The game repeats them itself as soon as the servers can be reached.
        var reports = ServedGame.Requests.ClansRequestController.Unanswered;
        var repeating = reports.Repeat();
        // Starts a second round while the first is running. The totals below hold only if the two
        // do not both apply an answer: one life more, and GoldForHelp once.
        reports.Repeat().Forget();
        Wait(repeating);
        Assert.Empty(User.unansweredReports);
        int reward = RunningGame.System.SystemModel.ClansModel.GoldForHelp;
        Assert.Equal((3, coins + reward), (User.additionalLives.GetLifeData(LifeDataType.Default).Value, User.money.GetValue(MoneyData.Types.Hard)));
    }

    /// <summary>
    /// Two lives wait and one is requested. If the repetition sent the running request as well, the
    /// player could end with 4 lives and none waiting, instead of 3 and 1.
    /// </summary>
    [Fact]
    public void A_life_that_is_being_taken_is_not_taken_again_with_the_unanswered_ones()
    {
        GetLivesFromFriendAndGuest();
        var lives = User.additionalLives.GetLifeData(LifeDataType.Default);
        lives.Value = 2;
        var taking = Clans.TakeLives(1);
        // The request is listed as unanswered before its answer comes. Waiting for this makes sure
        // that the repetition really meets it under way.
        _served.Game.StepUntil(static () => User.unansweredReports.Count > 0);
        Wait(ServedGame.Requests.ClansRequestController.Unanswered.Repeat());
        Assert.True(_served.Wait(taking));
        Assert.Equal((3, 1), (lives.Value, _served.Wait(ServedGame.Requests.ClansRequestController.GetLivesCount())));
    }

    /// <summary>
    /// The player has 4 of 5 lives and two are waiting. Two taps must take one life and leave the
    /// other.
    /// </summary>
    [Fact]
    public void Free_lives_are_taken_once_however_often_the_player_taps()
    {
        GetLivesFromFriendAndGuest();
        var game = _served.Game;
        // Clans only give lives when their content is loaded, which showing a window from it does.
        game.Content["expansion_27_clans", "LivesRestore"] = AuthoredViews.Find("LivesRestore");
        RunningGame.System.ResourceManager.Initialize();
        (User.clansActive, User.MaxCompletedMatch3Level) = (true, RunningGame.System.SystemModel.ClansModel.StartLevel);
        var lives = User.additionalLives.GetLifeData(LifeDataType.Default);
        lives.Value = 4;
        RunningGame.System.ViewManager.Show<LivesRestoreWindowController, bool>(Window.LivesRestore, true);
        game.StepUntil(() => game.Find("freeCount") != null);
        game.Step(60);

        // Holds the answers back, so the second tap surely comes before the first has been
        // answered.
        _served.Gate.Reset();
        game.Tap("freeButton");
        game.Tap("freeButton");
        _served.Gate.Set();
        game.StepUntil(static () => !RunningGame.System.ViewManager.IsShowing(Window.LivesRestore));
        game.Step(60);
        Assert.Equal((5, 1), (lives.Value, _served.Wait(ServedGame.Requests.ClansRequestController.GetLivesCount())));
    }

    /// <summary>
    /// While a life is being taken, the plus button of the lives panel must not open the refill
    /// window over the current one.
    /// </summary>
    [Fact]
    public void Lives_cannot_be_refilled_while_a_life_from_a_friend_is_on_its_way()
    {
        GetLifeFromFriend();
        var (game, views) = (_served.Game, RunningGame.System.ViewManager);
        AddViews("ClansFreeLivesWindow", "LivesRestore", "LivesPanel", "ClanWindow");
        views.SwitchScene(Scene.World);
        // Taps count only when the scene has been switched and the views are active again.
        game.StepUntil(() => views is { CurrentScene: Scene.World, IsSwitchingScene: false, IsActive: true });
        var lives = User.additionalLives.GetLifeData(LifeDataType.Default);
        lives.Value = 2;
        views.Show(Window.ClansFreeLivesWindow, leadsTo: Window.ClanWindow);
        game.StepUntil(() => game.Engine.Root.GetBelow<ClanFreeLivePresenter>() != null);
        game.Step(60);
        game.Tap(game.Engine.Root.GetBelow<ClanFreeLivePresenter>()!.Node.GetBelow<Button>()!.Node.Position);

        _served.Gate.Reset();
        game.Tap("takeButton");
        game.Tap("plusButton");
        game.Step(60);
        // Read while the answer is still held back, but compared after the gate is open, so a
        // failed assertion does not leave the gate closed.
        var window = views.GetCurrentWindow();
        _served.Gate.Set();
        Assert.Equal(Window.ClansFreeLivesWindow, window);
        game.StepUntil(() => lives.Value == 3);

        // Afterwards the panel works again, and leads back here rather than to the clan.
        game.Step(60);
        game.Tap("plusButton");
        game.Step(90);
        Assert.Equal(Window.LivesRestore, views.GetCurrentWindow());
        game.Tap("closeButton");
        game.Step(90);
        Assert.Equal((Window.ClansFreeLivesWindow, false), (views.GetCurrentWindow(), views.IsWindowWaiting));
    }

    /// <summary>
    /// Thirty visits by one guest leave 60 entries after the only message. The chat has to reach
    /// behind them by itself, as the test never scrolls.
    /// </summary>
    [Fact]
    public void Old_news_about_members_do_not_hide_the_messages_before_them()
    {
        string clan = _friend.Found();
        _friend.Do("send-message", $"clan_id={clan}&user_id=friend&message=Is anybody here?");
        for (int i = 0; i < 30; i++)
        {
            _friend.Do("enter", $"clan_id={clan}&user_id=guest&user_name=Guest&user_levels=50");
            _friend.Do("leave", $"clan_id={clan}&user_id=guest");
        }
        _served.Now += TimeSpan.FromMinutes(1);
        // The served clock has moved by a minute, so the game's time is brought in line before the
        // player enters.
        _served.Wait(RunningGame.System.ServerController.TimeSyncController.Sync());
        Assert.True(_served.Wait(Clans.EnterClan(new ClanModel { Id = clan })));
        AddViews("ClanWindow");
        ClansWindowController.Open(fromMeta: true, Window.Empty);
        var root = _served.Game.Engine.Root;
        _served.Game.StepUntil(() => root.GetBelow<ChatScroll>()?.Shown.Any(static row => row.MessageModel.Message == "Is anybody here?") == true);
    }

    /// <summary>
    /// An unanswered request for lives must show the offline note, not the text for an empty list,
    /// because the game cannot tell whether lives are waiting.
    /// </summary>
    [Fact]
    public void Without_an_answer_no_one_reads_that_there_are_no_lives()
    {
        GetLifeFromFriend();
        AddViews("ClansFreeLivesWindow");
        var root = _served.Game.Engine.Root;
        using (_served.LoseClansAnswers())
        {
            RunningGame.System.ViewManager.Show(Window.ClansFreeLivesWindow);
            _served.Game.StepUntil(() => root.FindActive("offlineNote") != null);
            Assert.Null(root.FindActive("helpText"));
        }
        // The lives appear by themselves when the connection returns.
        _served.Connect();
        _served.Game.StepUntil(() => root.GetBelow<ClanFreeLivePresenter>() != null);
    }

    /// <summary>
    /// The player's data still names the clan when the window opens, so the game finds out about
    /// the removal only then. The explanation must come first, and its OK button leads on to the
    /// clans.
    /// </summary>
    [Fact]
    public void A_player_who_was_sent_away_reads_why_before_they_see_the_list_of_clans()
    {
        var (clan, _) = GetLifeFromFriend();
        var (game, views) = (_served.Game, RunningGame.System.ViewManager);
        AddViews("ClansFreeLivesWindow", "ClanOffOutWindow", "ClanWindow");
        // The argument is evaluated before the request is sent, while the player is still a member
        // whose id can be looked up.
        _friend.Do("kick", $"clan_id={clan}&admin_id=friend&target_id={GetShownId(clan, "friend")}");
        views.Show(Window.ClansFreeLivesWindow, leadsTo: Window.ClanWindow);
        game.StepUntil(() => views.IsShowingAnyWindow && !views.IsShowing(Window.ClansFreeLivesWindow));
        Assert.Equal(Window.ClanOffOutWindow, views.GetCurrentWindow());
        game.Step(60);
        game.Tap("okButton");
        game.StepUntil(() => views.IsShowing(Window.ClanWindow));
    }

    /// <summary>
    /// Checks three places: inside the bubble but beside the stickers, outside the bubble, and on a
    /// sticker. Only the last two close it.
    /// </summary>
    [Fact]
    public void A_tap_between_the_stickers_neither_closes_them_nor_reaches_the_chat()
    {
        var game = OpenChat();
        var stickers = game.Engine.Root.GetBelow<StickerWindowController>()!;
        var bubble = stickers.Node.Find("bubble")!;
        OpenStickers();
        // A point halfway up and 15 units inside the left edge, whereas the tap that closes the
        // stickers lies 60 units outside the same edge.
        var gap = bubble.ToWorld(bubble.Rect.Center with { X = bubble.Rect.Min.X + 15 });
        // Makes sure that the point hits the bubble itself. If a sticker lay there, the test would
        // prove nothing about the gap.
        Assert.Equal(bubble, game.Engine.Pointer.FindAll(game.Engine.Renderer.MainCamera!.WorldToScreen(gap)).First().Parent);
        game.Tap(gap);
        game.Step(30);
        Assert.True(stickers.IsOpen);
        game.Tap(bubble.ToWorld(bubble.Rect.Center with { X = bubble.Rect.Min.X - 60 }));
        Assert.False(stickers.IsOpen);

        OpenStickers();
        game.Tap(gap);
        game.Tap(stickers.Node.GetBelow<StickersWindowItem>()!.Node.Position);
        Assert.False(stickers.IsOpen);

        void OpenStickers()
        {
            game.Step(30);
            game.Tap("stickersButton");
            game.Step(30);
        }
    }

    /// <summary>
    /// The clan's data can vanish while its window is open. Updating the tab then must not look up
    /// a text by the tab's own name, which would show in the log.
    /// </summary>
    [Fact]
    public void The_tab_of_a_clan_that_has_gone_asks_for_no_missing_text()
    {
        var game = OpenChat();
        User.clansData = null;
        RunningGame.System.ViewManager.Get<ClansWindowController>(Window.ClanWindow)!.UpdateTabButton(ClanWindowTabs.MyClanTab);
        Assert.False(game.HasLogged("clan_tab_MyClanTab"));
    }

    /// <summary>
    /// Enters the friend's clan before opening the window, so that the chat with its sticker button
    /// is what appears.
    /// </summary>
    RunningGame OpenChat()
    {
        Assert.True(_served.Wait(Clans.EnterClan(new ClanModel { Id = _friend.Found() })));
        AddViews("ClanWindow");
        ClansWindowController.Open(fromMeta: true, Window.Empty);
        _served.Game.StepUntil(() => _served.Game.Find("stickersButton") != null);
        _served.Game.Step(60);
        return _served.Game;
    }

    /// <summary>Adds views to the content of the clans, and unlocks them for the player.</summary>
    void AddViews(params string[] views)
    {
        // The content has to be complete before Initialize, which makes the resource manager take
        // it in.
        foreach (string view in views) _served.Game.Content["expansion_27_clans", view] = AuthoredViews.Find(view);
        RunningGame.System.ResourceManager.Initialize();
        (User.clansActive, User.MaxCompletedMatch3Level) = (true, RunningGame.System.SystemModel.ClansModel.StartLevel);
    }

    /// <summary>The player joins the friend's clan and asks for lives. The friend sends one, which waits to be taken.</summary>
    /// <returns>The ids of the clan and the friend.</returns>
    (string Clan, string Friend) GetLifeFromFriend()
    {
        string clan = _friend.Found();
        Assert.True(_served.Wait(Clans.EnterClan(new ClanModel { Id = clan })));
        Assert.True(_served.Wait(Clans.RequestLives()));
        SendLife(clan, "friend");
        // Looks the friend up by name, since members are known to the player by another id than
        // the "friend" used in requests.
        return (clan, _served.Wait(Clans.GetClan(clan))!.Players.Find(static member => member.Name == "Friend")!.Id);
    }

    /// <summary>Lets two lives wait for the player.</summary>
    void GetLivesFromFriendAndGuest()
    {
        // The first life comes from the friend. The guest must be a member before sending the
        // second, and one request by the player serves for both.
        var (clan, _) = GetLifeFromFriend();
        _friend.Do("enter", $"clan_id={clan}&user_id=guest&user_name=Guest&user_levels=50");
        SendLife(clan, "guest");
    }

    /// <summary>Sends the player a life from another member.</summary>
    void SendLife(string clan, string sender) =>
        _friend.Do("send-live", $"clan_id={clan}&user_id={sender}&target_user_id={GetShownId(clan, sender)}");

    /// <summary>Returns the id by which other members know the player.</summary>
    string GetShownId(string clan, string asker) => (string)_friend.Do("get", $"clan_id={clan}&user_id={asker}&full=true")[0]!["Players"]!
        .First(static member => (string?)member["Name"] == ServedGame.PlayerName)["Id"]!;

    /// <summary>Returns the friend's messages, without those of other members.</summary>
    static string[] GetTexts(ClanChat chat)
    {
        // Messages carry the sender's shown id, so the name is resolved through the clan's players
        // first. The chat must have loaded its clan and the friend must still be in it.
        string friend = chat.Clan!.Players.Find(static player => player.Name == "Friend")!.Id;
        return [.. chat.Messages.Where(message => message.Type == ClanMessageType.PlayerMessage && message.UserId == friend)
            .Select(static message => message.Message)];
    }

    /// <summary>
    /// Founds a public clan: true when it is founded, false when it is refused, and null when no
    /// answer came.
    /// </summary>
    bool? Found(string name) => _served.Wait(Clans.CreateClan(name, "", 20, ClanType.Public, "clan_emblem_swan"));
    /// <summary>
    /// A failed task counts as completed too and its exception is not thrown here, so what follows
    /// has to check the outcome.
    /// </summary>
    void Wait(Task task) => _served.Game.StepUntil(() => task.IsCompleted);
}
