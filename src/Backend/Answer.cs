using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using model.config;

namespace backend;

/// <summary>How the servers answer.</summary>
static class Answer
{
    /// <summary>Answers what the game sends to a path. Routes that bind their arguments themselves would take the start of the game longer.</summary>
    public static void To(IEndpointRouteBuilder routes, string path, Func<Parameters, IResult> answer) =>
        routes.MapPost(path, async context => await answer(await Parameters.Read(context.Request)).ExecuteAsync(context));

    public static IResult Record(object record) => Results.Text(RecordJson.Write(record), "application/json");

    /// <summary>In the envelope that most answers come in.</summary>
    public static IResult Data(object? data, int status = 0) => Record(new Envelope(status, data));

    sealed record Envelope(int status, object? data);
}
