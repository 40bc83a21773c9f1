/*
 * Plays the timed events against the servers: a race, a tournament and a battle. Each test first
 * calls FindLive, which moves the server's clock to a day on which the wanted event has just
 * begun, then joins with StartEvent and uses the session id from the returned row for everything
 * else. The tests move the clock further to see what the other players do and what is still
 * allowed after the end.
 */
using model.user;
using server;

namespace tests.server;

public sealed class EventTests : IDisposable
{
    readonly ServedGame _served = new(30);

    static EventsRequestController Events => ServedGame.Requests.EventsRequestController;

    public void Dispose() => _served.Dispose();

    [Fact]
    public void A_race_is_listed_joined_and_won()
    {
        var race = FindLive(ServerType.Race);
        Assert.InRange(_served.Now.ToUnixTimeSeconds(), race.startTime, race.startTime + race.duration);
        var row = _served.Wait(Events.StartEvent(race.id!))!;
        Assert.Equal((ServedGame.PlayerName, true, 0), (row.user_name, row.god, row.score));
        Assert.Equal(5, GetBoard().Length);

        // Each call adds to the score, so eight calls reach 8, the end of the race.
        for (int i = 0; i < 8; i++) Assert.True(_served.Wait(Events.EventProgress(race.id!, row.session_id!, 1)));
        Assert.Equal(("player", 8), (GetBoard()[0].user_id, GetBoard()[0].score));
        // However fast the player is, somebody is close behind.
        Assert.InRange(GetBoard()[1].score, 6, 7);

        // The others arrive too, and stop there.
        _served.Now += TimeSpan.FromHours(12);
        // Twelve hours would be enough for more than 8 points, so this shows that the others are
        // limited to the length of the race.
        Assert.All(GetBoard(), static racer => Assert.Equal(8, racer.score));

        Assert.True(_served.Wait(Events.AchieveReward(race.id!, row.session_id!, 1)));
        Assert.True(_served.Wait(Events.AchieveReward(race.id!, row.session_id!, 4)));
        // The rewards are collected: after 1 and 4 the profile contains 5 and not just the last
        // one.
        Assert.Equal(5, _served.Wait(Events.GetEventProfile(race.id!, row.session_id!))!.achieved_reward);
        Assert.True(_served.Wait(Events.ResetEvent(race.id!, row.session_id!)));
        // The reset applies to the others as well, although the clock has not been turned back.
        // The session id stays valid.
        Assert.All(GetBoard(), static racer => Assert.Equal(0, racer.score));

        // Asks the servers again on every call, so a change of score or clock shows at once.
        EventPlayerModel[] GetBoard() => _served.Wait(Events.GetEventLeaderboard(race.id!, row.session_id!))!;
    }

    [Fact]
    public void Only_its_player_can_change_a_session_and_only_during_the_event()
    {
        var tournament = FindLive(ServerType.Tournament);
        var row = _served.Wait(Events.StartEvent(tournament.id!))!;
        // Joining twice returns the same session, so a repeated request does not start over.
        Assert.Equal(row.session_id, _served.Wait(Events.StartEvent(tournament.id!))!.session_id);
        Assert.False(_served.Wait(Events.EventProgress(tournament.id!, "another", 5)));
        // The session id is right this time, but the request now comes from somebody else.
        RunningGame.System.User.statisticData.userId = "another player";
        Assert.False(_served.Wait(Events.EventProgress(tournament.id!, row.session_id!, 5)));
        RunningGame.System.User.statisticData.userId = "player";

        // This many wins are impossible.
        for (int i = 0; i < 2; i++) Assert.True(_served.Wait(Events.EventProgress(tournament.id!, row.session_id!, 2_000_000_000)));
        Assert.Equal(10_000_000, _served.Wait(Events.GetEventProfile(tournament.id!, row.session_id!))!.score);

        // Points can arrive late, but not after the prize has been taken.
        _served.Now = DateTimeOffset.FromUnixTimeSeconds(tournament.startTime + tournament.duration + 60);
        Assert.True(_served.Wait(Events.EventProgress(tournament.id!, row.session_id!, 5)));
        _served.Wait(Events.CompleteEvent(tournament.id!, row.session_id!, -1, -1));
        Assert.False(_served.Wait(Events.EventProgress(tournament.id!, row.session_id!, 5)));
        // Nobody can join any more, but the final table with its 50 players can still be read.
        _served.Now += TimeSpan.FromDays(5);
        Assert.Null(_served.Wait(Events.StartEvent(tournament.id!)));
        Assert.Equal(50, _served.Wait(Events.GetEventLeaderboard(tournament.id!, row.session_id!))!.Length);
    }

    [Fact]
    public void In_the_battle_fewer_players_are_left_at_every_step()
    {
        var battle = FindLive(ServerType.BattleRoyal);
        var row = _served.Wait(Events.StartEvent(battle.id!))!;
        // One hour in milliseconds, while the times of the event itself are in seconds.
        Assert.Equal(3_600_000, row.session_duration);
        // Counts for each of the eight stages who still has points.
        var left = Enumerable.Range(1, 8)
            .Select(stage => _served.Wait(Events.GetEventLeaderboard(battle.id!, row.session_id!, stage))!.Count(
                static one => one.score > 0)).ToArray();
        Assert.Equal(99, left[0]);
        // Equal numbers in a row are allowed; the count just must not rise.
        Assert.Equal(left.OrderDescending(), left);
        Assert.InRange(left[^1], 1, 30);
        // Another battle on a second computer does not stop the one on the first.
        _served.Now += TimeSpan.FromMinutes(1);
        Assert.NotNull(_served.Wait(Events.StartEvent(battle.id!)));
        Assert.NotNull(_served.Wait(Events.GetEventLeaderboard(battle.id!, row.session_id!, 1)));
    }

    /// <summary>Advances to the day on which an event of this type begins. Its last day would be too short for a test.</summary>
    EventRequest FindLive(ServerType type)
    {
        // The clock stays where the event was found, because returning skips the step to the next
        // day. The tests count their own times from there.
        for (int day = 0; day < 9; day++, _served.Now += TimeSpan.FromDays(1))
        {
            var live = _served.Wait(Events.GetEventsAsync())!;
            Assert.Equal(4, live.Length);
            // Both times are in seconds. An event that began 24 hours ago or earlier is passed
            // over, and the search goes on until the next one of its type begins.
            if (live.FirstOrDefault(found => found.event_type == type && found.startTime > _served.Now.ToUnixTimeSeconds() - 24 * 60 * 60) is { } found)
                return found;
        }
        throw new InvalidOperationException($"There is never a {type}");
    }
}
