/*
 * Lets testers store, list, fetch and remove named game states in the test_states table. Each
 * handler is wrapped in the testers' key check, so that other players get status 403 before it
 * touches the table.
 */
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using model.requests;
using model.user;

namespace backend;

/// <summary>Named states stored by testers.</summary>
sealed class TestStateEndpoints(Database database, Testers testers)
{
    const string Path = "/quillmere";

    public void Map(IEndpointRouteBuilder routes)
    {
        Answer.To<SaveTestStateRequest>(routes, Path, Answer.LongestState, request => database.Do(() => testers.Only<SaveTestStateRequest>(Save)(request)));
        Answer.To(routes, Path, testers.Only<TestStatesRequest>(Get));
        Answer.To(routes, Path, database, testers.Only<RemoveTestStateRequest>(Remove));
    }

    IResult Save(SaveTestStateRequest request)
    {
        // Each save gets a new id, so saving under a known name adds a row instead of replacing
        // one.
        database.Change("INSERT INTO test_states (id, name, state) VALUES (@0, @1, @2)", Guid.NewGuid().ToString(), request.name, request.state);
        return Results.Text("ok");
    }

    IResult Get(TestStatesRequest request)
    {
        // An empty or missing id matches each row and gives the list. Otherwise only the row with
        // that id matches, and its bare state is returned.
        var states = database.Read("SELECT id, name, state FROM test_states WHERE @0 IN ('', id) ORDER BY rowid",
            static row => new StateModel { id = row.GetString(0), name = row.GetString(1), state = row.GetString(2) }, request.id ?? "");
        return string.IsNullOrEmpty(request.id) ? Answer.Record(new StateResponseModel { states = states }) : Results.Text(states.FirstOrDefault()?.state);
    }

    IResult Remove(RemoveTestStateRequest request) =>
        Results.Text(database.Change("DELETE FROM test_states WHERE id = @0", request.id) > 0 ? "ok" : "unknown");
}
