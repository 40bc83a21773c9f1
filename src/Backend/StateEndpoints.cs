using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using model.config;
using model.events;
using model.events.local;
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
    const string Path = "/quillmere", Account = "account ";
    const string Pools = $"{nameof(UserData.additionalLives)}.{nameof(AdditionalLivesData.LivesDictionary)}.*";
    const string Profile = nameof(UserData.userProfile);
    const string Stamps = nameof(UserData.battlePassData);

    public void Map(IEndpointRouteBuilder routes)
    {
        Answer.To<SaveStateRequest>(routes, Path, Answer.LongestState, Save);
        Answer.To<LinkStateRequest>(routes, Path, Answer.LongestState, Save);
        Answer.To<FindAccountRequest>(routes, Path, FindAccount);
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
        string account = request.auth_id is { Length: > 0 } linked ? Account + linked : $"device {device}";
        var answer = state == "" ? Find(account) : await database.Do(() =>
        {
            if (request is LinkStateRequest { signs_in: true }) PartFromLastPlayer(account, device, state);
            return Keep(account, device, state, isForced: request.force == true);
        });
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

    IResult FindAccount(FindAccountRequest request) => Results.Text(
        database.Read("SELECT DISTINCT account FROM states WHERE instr(account, @0) = 1", static row => row.GetString(0)[Account.Length..], Account)
            .Find(account => FindAccountRequest.GetCode(account) == request.code) ?? "");

    ServerSaveResponse Keep(string account, string device, string state, bool isForced)
    {
        var held = database.Read("SELECT device, revision, state FROM states WHERE account = @0 ORDER BY revision DESC",
            static row => (Device: row.GetString(0), Revision: row.GetInt64(1), State: row.GetString(2)), account);
        if (!isForced && FindNews(held, device, state) is { Count: > 0 } news) return new ServerSaveResponse { wasConflict = true, states = news };
        database.Change("INSERT OR REPLACE INTO states (account, device, revision, state) VALUES (@0, @1, @2, @3)",
            account, device, held.FirstOrDefault().Revision + 1, state);
        return new ServerSaveResponse();
    }

    /// <summary>
    /// Returns what the player must know before a state replaces the newest one: that one if the device only has to catch up, both if they have to choose.
    /// </summary>
    static List<string> FindNews(List<(string Device, long Revision, string State)> held, string device, string state)
    {
        if (held is not [var newest, ..] || newest.Device == device) return [];
        // Lives from friends are no reason to choose between two games, but the player can no longer take them here.
        if (IsSame(newest.State, state)) return CountGivenLives(newest.State) > CountGivenLives(state) ? [newest.State] : [];
        string? own = held.Find(one => one.Device == device).State;
        // If the other device has only loaded what this one had stored, all progress since is from here.
        if (own != null && IsSame(own, newest.State)) return [];
        return own != null && IsSame(own, state) ? [newest.State] : [state, newest.State];
    }

    /// <summary>
    /// Several players can share a computer. What another one has stored from there counts as the state of another device from now on, so that the new one
    /// is asked before they replace it.
    /// </summary>
    void PartFromLastPlayer(string account, string device, string state)
    {
        var last = database.Read("SELECT state FROM states WHERE account = @0 AND device = @1", static row => row.GetString(0), account, device);
        if (last is [var stored] && FindPlayer(stored) != FindPlayer(state))
            database.Change("UPDATE OR REPLACE states SET device = device || ' before' WHERE account = @0 AND device = @1", account, device);
    }

    IResult Remove(RemoveStateRequest request)
    {
        database.Change("DELETE FROM states WHERE account = @0 AND device = @1", Account + request.auth_id, request.device_id);
        return Results.Ok();
    }

    /// <summary>Whether the player has made no progress between the two.</summary>
    static bool IsSame(string one, string other)
    {
        var (first, second) = (ReadProgress(one), ReadProgress(other));
        return HaveSameEvents(first, second) && JToken.DeepEquals(first, second);
    }

    static string? FindPlayer(string state) =>
        (string?)RecordJson.Parse(state).SelectToken($"{nameof(UserData.statisticData)}.{nameof(UserStatisticData.userId)}");

    /// <summary>Returns null for a state from a version that does not count them, and would never catch up.</summary>
    static int? CountGivenLives(string state) =>
        (int?)RecordJson.Parse(state).SelectToken($"{nameof(UserData.additionalLives)}.{nameof(AdditionalLivesData.GivenLives)}");

    static JObject ReadProgress(string state)
    {
        var progress = RecordJson.ReadProgress<UserData>(state);
        // Lives come back by themselves. Only unlimited ones and a higher maximum count.
        progress[nameof(UserData.additionalLives)] = new JArray(
            new[] { nameof(AdditionalLifeData.EndlessTimer), nameof(AdditionalLifeData.MaxLivesCountAppend) }
                .SelectMany(name => progress.SelectTokens($"{Pools}.{name}")).Where(static gain => gain.ToString() is not ("-1" or "0")));
        // The rest of the profile is counters, which change with other progress.
        progress[Profile] = new JArray(
            new[] { nameof(UserProfile.userName), nameof(UserProfile.userImage) }.SelectMany(name => progress.SelectTokens($"{Profile}.{name}")));
        return progress;
    }

    /// <summary>
    /// Removes the events and the season from both states, and compares those that both contain. Others have begun or ended by themselves.
    /// </summary>
    static bool HaveSameEvents(JObject one, JObject other)
    {
        return Remove(one).Join(Remove(other), GetRun, GetRun, JToken.DeepEquals).All(static isSame => isSame);

        static JToken[] Remove(JObject progress)
        {
            const string all = nameof(UserData.newEvents);
            JToken[] events = [.. progress.SelectTokens($"{all}.{nameof(Events.Active)}[*]"), .. progress.SelectTokens(Stamps)];
            progress[all] = progress.SelectToken($"{all}.{nameof(Events.SkillLevel)}");
            progress.Remove(Stamps);
            return events;
        }

        static (string?, string?, string?) GetRun(JToken record) => (Get(record, nameof(ActiveEventBase.id)),
            Get(record, nameof(ActiveLocalEventBase<>.startTimestamp)), Get(record, nameof(ActiveLocalEventBase<>.cooldownTimestamp)));

        static string? Get(JToken record, string name) => record.SelectToken(name)?.ToString();
    }
}
