/*
 * Receives the game's event reports as form-encoded text, keeps the newest in the statistics
 * table, and answers when a player was last heard from. Each of the two build prefixes gets the
 * same routes, whose handlers run through the database's Do and return a short text for the game.
 * Single and packed reports end in the same insert, which also trims the table. A deletion report
 * goes to the player deletion instead, and the last-online lookup searches the stored text itself.
 */
using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.AspNetCore.WebUtilities;
using model.requests;
using Newtonsoft.Json;

namespace backend;

/// <summary>Stores the latest reports of the game, and deletes players who ask for it.</summary>
sealed class StatisticEndpoints(Database database, PlayerDeletion players)
{
    const int Kept = 10_000, MostInPack = 100;
    const string Refusal = "arguments error";

    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapPost(LastOnline.Path, Answer.Limit(Answer.LongestRequest, async context =>
            Results.Text(FindLastOnline(await Parameters.ReadText(context.Request)) ?? LastOnline.NoRecord)));
        foreach (string build in new[] { "android", "test" })
        {
            Map("spack", (_, text) => KeepMany(text));
            Map("validate", static (_, _) => "validated");
            Map("deleted_user", (_, text) => Delete(text));
            // Routing prefers the literal paths above to this parameter, so only other names
            // arrive here as a type.
            Map("{type}", Keep);

            void Map(string path, Func<string, string, string> answer) => routes.MapPost($"/{build}/{path}", Answer.Limit(Answer.LongestState, async context =>
            {
                string text = await Parameters.ReadText(context.Request);
                return Results.Text(await database.Do(() => answer($"{context.Request.RouteValues["type"]}", text)));
            }));
        }
    }

    /// <summary>Stores several reports, or none. Each begins with its type, as in <c>qrytp=actions&amp;…</c></summary>
    string KeepMany(string text)
    {
        List<string> events = [];
        try
        {
            // With date parsing on, a string that looks like a date would become a Date token and
            // be skipped below.
            using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
            // Reading stops at 101 strings, one more than allowed, so that the check below can
            // tell a pack that is too long from a full one.
            while (reader.Read() && events.Count <= MostInPack)
                if (reader.TokenType == JsonToken.String) events.Add((string)reader.Value!);
        }
        catch (JsonException)
        {
            return Refusal;
        }
        var split = events.ConvertAll(static one => one.Split('&', 2));
        // All reports are checked before the first is stored. One without "&" splits into a single
        // part and refuses the whole pack.
        if (events.Count is 0 or > MostInPack || !split.TrueForAll(static one => one is [_, var rest] && IsEvent(rest))) return Refusal;
        foreach (string[] one in split) Keep(one[0].Replace("qrytp=", ""), one[1]);
        return "ok";
    }

    /// <summary>Deletes the player who sends the event, which is not stored either.</summary>
    string Delete(string text)
    {
        if (!IsEvent(text)) return Refusal;
        var fields = QueryHelpers.ParseQuery(text);
        players.Delete(Get("user_id"), Get("device_id"), isSignedOut: Get("signed_out") == "1");
        return "ok";

        string Get(string name) => $"{fields.GetValueOrDefault(name)}";
    }

    /// <summary>Returns the time of the last event that has arrived from a player, or null if there is none.</summary>
    string? FindLastOnline(string form)
    {
        // Events hold escaped values, so the id is escaped before the search. The "&" on both
        // sides keeps player 12 from matching 123, but also means that a user_id in first or last
        // place is not found.
        string user = Uri.EscapeDataString($"{QueryHelpers.ParseQuery(form).GetValueOrDefault("user_id")}");
        var events = database.Read(
            "SELECT event FROM statistics WHERE instr(event, '&user_id=' || @0 || '&') > 0 ORDER BY id DESC LIMIT 1", static row => row.GetString(0), user);
        return events is [var last] && uint.TryParse(QueryHelpers.ParseQuery(last).GetValueOrDefault("pst_time"), out uint seconds)
            ? DateTimeOffset.FromUnixTimeSeconds(seconds).ToOffset(LastOnline.Zone).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture)
            : null;
    }

    /// <summary>
    /// Empty text is refused too, since it splits into one empty field without "=".
    /// </summary>
    static bool IsEvent(string text) => text.Split('&').All(static field => field.Contains('='));

    string Keep(string type, string text)
    {
        if (!IsEvent(text)) return Refusal;
        // If the new row has id 10,050, rows up to 50 are deleted and 10,000 ids remain.
        database.Change("INSERT INTO statistics (type, event) VALUES (@0, @1); DELETE FROM statistics WHERE id <= last_insert_rowid() - @2", type, text, Kept);
        return "ok";
    }
}
