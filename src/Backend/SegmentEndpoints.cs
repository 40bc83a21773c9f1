using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using model.requests;

namespace backend;

/// <summary>Assigns variants of live features to players. All players get the default ones.</summary>
sealed class SegmentEndpoints(Testers testers, TimeProvider time)
{
    const string Path = "/quillmere/segmentation/api/v1";

    static readonly TimeSpan Season = TimeSpan.FromDays(30);

    /// <summary>Start of the first season.</summary>
    static readonly DateTimeOffset FirstSeason = new(2026, 12, 3, 0, 0, 0, TimeSpan.Zero);

    readonly string[] _battlePasses = [.. Configuration.Read("battle_pass.json")["list"]!.Select(static pass => (string)pass["id"]!)];

    public void Map(IEndpointRouteBuilder routes)
    {
        Answer.To<EventSegmentRequest>(routes, Path, static request => Answer.Data(request, ""));
        Answer.To<BattlePassSegmentRequest>(routes, Path, GetBattlePass);
    }

    /// <summary>Returns the current season. Each lasts a month.</summary>
    IResult GetBattlePass(BattlePassSegmentRequest request)
    {
        long season = (long)Season.TotalSeconds,
            sinceFirst = time.GetUtcNow().ToUnixTimeSeconds() + testers.GetOffset(request) - FirstSeason.ToUnixTimeSeconds();
        // A wrong clock can also be before the first season.
        long number = Math.DivRem(sinceFirst, season, out long passed);
        if (passed < 0) (number, passed) = (number - 1, passed + season);
        int turn = (int)(number % _battlePasses.Length + _battlePasses.Length) % _battlePasses.Length;
        return Answer.Data(request, new BattlePassServerResponse { id = _battlePasses[turn], time_until_end = season - passed });
    }
}
