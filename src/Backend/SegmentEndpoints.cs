using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace backend;

/// <summary>Which variants of live features the players get: all of them the usual ones.</summary>
sealed class SegmentEndpoints(Testers testers, TimeProvider time)
{
    static readonly TimeSpan Season = TimeSpan.FromDays(30);

    /// <summary>The first of the passes began then.</summary>
    static readonly DateTimeOffset FirstSeason = new(2026, 12, 3, 0, 0, 0, TimeSpan.Zero);

    readonly string[] _battlePasses = [.. Configuration.Read("battle_pass.json")["list"]!.Select(static pass => (string)pass["id"]!)];

    public void Map(IEndpointRouteBuilder routes)
    {
        Answer.To(routes, "/quillmere/segmentation/api/v1/get-events-segment", static _ => Answer.Data(""));
        Answer.To(routes, "/quillmere/segmentation/api/v1/get-bp-segment", GetBattlePass);
    }

    /// <summary>The passes follow each other, a month each.</summary>
    IResult GetBattlePass(Parameters parameters)
    {
        long season = (long)Season.TotalSeconds,
            sinceFirst = time.GetUtcNow().ToUnixTimeSeconds() + testers.GetOffset(parameters) - FirstSeason.ToUnixTimeSeconds();
        // Clocks that go wrong may also be before it.
        long number = Math.DivRem(sinceFirst, season, out long passed);
        if (passed < 0) (number, passed) = (number - 1, passed + season);
        int turn = (int)(number % _battlePasses.Length + _battlePasses.Length) % _battlePasses.Length;
        return Answer.Data(new { Status = 0, id = _battlePasses[turn], time_until_end = season - passed });
    }
}
