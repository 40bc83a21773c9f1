/*
 * Checks the records of server events and their adverts: their fixed places in the binary form,
 * the reading of unknown kinds, the link between a record and its configuration, and what a new
 * session clears. The tests of kinds fill an item through KindList and hand it to CheckPlaces,
 * which walks through the encoded bytes by hand. Those places are a contract with data that is
 * already written, so moving a member to another key breaks these tests even if it still survives
 * a round trip. The other tests build records directly and call Update, Reset or SaveOldPlayers.
 */
using MessagePack;
using model.config;
using model.events.server;
using model.user;
using tests.user;

namespace tests.events;

public class ServerEventRecordTests : StateTest
{
    /// <summary>
    /// The ranges are pairs of first and last key, both included: 24, 29 means keys 24 to 29. They
    /// hold what is particular to a kind, while 0 to 9, 22 to 23 and 100 to 105 are filled for all
    /// kinds listed here. ServerTournament2 and AnanasTournament share number 2 and the same
    /// places.
    /// </summary>
    [Theory]
    [InlineData(ServerEventType.ServerTournament, 0, 24, 26)]
    [InlineData(ServerEventType.Race, 1, 24, 29)]
    [InlineData(ServerEventType.ServerTournament2, 2, 24, 26, 30, 33)]
    [InlineData(ServerEventType.AnanasTournament, 2, 24, 26, 30, 33)]
    [InlineData(ServerEventType.ClanCascade, 3, 24, 35)]
    [InlineData(ServerEventType.ClanRuler, 4, 24, 32)]
    [InlineData(ServerEventType.InterClan, 5, 24, 33)]
    [InlineData(ServerEventType.FloralDash, 6, 24, 28, 30, 34)]
    [InlineData(ServerEventType.BattleRoyal, 7, 24, 29, 31, 35)]
    public void Every_kind_has_its_places_in_the_configuration_and_survives_in_the_state(ServerEventType type, int union, params int[] ranges)
    {
        var models = KindList.ReadFilled<ServerEventsModel>("Events", "Type", type);
        CheckPlaces(models, union, 106, [0, 9, 22, 23, .. ranges, 100, 105]);
        KindList.ReadFilled<ServerEvents>("Active", "Type", type);
    }

    [Theory]
    [InlineData(ServerEventAdType.ClanCascade, 0)]
    [InlineData(ServerEventAdType.ClanRuler, 1)]
    [InlineData(ServerEventAdType.InterClan, 2)]
    public void All_types_of_adverts_keep_their_places_and_survive_in_the_state(ServerEventAdType type, int union)
    {
        // Adverts leave no gaps: all 12 places, 0 to 11, are filled whatever the kind.
        CheckPlaces(KindList.ReadFilled<ServerEventsAdModel>("Events", "Type", type), union, 12, [0, 11]);
        KindList.ReadFilled<ServerEventsAd>("Active", "Type", type);
    }

    [Fact]
    public void Unknown_kinds_do_not_affect_the_others()
    {
        // A kind may be given by name or by number; 15 is read as BattleRoyal. Items with 13, 99
        // or no kind are left out, and the rest of the list is still read, in its order.
        const string Mixed = """[{ "Type": "Race" }, { "Type": 13 }, { "Type": 99 }, { }, { "Type": 15 }]""";
        Assert.Equal([typeof(RaceEventModel), typeof(BattleRoyalModel)],
            RecordJson.Read<ServerEventsModel>($$"""{ "Events": {{Mixed}} }""").Events.Select(model => model.GetType()));
        Assert.Equal([typeof(RaceEventData), typeof(BattleRoyalData)],
            RecordJson.Read<ServerEvents>($$"""{ "Active": {{Mixed}} }""").Active.Select(active => active.GetType()));
    }

    [Fact]
    public void Records_find_their_configurations_again_or_are_removed()
    {
        SystemModel.ServerEventsModel.Events =
        [
            new RaceEventModel { Id = "race" }, new DashEventModel { Id = "other now" }, new DashEventModel { Id = "dash" },
        ];
        SystemModel.ServerEventsAdModel.Events = [new InterClanAdModel { Id = "advert" }];
        // Both the id and the kind must match. "other now" has a configuration, but for a dash, so
        // the tournament record with that id goes just like "gone". A single Update is enough to
        // remove them.
        var events = new ServerEvents
        {
            Active =
            [
                new RaceEventData { Id = "race" }, new TournamentEventData { Id = "gone" }, new TournamentEventData { Id = "other now" },
                new DashEventData { Id = "dash" },
            ],
        };
        events.Update();
        // The surviving records must point to the very objects in SystemModel, so the dash is
        // linked to the third configuration and not to the other dash before it.
        Assert.Equal([SystemModel.ServerEventsModel.Events[0], SystemModel.ServerEventsModel.Events[2]], events.Active.Select(active => active.Proto));

        var adverts = new ServerEventsAd { Active = [new ClanRulerAdData { Id = "gone" }, new InterClanAdData { Id = "advert" }] };
        adverts.Update();
        Assert.Same(SystemModel.ServerEventsAdModel.Events[0], Assert.Single(adverts.Active).Proto);
    }

    [Fact]
    public void A_record_begins_as_the_server_says_and_pauses_for_a_daily_level()
    {
        var model = new DashEventModel
        {
            Id = "dash", Type = ServerEventType.FloralDash, ServerName = "7", SessionId = "s", EndTime = Now, BotComplexity = 2, SessionDuration = 3600,
            GroupId = "g",
        };
        var dash = new DashEventData(model);
        // The constructor copies the values of the configuration into the record. FinishIndex
        // comes from nowhere in it and begins at -1, since 0 is a valid index.
        Assert.Equal((model, "dash", ServerEventType.FloralDash, "7", "s", Now, 2, 3600, "g", -1),
            (dash.proto, dash.Id, dash.Type, dash.ServerName, dash.SessionId, dash.EndTimestamp, dash.BotComplexity,
                dash.SessionDuration, dash.GroupId, dash.FinishIndex));

        dash.DeactivatedForDailyLevel = true;
        Assert.True(dash.IsPaused);
        dash.DeactivatedForDailyLevel = false;
        Assert.False(dash.IsPaused);
    }

    [Fact]
    public void A_new_session_forgets_the_score_but_not_what_has_been_given()
    {
        var race = new RaceEventData { raceState = RaceState.Reward, userMaxPlace = 2, raceFinish = true, winCount = 2, startRewardGet = true };
        // Only the state of the race itself goes back to its beginning; the win count and the mark
        // of the start reward that was given outlast the session.
        race.Reset();
        Assert.Equal((RaceState.Waiting, 0, false, 2, true), (race.raceState, race.userMaxPlace, race.raceFinish, race.winCount, race.startRewardGet));

        var clans = new InterClanData
        {
            SessionId = "s", tournamentRewardGet = true, rewardsIndexesGet = [1], State = InterClanState.no_places, players = [new LeaderboardPlayer()],
        };
        // The board has to be saved before Reset, which empties the current one. For clans Reset
        // clears the saved board and the claimed rewards as well, unlike the tournament below.
        clans.SaveOldPlayers();
        Assert.Equal(clans.players, clans.oldClans);
        clans.Reset();
        Assert.Equal(("", false, InterClanState.ok), (clans.SessionId, clans.tournamentRewardGet, clans.State));
        Assert.Equal((0, 0, 0), (clans.rewardsIndexesGet.Count, clans.players.Count, clans.oldClans.Count));

        // The previous board is needed even after the end of the event.
        var tournament = new TournamentEventData { players = [new LeaderboardPlayer()] };
        tournament.SaveOldPlayers();
        tournament.Reset();
        Assert.Single(tournament.oldPlayers);
    }

    [Fact]
    public void A_variant_brings_its_own_stages()
    {
        var clans = new ClanCascadeModel { StartLevel = 30, StageRewards = [new(), new(), new()] };
        // The two stages of the text replace all three old ones instead of being added or merged.
        // StartLevel is not mentioned and keeps its 30.
        RecordJson.Fill(clans, """{ "StageRewards": [{ "min": 5 }, { "min": 9 }] }""");
        Assert.Equal([5, 9], clans.StageRewards.Select(stage => stage.min));
        Assert.Equal(30, clans.StartLevel);
    }

    [Theory]
    [InlineData(-1, 1), InlineData(1, 5), InlineData(9, 20)]
    public void Longer_winning_streaks_use_the_last_multiplier(int wins, int pineapples)
    {
        // The number of wins is an index into the list, limited at both ends: -1 gives the first
        // value, 1; 1 gives 5; 9 gives the last, 20. An empty list gives 1, which leaves a score
        // as it is.
        Assert.Equal(pineapples, new Tournament2EventModel { multiplicators = [1, 5, 20] }.GetMultiplicator(wins));
        Assert.Equal(1, new Tournament2EventModel().GetMultiplicator(wins));
    }

    /// <summary>Checks a list with one event: the number of its kind, and an array with values only in these ranges.</summary>
    static void CheckPlaces<T>(T models, int union, int count, int[] ranges) where T : class
    {
        byte[] bytes = RecordCodec.Write(models);
        // The round trip alone would not notice two members that have swapped keys, so the places
        // are checked separately below.
        Assert.Equal(RecordJson.Write(models), RecordJson.Write(RecordCodec.Read<T>(bytes)));

        var reader = new MessagePackReader(bytes);
        // Each call moves the reader on, so the order within the tuple matters. The layout is a
        // record with one member, a list of one event, a pair of kind number and body, and the
        // body with its count of places.
        Assert.Equal((1, 1, 2, union, count),
            (reader.ReadArrayHeader(), reader.ReadArrayHeader(), reader.ReadArrayHeader(), reader.ReadInt32(), reader.ReadArrayHeader()));
        var filled = new List<int>();
        // TryReadNil consumes an empty place; a filled one has to be skipped whole, or the next
        // key would be read from inside it.
        for (int key = 0; key < count; key++)
            if (!reader.TryReadNil())
            {
                filled.Add(key);
                reader.Skip();
            }
        Assert.Equal(ranges.Chunk(2).SelectMany(range => Enumerable.Range(range[0], range[1] - range[0] + 1)), filled);
    }
}
