using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace backend;

/// <summary>Which variants of live features the players get: all of them the usual ones.</summary>
sealed class SegmentEndpoints(TimeProvider time)
{
    static readonly TimeSpan Season = TimeSpan.FromDays(30);

    readonly string[] _battlePasses = [.. Configuration.Read("battle_pass.json")["list"]!.Select(static pass => (string)pass["id"]!)];

    public void Map(IEndpointRouteBuilder routes)
    {
        Answer.To(routes, "/quillmere/segmentation/api/v1/get-events-segment", static _ => Answer.Data(""));
        Answer.To(routes, "/quillmere/segmentation/api/v1/get-bp-segment", GetBattlePass);
    }

    /// <summary>The passes follow each other, a month each.</summary>
    IResult GetBattlePass(Parameters parameters)
    {
        long now = time.GetUtcNow().ToUnixTimeSeconds(), season = (long)Season.TotalSeconds;
        return Answer.Data(new { Status = 0, id = _battlePasses[now / season % _battlePasses.Length], time_until_end = season - now % season });
    }
}
