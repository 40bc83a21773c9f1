using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using model.user;

namespace backend;

/// <summary>States that testers keep under names.</summary>
sealed class TestStateEndpoints(Database database)
{
    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapPost("/quillmere/save-dev", Save);
        routes.MapPost("/quillmere/get-dev", Get);
        routes.MapPost("/quillmere/remove-dev", Remove);
    }

    async Task<IResult> Save(HttpRequest request)
    {
        var parameters = await Parameters.Read(request);
        database.Change("INSERT INTO test_states (id, name, state) VALUES (@0, @1, @2)", Guid.NewGuid().ToString(), parameters["name"], parameters["state"]);
        return Results.Text("ok");
    }

    /// <summary>One state's text, or the list of all.</summary>
    async Task<IResult> Get(HttpRequest request)
    {
        var parameters = await Parameters.Read(request);
        var states = database.Read("SELECT id, name, state FROM test_states WHERE @0 IN ('', id) ORDER BY rowid",
            static row => new StateModel { id = row.GetString(0), name = row.GetString(1), state = row.GetString(2) }, parameters["id"]);
        return parameters["id"] == "" ? Answer.Record(new StateResponseModel { states = states }) : Results.Text(states.FirstOrDefault()?.state);
    }

    async Task<IResult> Remove(HttpRequest request)
    {
        var parameters = await Parameters.Read(request);
        return Results.Text(database.Change("DELETE FROM test_states WHERE id = @0", parameters["id"]) > 0 ? "ok" : "unknown");
    }
}
