/*
 * Sends requests over HTTP to a server that runs inside the test, and checks its answers about
 * clans, chat, lives, presents and events. The server reads the time from a clock that only the
 * tests move, so hours or days pass at once. Ask is for requests that must succeed and returns
 * their data, while Do returns the status and is used where a refusal is expected. Players act
 * with their private id but appear to others under a different one, which GetShownId finds.
 * FoundWith prepares a clan with a leader and members for most of the tests about roles, lives and
 * presents.
 */
using System.Net;
using System.Text;
using backend;
using Newtonsoft.Json.Linq;

namespace tests.clans;

/// <summary>The clans' server, used directly without a game.</summary>
public sealed class ClanServerTests : IAsyncLifetime
{
    /// <summary>Type of the tournament between clans on the events' server.</summary>
    const int InterClan = 6;

    const string Look = "icon=profile_avatar_Owl&user_frame=0&skill_level=0&ccode=GB";

    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;
    /// <summary>
    /// Kept outside the server, so that a test can restart the server and go on at the same time or
    /// at another one.
    /// </summary>
    readonly Clock _clock = new();
    readonly HttpClient _client = new();
    BackendServer _server = null!;

    public Task InitializeAsync()
    {
        _server = new BackendServer(_folder, time: _clock, seed: 1);
        return Task.CompletedTask;
    }

    public async Task DisposeAsync()
    {
        // The server is disposed before its folder is deleted, as it keeps its data there.
        _client.Dispose();
        await _server.DisposeAsync();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public async Task There_are_a_hundred_clans_whose_members_keep_playing()
    {
        // The limit is above a hundred, so it does not cut the list.
        var clans = await Ask("get", "limit=200&allow_private=true&mode=0");
        // Full clans are only found by name.
        Assert.InRange(clans.Count(), 80, 100);
        Assert.All(clans, static clan => Assert.InRange((int)clan["PlayersCount"]!, 8, 30));
        // Compares the top of the list before and after a day. It need not be the same clan; the
        // highest level has to grow.
        var best = (await Ask("get-leaderboard", "user_id=me&type=0"))[0]!;
        _clock.Now += TimeSpan.FromDays(1);
        var nextDay = (await Ask("get-leaderboard", "user_id=me&type=0"))[0]!;
        Assert.True((int)nextDay["ClanLevel"]! > (int)best["ClanLevel"]!);
        // The filter takes the player's level: min_level=20 finds clans that ask for 20 or less,
        // so that such a player could join. Clans with 30 members are full and must not be listed.
        Assert.All(await Ask("get", "min_level=20&min_players=15&allow_private=false&mode=0"), static clan =>
            Assert.True((int)clan["MinLevel"]! <= 20 && (int)clan["PlayersCount"]! is >= 15 and < 30 && (int)clan["Type"]! == 0));
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("&ccode=DE", "DE")]
    public async Task The_best_players_are_members_of_the_clans(string parameter, string country)
    {
        string[] clans = [.. (await Ask("get-leaderboard", $"user_id=me&type={(country == "" ? 0 : 1)}&ccode={country}")).Select(static clan => (string)clan["Id"]!)];
        // The list of players belongs to another path than the clans, so Post cannot be used.
        using var response = await _client.PostAsync($"{_server.Address}/quillmere/v2/get-leaderboard", new StringContent("user_id=me" + parameter));
        var players = JToken.Parse(await response.Content.ReadAsStringAsync())["data"]!;
        Assert.Equal(100, players.Count());
        Assert.Contains(players, static player => (int)player["current_level_cap_score"]! > 0);
        // The best players of a country must belong to the clans that are listed for this country.
        // Without a country only the number and the scores are checked.
        if (country != "") Assert.All(players, player => Assert.Contains((string?)player["clan_id"], clans));
    }

    [Fact]
    public async Task Members_tell_only_of_territories_that_their_stars_suffice_for()
    {
        // Members of the best clan have built the most.
        string clan = (string)(await Ask("get", "allow_private=false&mode=0")).MaxBy(static listed => (int)listed["ClanLevel"]!)!["Id"]!;
        await Enter("me", clan);
        // Visits are eight hours apart. At least 30 are made, which is ten days, and up to 300 as
        // long as nothing but the first territory has been told.
        List<JToken> told = [];
        // Members rarely tell of anything.
        for (int visit = 0; visit < 30 || visit < 300 && told.TrueForAll(IsFirst); visit++, _clock.Now += TimeSpan.FromHours(8))
            told.AddRange((await Ask("get-messages", $"clan_id={clan}&user_id=me&from=0&last_id=0")).Where(static entry => (int)entry["Type"]! == 10));
        var levels = (await Ask("get", $"clan_id={clan}&user_id=me&full=true"))[0]!["Players"]!.ToDictionary(
            static player => (string)player["Id"]!, static player => (int)player["Levels"]!);
        // Makes sure that there is something to check; with only the first territory the loop
        // below would pass without proving anything.
        Assert.False(told.TrueForAll(IsFirst));
        // Members who have left since they wrote are missing from the levels and are skipped.
        foreach (var entry in told)
            if (levels.TryGetValue((string)entry["UserId"]!, out int level) && (string?)entry["Message"] == "inkwell") Assert.InRange(level, 171, int.MaxValue);

        static bool IsFirst(JToken entry) => (string?)entry["Message"] == "lakeside";
    }

    [Fact]
    public async Task A_clan_looks_the_same_inside_as_in_the_list()
    {
        var clans = await Ask("get", "limit=8&allow_private=true&mode=0");
        // The number in the list, the number inside and the members actually returned must agree.
        foreach (var listed in clans)
        {
            var seen = (await Ask("get", $"clan_id={listed["Id"]}&user_id=me&full=true"))[0]!;
            Assert.Equal((listed["PlayersCount"], listed["ClanLevel"]), (seen["PlayersCount"], seen["ClanLevel"]));
            Assert.Equal((int)listed["PlayersCount"]!, seen["Players"]!.Count());
        }
    }

    [Fact]
    public async Task Players_are_shown_clans_of_their_language_and_find_the_others_by_name()
    {
        var shown = await Ask("get", "allow_private=true&mode=0&ccode=DE");
        Assert.NotEmpty(shown);
        Assert.All(shown, static clan => Assert.Equal("DE", (string?)clan["CCode"]));
        // A search by name is not limited to the player's language, although the same ccode is
        // sent.
        Assert.Contains(await Ask("get", "allow_private=true&mode=0&ccode=DE&name=teapot"), static clan => (string?)clan["CCode"] != "DE");
    }

    /// <summary>
    /// The refused rows have one flaw each: only spaces, too long, a line break, an offensive word,
    /// a name that is taken if case and spacing are ignored, and an emblem that is a path.
    /// </summary>
    [Theory]
    [InlineData("The Early Birds", "", "clan_emblem_swan", true)]
    [InlineData("   ", "", "clan_emblem_swan", false)]
    [InlineData("A name that is much longer than any clan's", "", "clan_emblem_swan", false)]
    [InlineData("Two\nlines", "", "clan_emblem_swan", false)]
    [InlineData("Shitty Birds", "", "clan_emblem_swan", false)]
    [InlineData("teapot  CLUB", "", "clan_emblem_swan", false)]
    [InlineData("Birds", "", "../state", false)]
    public async Task A_clan_needs_a_valid_and_unique_name(string name, string description, string emblem, bool isFounded)
    {
        var founded = await Found("me", name, description, emblem);
        // A refused foundation is still a successful answer, with an empty list in place of the
        // clan.
        Assert.Equal(isFounded ? 1 : 0, founded.Count());
        if (!isFounded) return;
        // Sending the same request again returns the same clan, so a lost answer does no harm. A
        // different name is refused, as the player already has a clan.
        Assert.Equal(founded[0]!["Id"], (await Found("me", name, description, emblem))[0]!["Id"]);
        Assert.Empty(await Found("me", "Another one", "", emblem));
        Assert.Equal("the name is taken", (string?)await Ask("check-name", $"name={name}&mode=0"));
    }

    [Fact]
    public async Task Members_can_only_do_what_their_role_allows_and_only_for_themselves()
    {
        string clan = await FoundWith("lead", "friend", "guest");
        // Found sets a minimum level of 20, so 19 is just too low.
        Assert.Empty(await Enter("beginner", clan, levels: 19));
        // Players see their own private id in the list, but not those of others.
        var ids = (await Ask("get", $"clan_id={clan}&user_id=guest&full=true"))[0]!["Players"]!.Select(static member => (string)member["Id"]!).ToArray();
        Assert.Contains("guest", ids);
        Assert.DoesNotContain("lead", ids);
        // The ids are asked for by another member, because players who ask about themselves get
        // their private id.
        string lead = await GetShownId("lead", clan, "guest"), friend = await GetShownId("friend", clan, "lead"),
            guest = await GetShownId("guest", clan, "lead");

        // The leader's public id is not enough to act for them.
        Assert.Equal(HttpStatusCode.Conflict, await Do("kick", $"clan_id={clan}&admin_id={lead}&target_id={friend}"));
        Assert.Equal(HttpStatusCode.Conflict, await Do("kick", $"clan_id={clan}&admin_id=guest&target_id={friend}"));
        Assert.Equal(HttpStatusCode.Conflict, await Do("change-role", $"clan_id={clan}&admin_id=guest&target_id={guest}&role=1"));
        Assert.Equal(HttpStatusCode.Conflict, await Do("save", $"clan_id={clan}&user_id=friend&name=Mine&emblem=clan_emblem_moon&type=0&min_level=20"));

        // With role 2 the friend can remove an ordinary member, but not the leader.
        Assert.Equal(HttpStatusCode.OK, await Do("change-role", $"clan_id={clan}&admin_id=lead&target_id={friend}&role=2"));
        Assert.Equal(HttpStatusCode.Conflict, await Do("kick", $"clan_id={clan}&admin_id=friend&target_id={lead}"));
        Assert.Equal(HttpStatusCode.OK, await Do("kick", $"clan_id={clan}&admin_id=friend&target_id={guest}"));
        // A player without a clan has an empty id there, not null.
        Assert.Equal("", (string?)(await Ask("get-user", "user_id=guest"))["ClanId"]);

        // The clan is not left without a leader: role 1 passes to the friend, who had role 2.
        Assert.Equal(HttpStatusCode.OK, await Do("leave", $"clan_id={clan}&user_id=lead"));
        Assert.Equal(1, (int)(await Ask("get-user", "user_id=friend"))["PlayerRole"]!);
    }

    [Fact]
    public async Task Only_players_accepted_by_the_leader_can_join_a_private_clan()
    {
        string clan = (string)(await Found("lead", "Closed Door", type: 1))[0]!["Id"]!;
        // Type 1 makes the clan private, so entering it directly gives an empty list even at a
        // sufficient level.
        Assert.Empty(await Enter("guest", clan));
        Assert.Equal("ok", (string?)await Ask("send-request", $"clanId={clan}&userId=guest&name=Guest&user_levels=30&{Look}"));
        Assert.Equal("the player is already send request to this clan",
            (string?)await Ask("send-request", $"clanId={clan}&userId=guest&name=Guest&user_levels=30&{Look}"));
        // The guest does not see the requests, not even their own; the leader does.
        Assert.Empty((await Ask("get", $"clan_id={clan}&user_id=guest&full=true"))[0]!["Requests"]!);
        // The request is listed as an id that the leader can pass on as target_id to accept it.
        string guest = (string)(await Ask("get", $"clan_id={clan}&user_id=lead&full=true"))[0]!["Requests"]!.First()!;
        Assert.Equal(HttpStatusCode.Conflict, await Do("handle-request", $"clan_id={clan}&admin_id=guest&target_id={guest}&resolution=1"));
        Assert.Equal(HttpStatusCode.OK, await Do("handle-request", $"clan_id={clan}&admin_id=lead&target_id={guest}&resolution=1"));
        // Being accepted is enough; the guest does not have to enter the clan afterwards.
        Assert.Equal(clan, (string?)(await Ask("get-user", "user_id=guest"))["ClanId"]);
    }

    [Fact]
    public async Task Players_who_ask_a_private_clan_and_continue_to_play_are_accepted()
    {
        // Takes a private clan with fewer than 28 members, so that there is room. The very high
        // level below rules out the clan's minimum level as an obstacle.
        string clan = (string)(await Ask("get", "limit=200&allow_private=true&mode=0"))
            .First(static clan => (int)clan["Type"]! == 1 && (int)clan["PlayersCount"]! < 28)["Id"]!;
        Assert.Equal("ok", (string?)await Ask("send-request", $"clanId={clan}&userId=me&name=Clover&user_levels=100000&{Look}"));
        Assert.Equal([clan], (await Ask("get-user", "user_id=me"))["Requests"]!.Select(static id => (string?)id));
        // The request is pending at first. Half an hour later the player is a member and the
        // request is gone.
        _clock.Now += TimeSpan.FromMinutes(30);
        var player = await Ask("get-user", "user_id=me");
        Assert.Equal((clan, 0), ((string?)player["ClanId"], player["Requests"]!.Count()));
    }

    [Fact]
    public async Task Lives_are_sent_to_members_who_ask_and_taken_once()
    {
        string clan = await FoundWith("lead", "friend");
        string lead = await GetShownId("lead", clan, "friend"), friend = await GetShownId("friend", clan, "lead");
        // Nobody has asked yet, so there is nothing to answer.
        Assert.Equal(HttpStatusCode.Conflict, await Do("send-live", $"clan_id={clan}&user_id=friend&target_user_id={lead}"));
        Assert.Equal(HttpStatusCode.OK, await Do("request-lives", $"clan_id={clan}&user_id=lead"));
        // A second request is refused while the first one is recent; four hours later, at the end
        // of the test, it is accepted.
        Assert.Equal(HttpStatusCode.Conflict, await Do("request-lives", $"clan_id={clan}&user_id=lead"));
        // Players cannot answer their own request.
        string self = await GetShownId("lead", clan, "lead");
        Assert.Equal(HttpStatusCode.Conflict, await Do("send-live", $"clan_id={clan}&user_id=lead&target_user_id={self}"));
        Assert.Equal(HttpStatusCode.OK, await Do("send-live", $"clan_id={clan}&user_id=friend&target_user_id={lead}"));
        // The same member can answer one request only once.
        Assert.Equal(HttpStatusCode.Conflict, await Do("send-live", $"clan_id={clan}&user_id=friend&target_user_id={lead}"));
        // Only one life is waiting, so taking two is refused as a whole and leaves that one in
        // place.
        Assert.Equal(HttpStatusCode.Conflict, await Do("take-lives", $"clan_id={clan}&user_id=lead&count=2"));
        // Simulates a lost answer to the first request, with a message from the player before the second one.
        for (int i = 0; i < 2; i++)
        {
            // The second round repeats report_id "first" after the life is gone and is still
            // answered with OK. The message in between has its own report_id, so remembering only
            // the latest one would not be enough. With "second" it is a new request, which finds
            // no life.
            Assert.Equal(HttpStatusCode.OK, await Do("take-lives", $"clan_id={clan}&user_id=lead&live_id={friend}&count=0&report_id=first"));
            Assert.Equal(HttpStatusCode.OK, await Do("send-message", $"clan_id={clan}&user_id=lead&message=Thanks&report_id=message"));
        }
        Assert.Equal(HttpStatusCode.Conflict, await Do("take-lives", $"clan_id={clan}&user_id=lead&live_id={friend}&count=0&report_id=second"));
        _clock.Now += TimeSpan.FromHours(4);
        Assert.Equal(HttpStatusCode.OK, await Do("request-lives", $"clan_id={clan}&user_id=lead"));
    }

    [Fact]
    public async Task Lives_wait_for_a_player_who_changes_clans_but_do_not_answer_their_next_request()
    {
        string old = await FoundWith("lead", "friend");
        // Fetched while both are in the clan. The ids stay valid after the change of clans, as
        // they are used again below.
        string lead = await GetShownId("lead", old, "friend"), friend = await GetShownId("friend", old, "lead");
        Assert.Equal(HttpStatusCode.OK, await Do("request-lives", $"clan_id={old}&user_id=friend"));
        Assert.Equal(HttpStatusCode.OK, await Do("send-live", $"clan_id={old}&user_id=lead&target_user_id={friend}"));
        Assert.Equal(HttpStatusCode.OK, await Do("kick", $"clan_id={old}&admin_id=lead&target_id={friend}"));
        // The leader leaves as well, so that both are free to meet again in the friend's new clan.
        Assert.Equal(HttpStatusCode.OK, await Do("leave", $"clan_id={old}&user_id=lead"));

        string clan = (string)(await Found("friend", "The Night Owls"))[0]!["Id"]!;
        Assert.Single(await Enter("lead", clan));
        Assert.Equal(HttpStatusCode.OK, await Do("request-lives", $"clan_id={clan}&user_id=friend"));
        // Accepted although the same sender's earlier life is still waiting, because that one
        // answered a request in the old clan.
        Assert.Equal(HttpStatusCode.OK, await Do("send-live", $"clan_id={clan}&user_id=lead&target_user_id={friend}"));
        var own = (await Ask("get-live-requests", $"clan_id={clan}&user_id=friend")).First(static member => (string?)member["Id"] == "friend");
        // Both lives are there, one from each clan, but only the second counts as an answer to the
        // current request.
        Assert.Equal([lead, lead], own["Lives"]!.Select(static id => (string)id!));
        Assert.Single(own["LiveRequests"]!);
        Assert.Equal(HttpStatusCode.OK, await Do("take-lives", $"clan_id={clan}&user_id=friend&count=2"));
    }

    [Fact]
    public async Task Servers_whose_clock_was_ahead_continue_and_keep_the_presents()
    {
        string clan = await FoundWith("lead");
        for (int i = 0; i < 2; i++)
        {
            // The present lasts an hour and the days are 24 hours apart, so the first one is over
            // when the second is brought.
            _clock.Now += TimeSpan.FromDays(1);
            long ends = _clock.Now.ToUnixTimeSeconds() + 3600;
            Assert.Equal(HttpStatusCode.OK, await Do("improve-clan", $"clan_id={clan}&user_id=lead&improve_type=1&improve_timeout={ends}"));
        }
        await _server.DisposeAsync();
        // Goes back to the time at which the test began. Everything the server has saved since
        // then now lies in the future.
        _clock.Now -= TimeSpan.FromDays(2);
        _server = new BackendServer(_folder, time: _clock);
        var presents = (await Ask("get", $"clan_id={clan}&user_id=lead&full=true"))[0]!["Improves"]!;
        // Others may have brought presents too, so only those of the leader are counted.
        Assert.Single(presents, static present => (string?)present["UserId"] == "lead");
    }

    /// <summary>
    /// Bodies are decoded like forms: %25 becomes %, and the bare &amp; ends the message. The first
    /// row therefore arrives as "&lt;b&gt;50%&lt;/b&gt;" and a space, which is why only the
    /// beginning is compared.
    /// </summary>
    [Theory]
    [InlineData("message=<b>50%25</b> & \"half\"", "<b>50%</b>", true)]
    [InlineData("message=  ", "", false)]
    [InlineData("message=shit", "", false)]
    [InlineData("message=no_sticker&type=103", "", false)]
    [InlineData("message=sticker_tea&type=103", "sticker_tea", true)]
    [InlineData("message=lakeside&alert=True", "lakeside", true)]
    public async Task The_chat_only_accepts_readable_texts(string message, string text, bool isTaken)
    {
        string clan = await FoundWith("lead");
        Assert.Equal(isTaken ? HttpStatusCode.OK : HttpStatusCode.Conflict, await Do("send-message", $"clan_id={clan}&user_id=lead&{message}"));
        // Someone who is not a member is refused whatever the text is.
        Assert.Equal(HttpStatusCode.Conflict, await Do("send-message", $"clan_id={clan}&user_id=stranger&{message}"));
        var entries = await Ask("get-messages", $"clan_id={clan}&user_id=lead&from=0&last_id=0");
        // The newest entry comes first. After a refused text it is still an entry of type 1,
        // whereas texts written by members have type 8.
        if (isTaken) Assert.StartsWith(text, (string?)entries[0]!["Message"]);
        else Assert.Equal(1, (int)entries[0]!["Type"]!);
        // Reading as a stranger gives an empty list, not an error.
        Assert.Empty(await Ask("get-messages", $"clan_id={clan}&user_id=stranger&from=0&last_id=0"));
    }

    [Fact]
    public async Task A_message_sent_again_after_many_others_appears_once()
    {
        string clan = await FoundWith("lead");
        // The text also serves as report_id, so the last "Hello" repeats the id of the first one
        // with 25 other messages in between. It is answered with OK but not shown again.
        foreach (string message in new[] { "Hello" }.Concat(Enumerable.Range(1, 25).Select(static number => $"{number}")).Append("Hello"))
        {
            Assert.Equal(HttpStatusCode.OK, await Do("send-message", $"clan_id={clan}&user_id=lead&message={message}&report_id={message}"));
            _clock.Now += TimeSpan.FromSeconds(2);
        }
        var entries = await Ask("get-messages", $"clan_id={clan}&user_id=lead&from=0&last_id=0");
        Assert.Single(entries, static entry => (string?)entry["UserId"] == "lead" && (string?)entry["Message"] == "Hello");
    }

    [Fact]
    public async Task A_clan_has_one_present_of_a_kind_at_a_time()
    {
        string clan = await FoundWith("lead", "friend");
        // Only 100 seconds ahead, while the present turns out to last an hour: the server decides
        // on the end itself.
        long expected = _clock.Now.ToUnixTimeSeconds() + 100;
        Assert.Equal(HttpStatusCode.OK, await Bring("lead", 2, expected));
        // The answer to the first request may have been lost.
        Assert.Equal(HttpStatusCode.OK, await Bring("lead", 2, expected));
        // The next one waits. Its giver may have closed the game when it begins.
        Assert.Equal(HttpStatusCode.OK, await Bring("friend", 2, expected));
        // One present is active and one is waiting, so there is no place for a third. The
        // different end times make these new requests; the same giver with the same time would
        // count as a repetition and be accepted.
        for (int i = 1; i < 30; i++) Assert.Equal(HttpStatusCode.Conflict, await Bring(i % 2 == 0 ? "lead" : "friend", 2, expected + i));
        // The restart shows that the active and the waiting present are both saved.
        await _server.DisposeAsync();
        _server = new BackendServer(_folder, time: _clock, seed: 1);
        long ends = await GetEnd();
        Assert.Equal(_clock.Now.ToUnixTimeSeconds() + 3600, ends);
        // One second after the end of the first present. The second one begins at that end and not
        // when somebody looks, so it ends exactly 3600 seconds later.
        _clock.Now += TimeSpan.FromSeconds(3601);
        Assert.Equal(ends + 3600, await GetEnd());
        // Another kind has a place of its own, even while a present of kind 2 is active.
        Assert.Equal(HttpStatusCode.OK, await Bring("friend", 3, expected));

        Task<HttpStatusCode> Bring(string user, int kind, long ends) =>
            Do("improve-clan", $"clan_id={clan}&user_id={user}&improve_type={kind}&improve_timeout={ends}");

        // Also fails if the waiting present is listed next to the active one, since it expects
        // exactly one of kind 2.
        async Task<long> GetEnd() => (long)Assert.Single(
            (await Ask("get", $"clan_id={clan}&user_id=lead&full=true"))[0]!["Improves"]!, static present => (int)present["ImproveType"]! == 2)["ImproveTimeout"]!;
    }

    [Fact]
    public async Task The_leader_sees_only_the_latest_requests_to_join()
    {
        string clan = (string)(await Found("lead", "Closed Door", type: 1))[0]!["Id"]!;
        // Guests 0 to 59 ask in turn. The 50 latest remain, which are 10 to 59, with the newest at
        // the end.
        for (int i = 0; i < 60; i++) Assert.Equal("ok", (string?)await Ask("send-request", $"clanId={clan}&userId=guest {i}&name={i}&user_levels=30&{Look}"));
        var asking = (await Ask("get", $"clan_id={clan}&user_id=lead&full=true"))[0]!["Requests"]!;
        Assert.Equal(50, asking.Count());
        Assert.Equal("59", (string?)(await Ask("get-user", $"user_id={asking.Last()}"))["Name"]);
        // Guest 0 has been dropped from the list and can ask again; a request that is still
        // pending would get a different answer.
        Assert.Equal("ok", (string?)await Ask("send-request", $"clanId={clan}&userId=guest 0&name=0&user_levels=30&{Look}"));
    }

    [Fact]
    public async Task A_new_clan_soon_has_members_who_answer()
    {
        string clan = await FoundWith("lead");
        // Waits for members first, as the answer and the lives below have to come from them.
        await Wait(async () => (int)(await Ask("get", $"clan_id={clan}&user_id=lead&full=true"))[0]!["PlayersCount"]! > 5);
        await Do("send-message", $"clan_id={clan}&user_id=lead&message=Hello");
        // The newest text comes first, so the condition is met as soon as someone has written
        // after the leader.
        await Wait(async () => (string)(await Ask("get-messages", $"clan_id={clan}&user_id=lead&from=0&last_id=0"))
            .First(static entry => (int)entry["Type"]! == 8)["UserId"]! != "lead");
        await Do("request-lives", $"clan_id={clan}&user_id=lead");
        await Wait(async () => (await Ask("get-live-requests", $"clan_id={clan}&user_id=lead"))
            .First(static member => (string)member["Id"]! == "lead")["Lives"]!.Count() == 5);
    }

    [Fact]
    public async Task Recent_messages_are_not_repeated()
    {
        string clan = await FoundWith("lead");
        // Twelve visits, seven hours apart, cover three and a half days, so the members have time
        // to write.
        for (int evening = 0; evening < 12; evening++)
        {
            _clock.Now += TimeSpan.FromHours(7);
            await Ask("get", $"clan_id={clan}&user_id=lead&full=true");
        }
        // The answer starts with the newest entry; ordering by id gives the order in which the
        // texts were written.
        string[] said =
        [
            .. (await Ask("get-messages", $"clan_id={clan}&user_id=lead&from=0&last_id=0")).Where(static entry => (int)entry["Type"]! == 8)
                .OrderBy(static entry => (long)entry["Id"]!).Select(static entry => (string)entry["Message"]!),
        ];
        // With only a few texts the comparison below would say little.
        Assert.True(said.Length > 10, $"They only said {said.Length} things");
        // Compares a text with up to four before it: the one at index 6 with those at 2 to 5, the
        // one at index 1 only with that at 0.
        for (int i = 1; i < said.Length; i++) Assert.DoesNotContain(said[i], said[Math.Max(0, i - 4)..i]);
    }

    [Fact]
    public async Task In_an_event_the_score_of_a_clan_is_the_sum_of_its_members()
    {
        // Fewer than 25 members leave room for the two players who join.
        string clan = (string)(await Ask("get", "min_level=20&min_players=12&allow_private=false&mode=0"))
            .First(static clan => (int)clan["PlayersCount"]! < 25)["Id"]!;
        Assert.Single(await Enter("me", clan));
        // May advance the clock by some days, so the sessions are started only afterwards.
        string live = await FindEvent(InterClan, clan);
        // A stranger gets null as data, because they name a clan that they do not belong to.
        Assert.Null((string?)await AskEvents("start", $"event_id={live}&user_id=stranger&clan_id={clan}"));
        string session = (string)(await AskEvents("start", $"event_id={live}&user_id=me&clan_id={clan}"))["session_id"]!;
        string own = $"event_id={live}&session_id={session}&user_id=me&clan_id={clan}";
        Assert.Single(await Enter("friend", clan));
        Assert.NotNull((string?)(await AskEvents("start", $"event_id={live}&user_id=friend&user_name=Friend&clan_id={clan}"))["session_id"]);
        _clock.Now += TimeSpan.FromHours(12);
        // The clock stands still from here on, so the members' own scores cannot change and the
        // difference is exactly the 1000 points.
        long before = await GetScore();
        using (var response = await PostEvents("profile/set-progress", $"{own}&progress=1000")) Assert.True(response.IsSuccessStatusCode);
        Assert.Equal(before + 1000, await GetScore());

        var members = await AskEvents("get-leaderboard", own);
        Assert.Equal("me", (string?)members[0]!["user_id"]);
        // Anyone who knows a player's id can act for them.
        Assert.Contains(members, static member => (string?)member["user_name"] == "Friend" && (string?)member["user_id"] != "friend");
        Assert.True(members.Count() > 12);
        // The list of members and the list of clans are separate answers, but must lead to the
        // same total.
        Assert.Equal(before + 1000, members.Sum(static member => (long)member["score"]!));

        async Task<long> GetScore()
        {
            // With inter-clan=true the same path lists clans instead of members. The player's own
            // clan is the single row whose "god" is true.
            var clans = await AskEvents("get-leaderboard", $"{own}&inter-clan=true");
            Assert.InRange(clans.Count(), 5, 50);
            return (long)clans.Single(static row => (bool)row["god"]!)["score"]!;
        }
    }

    /// <summary>
    /// These requests are malformed: a missing clan, a level that is not a number, a missing admin
    /// and a negative count. They get BadRequest, whereas a well-formed request that the rules
    /// forbid gets Conflict.
    /// </summary>
    [Theory]
    [InlineData("enter", "user_id=me")]
    [InlineData("get", "min_level=ten")]
    [InlineData("kick", "clan_id=1&target_id=you")]
    [InlineData("take-lives", "clan_id=1&user_id=me&count=-5")]
    public async Task Invalid_requests_get_an_error(string path, string body) => Assert.Equal(HttpStatusCode.BadRequest, await Do(path, body));

    /// <summary>Advances the time until the condition is met.</summary>
    async Task Wait(Func<Task<bool>> hasHappened)
    {
        // The condition is checked before the first minute passes and then once a minute, so it
        // must not depend on how often it asks the server.
        for (int minute = 0; !await hasHappened(); minute++)
        {
            Assert.True(minute < 120, "The condition was not met within two hours");
            _clock.Now += TimeSpan.FromMinutes(1);
        }
    }

    /// <summary>
    /// Entering gives a list with one clan on success and an empty one on refusal, so Assert.Single
    /// stops a test whose preparation has failed.
    /// </summary>
    async Task<string> FoundWith(string leader, params string[] others)
    {
        string clan = (string)(await Found(leader, "The Early Birds"))[0]!["Id"]!;
        foreach (string player in others) Assert.Single(await Enter(player, clan));
        return clan;
    }

    /// <summary>
    /// Uses the user's id as the name too, which is what GetShownId searches for. The list it
    /// returns is empty if the clan was refused.
    /// </summary>
    Task<JToken> Found(string user, string name, string description = "", string emblem = "clan_emblem_swan", int type = 0) =>
        Ask("create",
            $"clan_name={name}&description={description}&emblem={emblem}&type={type}&min_level=20&user_id={user}&user_name={user}&user_levels=50&{Look}");

    Task<JToken> Enter(string user, string clan, int levels = 50) =>
        Ask("enter", $"clan_id={clan}&user_id={user}&name={user}&user_levels={levels}&{Look}");

    /// <summary>
    /// The asker must be someone other than the player, unless the private id is wanted.
    /// </summary>
    async Task<string> GetShownId(string name, string clan, string asker) =>
        (string)(await Ask("get", $"clan_id={clan}&user_id={asker}&full=true"))[0]!["Players"]!.First(player => (string?)player["Name"] == name)["Id"]!;

    /// <summary>
    /// Fails on any error status, so a refusal must be tested with Do, or by the content of the
    /// data where the server answers a refusal with success.
    /// </summary>
    async Task<JToken> Ask(string path, string body)
    {
        using var response = await Post(path, body);
        Assert.True(response.IsSuccessStatusCode, $"{path} answers {response.StatusCode}");
        return JToken.Parse(await response.Content.ReadAsStringAsync())["data"]!;
    }

    /// <summary>Advances to a day on which the event is active.</summary>
    async Task<string> FindEvent(int type, string clan)
    {
        // Tries nine days in a row. The clock only advances after a day without the event, so on
        // return it stands at a time when the event is active.
        for (int day = 0; day < 9; day++, _clock.Now += TimeSpan.FromDays(1))
            if ((await AskEvents("get", $"clan_id={clan}")).FirstOrDefault(live => (int)live["event_type"]! == type) is { } live) return (string)live["id"]!;
        throw new InvalidOperationException("There is no such event");
    }

    /// <summary>
    /// Unlike Ask, this does not check the status, so callers have to look at the data.
    /// </summary>
    async Task<JToken> AskEvents(string path, string body)
    {
        using var response = await PostEvents(path, body);
        return JToken.Parse(await response.Content.ReadAsStringAsync())["data"]!;
    }

    Task<HttpResponseMessage> PostEvents(string path, string body) =>
        _client.PostAsync($"{_server.Address}/quillmere/events/api/v8/{path}", new StringContent(body, Encoding.UTF8));

    async Task<HttpStatusCode> Do(string path, string body)
    {
        using var response = await Post(path, body);
        return response.StatusCode;
    }

    Task<HttpResponseMessage> Post(string path, string body) =>
        _client.PostAsync($"{_server.Address}/quillmere/clans/api/v3/{path}", new StringContent(body, Encoding.UTF8));

    sealed class Clock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 12, 24, 18, 0, 0, TimeSpan.Zero);

        /// <summary>
        /// Only the time of day is replaced. Timers made through this provider would still run in
        /// real time.
        /// </summary>
        public override DateTimeOffset GetUtcNow() => Now;
    }
}
