using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using model.config;

namespace backend.clans;

/// <summary>The clans, as the game asks for them. A player acts only as himself, and only within his role.</summary>
sealed partial class ClanEndpoints
{
    const string Path = "/quillmere/clans/api/v3";

    readonly Database _database;
    readonly Testers _testers;
    readonly TimeProvider _time;
    readonly ClanRegister _register;
    readonly ClanWorld _world;
    readonly LastReports _reports;

    public ClanEndpoints(Database database, ClanRegister register, Testers testers, TimeProvider time)
    {
        _database = database;
        _testers = testers;
        _time = time;
        _register = register;
        _world = new ClanWorld(database, register);
        _reports = new LastReports(database);
    }

    ClansModel Rules => _register.Rules;

    public void Map(IEndpointRouteBuilder routes)
    {
        Ask("/get", GetClans);
        Ask("/get-user", GetUser);
        Ask("/get-leaderboard", GetLeaderboard);
        Ask("/is-clan-active", GetActiveClan);
        Ask("/check-name", CheckName);
        Act("/create", Create);
        Act("/enter", Enter);
        Act("/send-request", SendRequest);
        Do("/save", Save);
        Do("/leave", Leave);
        Do("/kick", Kick);
        Do("/change-role", ChangeRole);
        Do("/handle-request", HandleRequest);
        Do("/update-user", UpdateUser);
        Do("/update-active", UpdateActivity);
        Ask("/get-live-requests", GetLives);
        Do("/request-lives", CallForLives);
        Do("/send-live", GiveLife);
        Do("/take-lives", TakeLives);
        Ask("/get-messages", GetMessages);
        Do("/send-message", SendMessage);
        Do("/strike", Report);
        Ask("/check-updates", CheckUpdates);
        Ask("/get-online", GetOnline);
        Do("/improve-clan", Improve);

        void Ask(string path, Func<ClanRequest, object?> answer) => Map(path, request => Task.FromResult(Answer.Data(answer(request))));

        void Act(string path, Func<ClanRequest, object?> act) => Map(path, request => _database.Do(() => Answer.Data(act(request))));

        // What is refused changes nothing.
        void Do(string path, Func<ClanRequest, bool> act) => Map(path, request => _database.Do(() =>
            _reports.Take(request.Has("report_id") ? $"{path} {request.GetAsker()}" : "", request["report_id"], () => act(request))
                ? Answer.Data("ok") : Results.Conflict()));

        void Map(string path, Func<ClanRequest, Task<IResult>> answer) => Answer.To(routes, Path + path, Answer.LongestRequest, async parameters =>
        {
            var request = new ClanRequest(parameters, _register, _testers, GetTime(parameters));
            await _database.Do(() => _world.GoOn(request.Now, request.GetClans()));
            return await answer(request);
        });
    }

    long GetTime(Parameters parameters) => _time.GetUtcNow().ToUnixTimeSeconds() + _testers.GetOffset(parameters);
}
