using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Routing;
using model.config;

namespace backend;

/// <summary>How the servers answer.</summary>
static class Answer
{
    /// <summary>Bytes that a request may have; with a player's state, of which a usual one has 12,000, or with reports that may quote one.</summary>
    public const int LongestRequest = 64 * 1024, LongestState = 1024 * 1024;

    /// <summary>Answers what the game sends to a path. Routes that bind their arguments themselves would take the start of the game longer.</summary>
    public static void To(IEndpointRouteBuilder routes, string path, Func<Parameters, IResult> answer) =>
        To(routes, path, LongestRequest, parameters => Task.FromResult(answer(parameters)));

    /// <summary>The same where something is changed: all that the request asks for, or nothing.</summary>
    public static void To(IEndpointRouteBuilder routes, string path, Database database, Func<Parameters, IResult> answer) =>
        To(routes, path, LongestRequest, parameters => database.Do(() => answer(parameters)));

    /// <param name="longest">Bytes that the request may have.</param>
    public static void To(IEndpointRouteBuilder routes, string path, int longest, Func<Parameters, Task<IResult>> answer) =>
        routes.MapPost(path, async context =>
        {
            Allow(context, longest);
            var result = await answer(await Parameters.Read(context.Request));
            await result.ExecuteAsync(context);
        });

    public static void Allow(HttpContext context, int longest) =>
        context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = longest;

    public static IResult Record(object record) => Results.Text(RecordJson.Write(record), "application/json");

    /// <summary>Puts the data into the envelope that most answers come in.</summary>
    public static IResult Data(object? data, int status = 0) => Record(new Envelope(status, data));

    sealed record Envelope(int status, object? data);
}
