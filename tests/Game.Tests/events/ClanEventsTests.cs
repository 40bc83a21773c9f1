/*
 * Checks the two events that clan members play together: one with shared stages inside a clan, and
 * a cup between clans. The constructor supplies the models, and Join enters a clan and moves the
 * days forward until the wanted controller exists. Time belongs to _served.Now, and SetClock
 * passes it on to the game. Scores, places and decisions are read after GetLeaderboard, while
 * changes among members need UpdateClanInfo first. Leaving a clan ends its events, so tests that
 * enter one again look the controller up anew.
 */
using clans;
using engine.scene;
using engine.text;
using engine.ui.controls;
using events.clanevents;
using events.server;
using leaderboards;
using match3.model;
using model.config;
using model.content;
using model.events.server;
using model.tutorial;
using model.user;
using popups;
using tests.clans;
using tests.rewards;
using tests.server;
using tests.views;
using views.kit.progress;

namespace tests.events;

public sealed class ClanEventsTests : IDisposable
{
    /// <summary>Days after the race until the clan's voyage starts, and a day later the cup. Before that, their previous runs would end during a test.</summary>
    const int DaysUntilVoyage = 5;

    readonly ServedGame _served = new(30, ServedGame.DaysUntilRace + DaysUntilVoyage, static game =>
    {
        // A bare node with a test controller replaces the real window, which lets Take read the
        // parameter that the window was opened with.
        game.Content["gui", nameof(Window.RewardsWindow)] = new Node(nameof(Window.RewardsWindow)).With(new TestRewardsWindow());
        game.Content["gui", "TutorialViewController"] = AuthoredViews.Find("TutorialViewController");
        foreach (var window in new[] { Window.InterClanWindow, Window.InterClanPreview, Window.InterClanNoPlayers })
            game.Content[nameof(ResourceGroup.interclan_pack), window.ToString()] = AuthoredViews.Find(window.ToString());
        game.Content[nameof(ResourceGroup.clan_ruler_pack), nameof(Window.ClanRulerWindow)] = AuthoredViews.Find(nameof(Window.ClanRulerWindow));
        // These two texts are compared word for word by the tests of the hint and of the continue
        // button.
        game.Content["configs", "en"] = RecordCodec.Write(new LanguageSource
        {
            Dictionary = new()
            {
                ["clan_event_help_first"] = new TermData { Languages = ["Win a level first"] },
                ["tournament_window_button_continue"] = new TermData { Languages = ["Continue"] },
            },
        });
    });

    public ClanEventsTests()
    {
        var system = RunningGame.System.SystemModel;
        system.Match3Levels.Quantity = 100;
        system.ClansModel = RecordJson.Read<ClansModel>(File.ReadAllText(AuthoredViews.FindFile("records/clans.json")));
        system.ServerEventsModel.Events =
        [
            new ClanRulerModel
            {
                // For stages, the first number of a reward is the clan score it needs: 1, 2 and
                // 100,000. The last is out of reach here, so the clan has not reached everything
                // unless a test removes that stage. For places, the range from 0 to 100 gives
                // everyone the same 7 coins.
                Id = "clan_ruler", Type = ServerEventType.ClanRuler, StartLevel = 20, EventPacks = new EventPacks(), MinPlayersForSelfReward = 4,
                StageRewards = [Reward(1, 0, 10), Reward(2, 0, 20), Reward(100_000, 0, 500)], tournamentEventRewards = [Reward(0, 100, 7)],
            },
            new InterClanModel
            {
                Id = "inter_clan", Type = ServerEventType.InterClan, StartLevel = 20, EventPacks = new EventPacks(),
                tournamentEventRewards = [Reward(0, 100, 100)], InnerEventRewards = [Reward(0, 100, 11)],
            },
        ];
    }

    static GameController Game => RunningGame.System.GameController;
    static ClansController Clans => Game.ClansController;
    static int Money => RunningGame.System.User.money.GetValue(MoneyData.Types.Hard);

    public void Dispose() => _served.Dispose();

    /// <summary>
    /// The clan's score alone is not enough: stage 0 stays closed until the player has won once.
    /// Claiming stage 1 twice pays its 20 coins once, and claiming stage 2, which is not reached,
    /// pays nothing although the call returns true. The end then adds the 10 coins of stage 0 and 7
    /// for the place.
    /// </summary>
    [Fact]
    public void Members_who_have_contributed_get_the_reward_of_each_stage_once()
    {
        Join<ClanRulerController>();
        var ruler = Game.Find<ClanRulerController>()!;
        _served.Now += TimeSpan.FromHours(20);
        SetClock();
        Wait(Clans.UpdateClanInfo()); // Members do not change until the clan is viewed.
        Wait(ruler.GetLeaderboard());
        Assert.True(ruler.ClanScore > 2 && ruler.Players.Count >= 12);
        Assert.False(ruler.CanBeTaken(0));
        int before = ruler.ClanScore, money = Money;
        Win();
        Wait(ruler.GetLeaderboard());
        Assert.Equal(before + 1, ruler.ClanScore);
        Assert.True(_served.Wait(ruler.AchieveRewards(1)));
        Assert.True(_served.Wait(ruler.AchieveRewards(1)));
        Assert.True(_served.Wait(ruler.AchieveRewards(2)));
        Assert.Equal((money + 20, true, false), (Money, ruler.CanBeTaken(0), ruler.CanBeTaken(2)));

        // The rest is given at the end, with the prize for the place.
        _served.Now += TimeSpan.FromDays(4);
        SetClock();
        Wait(ruler.GetLeaderboard());
        Assert.True(ruler.IsDecided);
        ruler.Settle();
        ruler.Settle();
        Assert.Equal(money + 20 + 10 + 7, Money);
    }

    /// <summary>
    /// The event is over after ten days, but places depend on who is still a member. While that is
    /// unknown, the rows are shown and IsDecided stays false. It becomes true at the next fetch
    /// after the connection is back.
    /// </summary>
    [Fact]
    public void Without_the_list_of_members_the_board_is_shown_but_decides_no_places()
    {
        Join<ClanRulerController>();
        var ruler = Game.Find<ClanRulerController>()!;
        Win();
        using (_served.LoseClansAnswers())
        {
            _served.Now += TimeSpan.FromDays(10);
            SetClock();
            Wait(ruler.GetLeaderboard());
            Assert.True(ruler.CheckEventEnd());
            Assert.Equal((true, false), (ruler.Players.Count > 1, ruler.IsDecided));
            ruler.ShowMainWindow();
            _served.Game.StepUntil(() => _served.Game.Engine.Root.FindActive("continueButton") != null);
            // No one can claim a prize yet.
            Assert.Equal("Continue", _served.Game.Engine.Root.FindActive("continueButton")!.GetBelow<Label>()!.Text);
        }
        _served.Connect();
        Wait(ruler.GetLeaderboard());
        Assert.True(ruler.IsDecided);
    }

    [Fact]
    public void Members_who_leave_give_up_their_place_but_their_points_still_count_for_the_clan()
    {
        Join<ClanRulerController>();
        var ruler = Game.Find<ClanRulerController>()!;
        _served.Now += TimeSpan.FromHours(20);
        Wait(Clans.UpdateClanInfo());
        Wait(ruler.GetLeaderboard());
        var requests = ServedGame.Requests.ClansRequestController;
        // The player is first made leader, so that the later kick can succeed. The clan is then
        // updated, because CacheClan still holds the old roles.
        string leader = Clans.CacheClan!.Players.Find(static member => member.PlayerRole == ClanPlayerRole.Leader)!.Id;
        _served.Wait(requests.ChangeRoleCheatRequest(leader, RunningGame.System.User.statisticData.userId!, ClanPlayerRole.Leader));
        Wait(Clans.UpdateClanInfo());
        var (best, score) = (ruler.Players[0], ruler.ClanScore);
        // The member to be removed must be someone else and must have points; otherwise an
        // unchanged clan score would prove nothing.
        Assert.True(best is { God: false, Score: > 0 });
        Assert.True(_served.Wait(Clans.KickUser(best.UserID!)));
        Wait(ruler.GetLeaderboard());
        Assert.DoesNotContain(ruler.Players, member => member.UserID == best.UserID);
        // The score keeps the points of the removed member, while the places are numbered again
        // from 0.
        Assert.Equal((score, 0), (ruler.ClanScore, ruler.Players[0].Index));
    }

    [Fact]
    public void When_the_clan_has_reached_everything_members_who_have_not_helped_read_how_to_get_their_presents()
    {
        Join<ClanRulerController>();
        var ruler = Game.Find<ClanRulerController>()!;
        // Without the stage at 100,000, the remaining scores of 1 and 2 are reached by the other
        // members within 20 hours. The player has not won, so the window shows the hint instead of
        // a prize.
        ruler.Proto.StageRewards.RemoveAt(2);
        _served.Now += TimeSpan.FromHours(20);
        Wait(Clans.UpdateClanInfo());
        ruler.ShowMainWindow();
        _served.Game.StepUntil(() => _served.Game.Find("hint")?.Require<Label>().Text == "Win a level first");
    }

    /// <summary>
    /// The same clan score gives a different result before and after the player's own win: only
    /// then is the event over and decided, long before its time runs out. Settle pays 10 + 20 + 7 =
    /// 37 coins at once.
    /// </summary>
    [Fact]
    public void When_the_clan_has_reached_everything_members_who_have_helped_get_all_prizes_at_once_and_the_event_ends_for_them()
    {
        Join<ClanRulerController>();
        var ruler = Game.Find<ClanRulerController>()!;
        ruler.Proto.StageRewards.RemoveAt(2);
        _served.Now += TimeSpan.FromHours(20);
        Wait(ruler.GetLeaderboard());
        Assert.False(ruler.CheckEventEnd() || ruler.IsDecided);
        Win();
        Wait(ruler.GetLeaderboard());
        Assert.True(ruler.CheckEventEnd() && ruler.IsDecided);
        int money = Money;
        ruler.Settle();
        Assert.Equal(money + 10 + 20 + 7, Money);
        var views = RunningGame.System.ViewManager;
        _served.Game.StepUntil(() => views.IsShowing(Window.RewardsWindow));
        _served.Wait(views.AsyncHide(Window.RewardsWindow));
        _served.Game.StepUntil(static () => Game.Find<ClanRulerController>() == null);
        // Asking for available events again must not bring back an event that this player has
        // finished.
        Wait(Game.ServerEventsController.HasAvailableEvents());
        Assert.Null(Game.Find<ClanRulerController>());
    }

    /// <summary>
    /// Two stages can be taken. After the first, the reward window leads back to the event because
    /// the other is still waiting; after the second there is nothing left, so it leads to no
    /// window.
    /// </summary>
    [Fact]
    public void After_one_of_several_presents_the_player_returns_to_the_others()
    {
        Join<ClanRulerController>();
        var ruler = Game.Find<ClanRulerController>()!;
        Win();
        _served.Now += TimeSpan.FromHours(20);
        Wait(ruler.GetLeaderboard());
        Assert.True(ruler.CanBeTaken(0) && ruler.CanBeTaken(1));
        Assert.Equal((Window.ClanRulerWindow, Window.Empty), (Take(0), Take(1)));

        // Claims one stage and returns the window that is to follow. The parameter is read while
        // the reward window is showing, and hiding it afterwards lets the next claim open it
        // afresh.
        Window Take(int stage)
        {
            var views = RunningGame.System.ViewManager;
            Assert.True(_served.Wait(ruler.AchieveRewards(stage)));
            _served.Game.StepUntil(() => views.IsShowing(Window.RewardsWindow));
            var next = views.Get<TestRewardsWindow>(Window.RewardsWindow)!.Parameter!.OpenAfterWindow;
            _served.Wait(views.AsyncHide(Window.RewardsWindow));
            return next;
        }
    }

    [Fact]
    public void The_last_present_comes_together_with_the_prize_for_the_place()
    {
        Join<ClanRulerController>();
        var ruler = Game.Find<ClanRulerController>()!;
        ruler.Proto.StageRewards.RemoveAt(2);
        Win();
        _served.Now += TimeSpan.FromHours(20);
        Wait(ruler.GetLeaderboard());
        // Marks the first stage as taken, so its 10 coins must not be paid again. What remains is
        // the 20 of the last stage and the 7 for the place, given by one tap.
        ruler.Data.rewardsIndexesGet.Add(0);
        int money = Money;
        ruler.ShowMainWindow();
        _served.Game.StepUntil(() => _served.Game.Find("buttonGet") != null);
        _served.Game.Step(120);
        _served.Game.Tap("buttonGet");
        var views = RunningGame.System.ViewManager;
        _served.Game.StepUntil(() => views.IsShowing(Window.RewardsWindow));
        Assert.Equal((money + 20 + 7, true), (Money, ruler.IsSettled));
    }

    /// <summary>
    /// Changing clans resets the bar to 0, since the old progress belonged to the other clan. A
    /// restart of the game, in contrast, keeps the 0.25 under the key ClanRuler.
    /// </summary>
    [Fact]
    public void The_bar_remembers_what_the_player_has_seen_until_the_event_is_over()
    {
        Join<ClanRulerController>();
        Game.Find<ClanRulerController>()!.ShownProgress = 0.5f;
        Assert.True(_served.Wait(Clans.LeaveClan()));
        EnterAnyClan();
        Assert.Equal(0, Game.Find<ClanRulerController>()!.ShownProgress);
        Game.Find<ClanRulerController>()!.ShownProgress = 0.25f;
        _served.StartAgain();
        Assert.Equal(0.25f, SliderAnimationSaver.GetOldValue("ClanRuler"));
    }

    [Fact]
    public void A_player_who_has_won_for_the_clan_needs_no_invitation()
    {
        Join<ClanRulerController>();
        var ruler = Game.Find<ClanRulerController>()!;
        // Puts the player back in the state before the invitation, with the preview waiting. The
        // win must both set the flag and take the preview out of the queue.
        ruler.Data.alreadyShownFirstWindow = false;
        ActionSystemController.AddAction(Priority.ClanRulerPreview, static _ => { });
        Win();
        Assert.Equal((true, false), (ruler.Data.alreadyShownFirstWindow, ActionSystemController.HasAction(Priority.ClanRulerPreview)));

        // Neither does one whose points come back from the server.
        Wait(ruler.GetLeaderboard());
        // With both flags cleared, the record looks as if it knew nothing of the win. The next
        // fetch finds the points on the server and has to set both again.
        ruler.Data.receivedAnyScore = ruler.Data.alreadyShownFirstWindow = false;
        Wait(ruler.GetLeaderboard());
        Assert.Equal((true, true), (ruler.Data.receivedAnyScore, ruler.Data.alreadyShownFirstWindow));
    }

    /// <summary>
    /// The cup keeps two boards: Players holds clans, where User is the row of the player's own
    /// clan, and Members holds people. The prizes for both places are paid together, 100 + 11 =
    /// 111.
    /// </summary>
    [Fact]
    public void A_member_gets_the_prize_of_the_clan_and_their_own()
    {
        Join<InterClanController>();
        var tournament = Game.Find<InterClanController>()!;
        Win();
        // The board is asked for repeatedly, because the win may not be in the first answer.
        _served.AskUntil(
            tournament.GetLeaderboard, () => tournament.User != null && tournament.Members.Find(static member => member.God)?.Score == 1);
        Wait(Clans.UpdateClanInfo());
        Assert.Equal(Clans.CacheClan!.Name, tournament.User!.PlayerName);
        Assert.True(tournament.Players.Count >= 5 && tournament.Members.Count >= 12);
        Assert.Equal(1, tournament.Members.Find(static member => member.God)!.Score);
        int money = Money;
        _served.Now += TimeSpan.FromDays(4);
        SetClock();
        Wait(tournament.GetLeaderboard());
        tournament.Settle();
        Assert.Equal(money + 111, Money);
    }

    [Fact]
    public void A_player_who_leaves_a_clan_and_returns_still_gets_the_prizes_for_earlier_wins()
    {
        Join<InterClanController>();
        var tournament = Game.Find<InterClanController>()!;
        Win();
        _served.AskUntil(tournament.GetLeaderboard, () => tournament.Members.Find(static member => member.God)?.Score == 1);
        // The clan is remembered before leaving, as it is needed to enter the same one again.
        var clan = _served.Wait(Clans.GetUserClan())!;
        Assert.True(_served.Wait(Clans.LeaveClan()));
        Assert.True(_served.Wait(Clans.EnterClan(clan)));
        // The controller from before ended with the membership, so the new one has to be found. It
        // must still know of the earlier win, and so offers 100 + 11 coins.
        tournament = Game.Find<InterClanController>()!;
        Wait(tournament.GetLeaderboard());
        Assert.Equal(111, tournament.FinalReward?.rewards.Sum(static reward => reward.Value));
    }

    /// <summary>
    /// The player has switched to the members' tab before the tutorial starts. The tutorial has to
    /// switch it off again within two frames, because its first step needs the board of clans.
    /// </summary>
    [Fact]
    public void The_tutorial_of_the_cup_begins_with_the_clans_even_if_the_player_has_opened_the_members()
    {
        Join<InterClanController>();
        Game.Find<InterClanController>()!.ShowMainWindow();
        _served.Game.StepUntil(() => _served.Game.Find("membersTab") != null);
        var members = _served.Game.Find("membersTab")!.Require<Toggle>();
        members.IsOn = true;
        var tutorials = RecordJson.Read<TutorialsModel>(File.ReadAllText(AuthoredViews.FindFile("records/tutorials.json"))).Tutorials;
        Game.TutorialController.StartTutorial(tutorials.Find(static tutorial => tutorial.id == "event_clan_cup")!);
        _served.Game.Step(2);
        Assert.False(members.IsOn);
        Assert.NotNull(_served.Game.Find("leaderboard"));
    }

    [Theory]
    [InlineData("InterClanRow")]
    [InlineData("InterClanMemberRow")]
    public void A_row_of_the_cup_shows_the_amount_of_its_first_reward_also_when_it_is_used_again(string view)
    {
        var row = AuthoredViews.Find(view).Clone(_served.Game.Engine.Root).Require<LeaderboardItemPresenter>();
        var player = new LeaderboardPlayer { Score = 9 };
        // One row is used three times. The null after 200 shows that an old amount does not stay
        // visible, and the 40 after it shows that a hidden amount can return.
        foreach (int? coins in new int?[] { 200, null, 40 })
        {
            row.Init(player, isUserPlayer: false, coins is { } amount ? Reward(0, 0, amount) : null);
            Assert.Equal(coins?.ToString(), GetAmount());
        }
        // A climbing row only has its new prize when it has arrived.
        row.ShowBefore(index: 5, score: 3);
        Assert.Null(GetAmount());
        row.Init(player, isUserPlayer: true, Reward(0, 0, 40));
        Assert.Equal("40", GetAmount());
        // The checkmark takes the place of the amount, so the text must no longer be active.
        row.SetCheckmark();
        Assert.Null(GetAmount());

        // Gives null when the text is missing or inactive, which matches the expected value for a
        // row without coins.
        string? GetAmount() => row.Node.FindActive("rewardCountText")?.Require<Label>().Text;
    }

    [Fact]
    public void While_the_servers_cannot_be_reached_no_old_places_are_visible()
    {
        Join<InterClanController>();
        var tournament = Game.Find<InterClanController>()!;
        Win();
        tournament.ShowMainWindow();
        var views = RunningGame.System.ViewManager;
        _served.Game.StepUntil(() => views.IsShowing(Window.InterClanWindow));
        var window = views.Get<InterClanWindowController>(Window.InterClanWindow)!.Node;
        // The board must have rows before the connection is cut; an empty one could not show that
        // old places are hidden.
        _served.Game.StepUntil(() => window.Find("members")!.Require<LeaderboardComponent>().Players.Count > 0);
        window.Find("membersTab")!.Require<Toggle>().IsOn = true;
        Assert.Equal(["members"], Shown());

        // The connection goes first and the event ends afterwards, so the window cannot fetch the
        // final places. It must hide the board rather than leave the earlier rows on show.
        ServedGame.Disconnect();
        tournament.SkipToEnd();
        _served.Game.StepUntil(() => window.FindActive("noInternetObject") != null);
        Assert.Empty(Shown());

        _served.Connect();
        Wait(RunningGame.System.ServerController.CheckInternetAsync());
        _served.Game.StepUntil(() => Shown().Length > 0 && window.FindActive("spinner") == null);
        Assert.Equal(["members"], Shown());

        // Lists which of the two boards are active. The same result before and after the
        // interruption means that the player's choice of tab has survived.
        string[] Shown() => [.. new[] { "leaderboard", "members" }.Where(board => window.FindActive(board) != null)];
    }

    /// <summary>
    /// The controller and its saved record both go when the player leaves. Asking for events
    /// without a clan must not create them again, but joining any clan does.
    /// </summary>
    [Fact]
    public void Leaving_a_clan_ends_its_events_until_the_player_joins_another()
    {
        Join<ClanRulerController>();
        Assert.True(_served.Wait(Clans.LeaveClan()));
        Assert.Null(Game.Find<ClanRulerController>());
        Assert.Empty(RunningGame.System.User.ServerEvents.Active);
        Wait(Game.ServerEventsController.HasAvailableEvents());
        Assert.Null(Game.Find<ClanRulerController>());
        EnterAnyClan();
        Assert.NotNull(Game.Find<ClanRulerController>());
    }

    [Fact]
    public void A_player_who_has_changed_clans_on_another_computer_plays_for_the_new_one()
    {
        Join<ClanRulerController>();
        var before = Game.Find<ClanRulerController>()!;
        using var friend = new Friend(_served);
        string player = $"user_id={RunningGame.System.User.statisticData.userId}&user_levels=50", clan = friend.Found();
        // Both requests name the player but are sent by the friend's connection, so the server
        // knows of the change while the game still believes in the old clan. CheckClan is what
        // discovers the difference.
        friend.Do("leave", $"clan_id={RunningGame.System.User.clansData!.ServerName}&{player}");
        friend.Do("enter", $"clan_id={clan}&{player}&user_name={ServedGame.PlayerName}");
        _served.Wait(Clans.CheckClan(withNotification: false));
        Assert.Equal(clan, RunningGame.System.User.clansData?.ServerName);
        var now = Game.Find<ClanRulerController>();
        // A new controller is required, not the old one with another clan, as the old one holds
        // the board and points of the clan that was left.
        Assert.True(now != null && now != before);
        Wait(now.GetLeaderboard());
        Assert.Contains(now.Players, static member => member.PlayerName == "Friend");
    }

    /// <summary>
    /// The point must be on the server before the player leaves, hence the repeated fetch until the
    /// score is 1. In the new clan the player starts from 0, while the old clan keeps the point.
    /// </summary>
    [Fact]
    public void A_player_who_changes_clans_leaves_their_points_behind()
    {
        Join<ClanRulerController>();
        Win();
        string clan = RunningGame.System.User.clansData!.ServerName!;
        var ruler = Game.Find<ClanRulerController>()!;
        _served.AskUntil(ruler.GetLeaderboard, () => ruler.User?.Score == 1);
        Assert.True(_served.Wait(Clans.LeaveClan()));
        using var friend = new Friend(_served);
        Assert.True(_served.Wait(Clans.EnterClan(new ClanModel { Id = friend.Found() })));
        ruler = Game.Find<ClanRulerController>()!;
        Wait(ruler.GetLeaderboard());
        Assert.Equal(0, ruler.User!.Score);
        // Exactly one stored session may match the old clan and this event. It stays there for the
        // clan's score but no longer carries the player's id.
        string points = Assert.Single(_served.ReadServers(), row => row.StartsWith("sessions:") && row.Contains(clan) && row.Contains("clan_ruler"));
        Assert.EndsWith("|1|0|0", points);
        Assert.DoesNotContain("|player|", points);

        // There they have no row, even while it is unknown who the members are.
        Assert.True(_served.Wait(Clans.LeaveClan()));
        Assert.True(_served.Wait(Clans.EnterClan(new ClanModel { Id = clan })));
        ruler = Game.Find<ClanRulerController>()!;
        // The loss lasts to the end of the test, so the board is built without the list of
        // members. Even then the point left behind must not appear as a row without a name.
        using var lost = _served.LoseClansAnswers();
        Wait(ruler.GetLeaderboard());
        Assert.True(ruler.Players.Count > 1 && ruler.ClanScore > 0);
        Assert.DoesNotContain(ruler.Players, static member => string.IsNullOrEmpty(member.PlayerName));
    }

    [Fact]
    public void Members_who_change_their_name_and_picture_appear_with_the_new_ones()
    {
        Join<ClanRulerController>();
        var ruler = Game.Find<ClanRulerController>()!;
        using var friend = new Friend(_served);
        string clan = $"user_id=friend&clan_id={RunningGame.System.User.clansData!.ServerName}";
        friend.Do("enter", $"{clan}&name=Friend&icon=profile_avatar_Owl&user_levels=50");
        // The friend starts the event under the old name and picture, and this request goes to the
        // service for events, not the one for clans. The order matters: the row has to exist
        // before the change for the test to show that it is updated.
        friend.Do("start", $"{clan}&user_name=Friend&user_avatar=profile_avatar_Owl&event_id={ruler.Data.ServerName}", "events/api/v8");
        // No simulated member has this name.
        friend.Do("update-user", "user_id=friend&name=Philippa&icon=profile_avatar_Fox&levels=50");
        Wait(ruler.GetLeaderboard());
        Assert.DoesNotContain(ruler.Players, static member => member.PlayerName == "Friend");
        Assert.Equal("profile_avatar_Fox", ruler.Players.Single(static member => member.PlayerName == "Philippa").PlayerIcon);
    }

    /// <summary>
    /// A newly founded clan has too few members, so the cup does not count it. Three guests then
    /// join on the server without the game being told, and opening the event by its icon has to
    /// notice them and show the preview instead of the window for missing players.
    /// </summary>
    [Fact]
    public void A_clan_takes_part_in_the_cup_as_soon_as_enough_members_are_active()
    {
        Join<InterClanController>();
        Assert.True(_served.Wait(Clans.LeaveClan()));
        using var friend = new Friend(_served);
        string clan = friend.Found();
        Assert.True(_served.Wait(Clans.EnterClan(new ClanModel { Id = clan })));
        var cup = Game.Find<InterClanController>()!;
        Assert.False(cup.IsTakingPart);
        for (int i = 0; i < 3; i++) friend.Do("enter", $"clan_id={clan}&user_id=guest {i}&name=Guest&user_levels=50");
        var views = RunningGame.System.ViewManager;
        cup.OpenByIcon();
        _served.Game.StepUntil(() => views.IsShowing(Window.InterClanPreview));
    }

    [Fact]
    public void Leaving_a_clan_cancels_the_windows_of_its_events()
    {
        Join<ClanRulerController>();
        var ruler = Game.Find<ClanRulerController>()!;
        // The condition of the tutorial changes with the player's own score: false before the
        // first win and true after it.
        Assert.False(Game.ServerEventsController.IsTutorialStartConditionTrue("ReceivedAnyScore_ClanRuler"));
        Win();
        _served.Now += TimeSpan.FromHours(20);
        Wait(ruler.GetLeaderboard());
        Assert.True(ruler.CanBeTaken(0) && Game.ServerEventsController.IsTutorialStartConditionTrue("ReceivedAnyScore_ClanRuler"));
        // Two windows are put in the queue to stand for those waiting when the player leaves. Both
        // must be gone afterwards, or they would open for an event that no longer exists.
        ActionSystemController.AddAction(Priority.ClanRulerShowWindowAgain, static _ => { });
        ActionSystemController.AddAction(Priority.ClanRulerPreview, static _ => { });
        Assert.True(_served.Wait(Clans.LeaveClan()));
        Assert.False(ActionSystemController.HasAction(Priority.ClanRulerShowWindowAgain));
        Assert.False(ActionSystemController.HasAction(Priority.ClanRulerPreview));
    }

    /// <summary>
    /// The numbers mean different things by list: for stages, min is the clan score required and
    /// max is unused at 0; for prizes of a tournament, they are the first and last place that get
    /// the coins.
    /// </summary>
    static LeaderboardEventReward Reward(int min, int max, int money) => new()
    {
        min = min, max = max,
        rewardModel = RewardModel.OfCoins(money),
    };

    /// <summary>Advances to the start of the event, and joins a clan.</summary>
    void Join<T>() where T : class, IServerEventController
    {
        EnterAnyClan();
        // Goes forward one day at a time, for at most nine days. Leaving the loop skips the added
        // day, so the clock stays on the day when the event was found. If none appears, Find gives
        // null to the calling test.
        for (int day = 0; day < 9; day++, _served.Now += TimeSpan.FromDays(1))
        {
            SetClock();
            Wait(Clans.UpdateClanInfo()); // Clans are only simulated when viewed, and inactive ones do not take part.
            Wait(Game.ServerEventsController.HasAvailableEvents());
            if (Game.Find<T>() != null) break;
        }
        // An event can exist but still be on pause, so the game runs on until no active event is
        // paused.
        _served.Game.StepUntil(static () => Game.ServerEventsController.ActiveEvents.Values.All(static running => !running.OnPause()));
    }

    /// <summary>
    /// Asks for a public clan with at least 12 members. Several tests depend on that number when
    /// they expect 12 or more rows on a board.
    /// </summary>
    void EnterAnyClan() =>
        Assert.True(_served.Wait(Clans.EnterClan(_served.Wait(Clans.GetRandomClan(count: 50, minLevel: 20, "", allowPrivate: false, minPlayers: 12))!)));

    /// <summary>
    /// Counts a win without playing a level: it provides fresh level data, raises the number of
    /// completed levels by one and runs two frames in which the events can notice it. Each call is
    /// worth one point.
    /// </summary>
    void Win()
    {
        RunningGame.System.User.LevelData = new LevelData();
        RunningGame.System.User.gameData!.MaxCompletedMatch3Level++;
        _served.Game.Step(2);
    }

    /// <summary>
    /// Changing _served.Now moves the server's time alone. The game learns it through this
    /// synchronisation, and the extra frame lets its controllers react.
    /// </summary>
    void SetClock()
    {
        Wait(RunningGame.System.ServerController.TimeSyncController.Sync());
        _served.Game.Step();
    }

    /// <summary>
    /// Runs the game's frames until the task is finished, since its continuations need them. A task
    /// that failed also counts as completed, and its exception is not thrown here.
    /// </summary>
    void Wait(Task task) => _served.Game.StepUntil(() => task.IsCompleted);
}
