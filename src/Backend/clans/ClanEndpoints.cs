/*
 * Connects each type of request to its handler and prepares what the handlers share. Before any
 * handler runs, a visitor is made with the time of the request, and the simulated world catches up
 * to that time. Ask then calls the handler directly, Act calls it within the database's Do, and Do
 * adds a check of the report id and turns the handler's bool into "ok" or a conflict.
 */
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using model.config;
using model.requests;

namespace backend.clans;

/// <summary>The server of the clans. Players can only act for themselves, and within their role.</summary>
sealed partial class ClanEndpoints
{
    const string Path = "/quillmere/clans/api/v3";

    readonly Database _database;
    readonly Testers _testers;
    readonly TimeProvider _time;
    readonly ClanRegister _register;
    readonly ClanWorld _world;
    readonly LastReports _reports;

    public ClanEndpoints(Database database, ClanRegister register, Testers testers, TimeProvider time, Random random)
    {
        _database = database;
        _testers = testers;
        _time = time;
        _register = register;
        _world = new ClanWorld(database, register, random);
        _reports = new LastReports(database);
    }

    /// <summary>
    /// The same rules that the register applies, so checks here and there agree.
    /// </summary>
    ClansModel Rules => _register.Rules;

    public void Map(IEndpointRouteBuilder routes)
    {
        Ask<ClansRequest>(GetClans);
        Ask<ClanUserRequest>(GetUser);
        Ask<ClanLeaderboardRequest>(GetLeaderboard);
        Ask<ActiveClanRequest>(GetActiveClan);
        Ask<CheckClanNameRequest>(CheckName);
        Act<CreateClanRequest>(Create);
        Act<EnterClanRequest>(Enter);
        Act<JoinClanRequest>(AskToJoin);
        Do<SaveClanRequest>(Save);
        Do<LeaveClanRequest>(Leave);
        Do<KickRequest>(Kick);
        Do<ChangeRoleRequest>(ChangeRole);
        Do<HandleApplicationRequest>(HandleApplication);
        Do<UpdateClanUserRequest>(UpdateUser);
        Do<ClanActivityRequest>(UpdateActivity);
        Ask<ClanLivesRequest>(GetLives);
        Do<CallForLivesRequest>(CallForLives);
        Do<SendLiveRequest>(GiveLife);
        Do<TakeLivesRequest>(TakeLives);
        Ask<ClanMessagesRequest>(GetMessages);
        Do<SendClanMessageRequest>(SendMessage);
        Do<ReportMessageRequest>(Report);
        Ask<ClanUpdatesRequest>(CheckUpdates);
        Ask<ClanOnlineRequest>(GetOnline);
        Do<ImproveClanRequest>(Improve);

        // For handlers that only read, which therefore run outside the database's Do.
        void Ask<T>(Func<T, ClanVisitor, IResult> answer) where T : BaseClanRequest => Map<T>((request, visitor) => Task.FromResult(answer(request, visitor)));

        // For handlers that write. They return their own result, so a refusal can still be a
        // normal answer.
        void Act<T>(Func<T, ClanVisitor, IResult> act) where T : BaseClanRequest => Map<T>((request, visitor) => _database.Do(() => act(request, visitor)));

        // A refused request changes nothing.
        void Do<T>(Func<T, ClanVisitor, bool> act) where T : BaseClanRequest, IAnsweredBy<string> => Act<T>((request, visitor) =>
            _reports.Take($"{request.Path} {visitor.Id}", request.report_id, () => act(request, visitor)) ? Answer.Data(request, "ok") : Results.Conflict());

        void Map<T>(Func<T, ClanVisitor, Task<IResult>> answer) where T : BaseClanRequest => Answer.To<T>(routes, Path, Answer.LongestRequest, async request =>
        {
            // The handler and the simulation share this one time, which testers can shift by an
            // offset.
            var visitor = new ClanVisitor(request, _register, _testers, _time.GetUtcNow().ToUnixTimeSeconds() + _testers.GetOffset(request));
            // Must come before the handler, so that it sees what simulated members have done up to
            // now, such as taking the last free place or answering a request.
            await _database.Do(() => _world.GoOn(visitor.Now, visitor.GetClans()));
            return await answer(request, visitor);
        });
    }
}
