using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace backend;

/// <summary>Keeps the latest of what the game reports.</summary>
sealed class StatisticEndpoints(Database database)
{
    const int Kept = 10_000;
    const string Refusal = "arguments error";

    public void Map(IEndpointRouteBuilder routes)
    {
        foreach (string build in new[] { "android", "test" })
        {
            routes.MapPost($"/{build}/spack", KeepMany);
            routes.MapPost($"/{build}/validate", static () => "validated");
            routes.MapPost($"/{build}/{{type}}", KeepOne);
        }
    }

    async Task<string> KeepOne(string type, HttpRequest request) => Keep(type, await Parameters.ReadText(request));

    /// <summary>Each begins with its type, as in <c>qrytp=actions&amp;…</c></summary>
    async Task<string> KeepMany(HttpRequest request)
    {
        string[] events;
        try
        {
            events = [.. JToken.Parse(await Parameters.ReadText(request)).SelectTokens("$..*").OfType<JValue>().Select(static text => $"{text.Value}")];
        }
        catch (JsonException)
        {
            return Refusal;
        }
        foreach (string one in events)
            if (one.Split('&', 2) is not [var type, var text] || Keep(type.Replace("qrytp=", ""), text) == Refusal) return Refusal;
        return "ok";
    }

    string Keep(string type, string text)
    {
        if (text == "") return Refusal;
        database.Change("INSERT INTO statistics (type, event) VALUES (@0, @1); DELETE FROM statistics WHERE id <= last_insert_rowid() - @2", type, text, Kept);
        return "ok";
    }
}
