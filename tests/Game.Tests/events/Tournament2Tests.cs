/*
 * Checks that each win in a row earns the next entry of multiplicators, and that the last entry
 * repeats: four wins give 1, 5, 20 and 20.
 */
using events.tournament;
using model.config;
using model.content;
using model.events.server;

namespace tests.events;

public sealed class Tournament2Tests : ServerEventTests
{
    [Fact]
    public void Consecutive_wins_give_more_and_more_points()
    {
        RunningGame.System.SystemModel.ServerEventsModel.Events =
            [
                new Tournament2EventModel
                {
                    Id = "tournament_2", Type = ServerEventType.ServerTournament2, StartLevel = 13, EventPacks = new EventPacks(),
                    multiplicators = [1, 5, 20],
                },
            ];
        var cup = Join<Tournament2EventController>();
        int[] scores = [.. Enumerable.Range(0, 4).Select(_ => Win(cup))];
        Assert.Equal([1, 5, 20, 20], scores);
    }

    int Win(Tournament2EventController cup)
    {
        // Calls the inherited Win, which steps two frames, so the controller has counted the level
        // before its points are read.
        Win();
        return cup.Data.lastLevelCollectedGoals;
    }
}
