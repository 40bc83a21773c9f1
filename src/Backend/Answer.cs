using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Routing;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Core.Features;
using model.config;

namespace backend;

/// <summary>How the servers answer.</summary>
static class Answer
{
    /// <summary>Bytes that a request may have; with a player's state, of which a usual one has 20,000, or with reports that may quote one.</summary>
    public const int LongestRequest = 64 * 1024, LongestState = 256 * 1024;

    /// <summary>Requests that are longer than usual take turns: however many come, they do not fill the memory, and no other request waits for them.</summary>
    static readonly SemaphoreSlim LongOnes = new(initialCount: 8);

    /// <summary>How long such a request waits for its turn. Then it is refused, and the game sends its state again later.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    /// <summary>One that arrives more slowly is broken off, so that it does not keep the others waiting.</summary>
    static readonly MinDataRate LongOnesRate = new(bytesPerSecond: LongestRequest, gracePeriod: TimeSpan.FromSeconds(2));

    /// <summary>Answers what the game sends to a path. Routes that bind their arguments themselves would take the start of the game longer.</summary>
    public static void To(IEndpointRouteBuilder routes, string path, Func<Parameters, IResult> answer) =>
        To(routes, path, LongestRequest, parameters => Task.FromResult(answer(parameters)));

    /// <summary>The same where something is changed: all that the request asks for, or nothing.</summary>
    public static void To(IEndpointRouteBuilder routes, string path, Database database, Func<Parameters, IResult> answer) =>
        To(routes, path, LongestRequest, parameters => database.Do(() => answer(parameters)));

    /// <param name="longest">Bytes that the request may have.</param>
    public static void To(IEndpointRouteBuilder routes, string path, int longest, Func<Parameters, Task<IResult>> answer) =>
        routes.MapPost(path, Limit(longest, async context => await answer(await Parameters.Read(context.Request))));

    /// <summary>Answers requests up to a length and refuses longer ones.</summary>
    public static RequestDelegate Limit(int longest, Func<HttpContext, Task<IResult>> answer) => async context =>
    {
        long length = context.Request.ContentLength ?? longest;
        bool isTooLong = length > longest;
        // A server that hangs up while somebody is still sending is not heard. What is refused therefore comes to its end, and nobody looks at it.
        context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = isTooLong ? null : longest;
        var result = isTooLong ? Results.StatusCode(StatusCodes.Status413PayloadTooLarge)
            : length > LongestRequest ? await TakeTurn(context, answer)
            : await answer(context);
        await result.ExecuteAsync(context);
    };

    static async Task<IResult> TakeTurn(HttpContext context, Func<HttpContext, Task<IResult>> answer)
    {
        if (!await LongOnes.WaitAsync(Patience, context.RequestAborted)) return Results.StatusCode(StatusCodes.Status503ServiceUnavailable);
        try
        {
            context.Features.GetRequiredFeature<IHttpMinRequestBodyDataRateFeature>().MinDataRate = LongOnesRate;
            return await answer(context);
        }
        finally
        {
            LongOnes.Release();
        }
    }

    public static IResult Record(object record) => Results.Text(RecordJson.Write(record), "application/json");

    /// <summary>Puts the data into the envelope that most answers come in.</summary>
    public static IResult Data(object? data, int status = 0) => Record(new Envelope(status, data));

    sealed record Envelope(int status, object? data);
}
