using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using model.config;

namespace backend.clans;

/// <summary>The clans, as the game asks for them. A player acts only as himself, and only within his role.</summary>
sealed partial class ClanEndpoints
{
    const string Path = "/quillmere/clans/api/v3";

    readonly TimeProvider _time;
    readonly ClanRegister _register;
    readonly ClanWorld _world;
    readonly Lock _turn = new();

    public ClanEndpoints(Database database, ClanRegister register, TimeProvider time)
    {
        _time = time;
        _register = register;
        _world = new ClanWorld(database, register);
    }

    ClansModel Rules => _register.Rules;

    public void Map(IEndpointRouteBuilder routes)
    {
        Ask("/get", GetClans);
        Ask("/get-user", GetUser);
        Ask("/get-leaderboard", GetLeaderboard);
        Ask("/is-clan-active", GetActiveClan);
        Ask("/check-name", CheckName);
        Ask("/create", Create);
        Ask("/enter", Enter);
        Ask("/send-request", SendRequest);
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

        void Ask(string path, Func<ClanRequest, object?> answer) => Answer.To(routes, Path + path, parameters => Answer.Data(TakeTurn(parameters, answer)));

        // What is refused changes nothing.
        void Do(string path, Func<ClanRequest, bool> act) =>
            Answer.To(routes, Path + path, parameters => TakeTurn(parameters, act) ? Answer.Data("ok") : Results.Conflict());
    }

    /// <summary>One after the other: what somebody sees while he acts stays so until he has done it.</summary>
    T TakeTurn<T>(Parameters parameters, Func<ClanRequest, T> answer)
    {
        lock (_turn)
        {
            long now = _time.GetUtcNow().ToUnixTimeSeconds();
            _world.GoOn(now, parameters["clan_id"]);
            return answer(new ClanRequest(parameters, _register, now));
        }
    }
}
