using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using model.user;

namespace backend;

/// <summary>States that testers keep under names.</summary>
sealed class TestStateEndpoints(Database database, Testers testers)
{
    public void Map(IEndpointRouteBuilder routes)
    {
        Answer.To(routes, "/quillmere/save-dev", Answer.LongestState, parameters => database.Do(() => testers.Only(Save)(parameters)));
        Answer.To(routes, "/quillmere/get-dev", testers.Only(Get));
        Answer.To(routes, "/quillmere/remove-dev", database, testers.Only(Remove));
    }

    IResult Save(Parameters parameters)
    {
        database.Change("INSERT INTO test_states (id, name, state) VALUES (@0, @1, @2)", Guid.NewGuid().ToString(), parameters["name"], parameters["state"]);
        return Results.Text("ok");
    }

    /// <summary>One state's text, or the list of all.</summary>
    IResult Get(Parameters parameters)
    {
        var states = database.Read("SELECT id, name, state FROM test_states WHERE @0 IN ('', id) ORDER BY rowid",
            static row => new StateModel { id = row.GetString(0), name = row.GetString(1), state = row.GetString(2) }, parameters["id"]);
        return parameters["id"] == "" ? Answer.Record(new StateResponseModel { states = states }) : Results.Text(states.FirstOrDefault()?.state);
    }

    IResult Remove(Parameters parameters) =>
        Results.Text(database.Change("DELETE FROM test_states WHERE id = @0", parameters["id"]) > 0 ? "ok" : "unknown");
}
