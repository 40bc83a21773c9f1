using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using model.config;
using model.requests;
using model.user;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace backend;

/// <summary>
/// Stores the latest state of each device for an account. If another device has newer progress, the answer contains one state if this device only has
/// to catch up, or both if the player has to choose.
/// </summary>
sealed class StateEndpoints(Database database)
{
    const string Path = "/quillmere";

    /// <summary>Data that counts as the player's progress.</summary>
    static readonly string[] Earned =
    [
        nameof(UserData.MaxCompletedMatch3Level), nameof(UserData.stars), nameof(UserData.money), nameof(UserData.quests), nameof(UserData.worldState),
        nameof(UserData.boosters), nameof(UserData.start_boosters), nameof(UserData.collectiblesData),
    ];

    public void Map(IEndpointRouteBuilder routes)
    {
        Answer.To<SaveStateRequest>(routes, Path, Answer.LongestState, Save);
        Answer.To<LinkStateRequest>(routes, Path, Answer.LongestState, Save);
        Answer.To<RemoveStateRequest>(routes, Path, Answer.LongestState, request => database.Do(() => Remove(request)));
    }

    async Task<IResult> Save(StateRequest request)
    {
        string device = request.device_id, state = request.state;
        if (device == "") return Results.BadRequest();
        try
        {
            if (request.encrypted == true) state = RequestEncoder.DecodeRequest(state, device);
            if (state != "" && !IsObject(state)) return Results.BadRequest();
        }
        catch (Exception failure) when (failure is FormatException or JsonException)
        {
            return Results.BadRequest();
        }
        // Without a linked account, each device has its own.
        string account = request.auth_id is { Length: > 0 } linked ? $"account {linked}" : $"device {device}";
        var answer = state == "" ? Find(account) : await database.Do(() => Keep(account, device, state, isForced: request.force == true));
        return Results.Text(RequestEncoder.GetEncodeState(RecordJson.Write(answer), device));
    }

    /// <summary>Checks the text without keeping its parts, which would need much more memory than the text.</summary>
    static bool IsObject(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
        if (!reader.Read() || reader.TokenType != JsonToken.StartObject) return false;
        reader.Skip();
        return reader.TokenType == JsonToken.EndObject && !reader.Read();
    }

    /// <summary>Returns the states of the account, newest first, for a game that has none.</summary>
    ServerSaveResponse Find(string account)
    {
        var held = database.Read("SELECT state FROM states WHERE account = @0 ORDER BY revision DESC", static row => row.GetString(0), account);
        return new ServerSaveResponse { wasConflict = held.Count > 0, states = held };
    }

    ServerSaveResponse Keep(string account, string device, string state, bool isForced)
    {
        var held = database.Read("SELECT device, revision, state FROM states WHERE account = @0 ORDER BY revision DESC",
            static row => (Device: row.GetString(0), Revision: row.GetInt64(1), State: row.GetString(2)), account);
        if (!isForced && held is [var newest, ..] && newest.Device != device && !IsSame(newest.State, state))
        {
            var own = held.Find(one => one.Device == device);
            return new ServerSaveResponse
            {
                wasConflict = true, states = own.State != null && IsSame(own.State, state) ? [newest.State] : [state, newest.State],
            };
        }
        database.Change("INSERT OR REPLACE INTO states (account, device, revision, state) VALUES (@0, @1, @2, @3)",
            account, device, held.FirstOrDefault().Revision + 1, state);
        return new ServerSaveResponse();
    }

    IResult Remove(RemoveStateRequest request)
    {
        database.Change("DELETE FROM states WHERE account = @0 AND device = @1", $"account {request.auth_id}", request.device_id);
        return Results.Ok();
    }

    /// <summary>Whether the player has made no progress between the two. Clocks and counters are ignored.</summary>
    static bool IsSame(string one, string other)
    {
        var (first, second) = (RecordJson.Parse(one), RecordJson.Parse(other));
        return Earned.All(name => JToken.DeepEquals(first[name], second[name]));
    }
}
