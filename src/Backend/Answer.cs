using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Routing;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Core.Features;
using model.config;
using model.requests;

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

    /// <summary>Answers one kind of request, for which nothing is changed.</summary>
    /// <param name="api">The address without the last part, which the request knows.</param>
    public static void To<T>(IEndpointRouteBuilder routes, string api, Func<T, IResult> answer) where T : Request =>
        To<T>(routes, api, LongestRequest, request => Task.FromResult(answer(request)));

    /// <summary>Answers one kind of request and changes everything that it asks for, or nothing.</summary>
    public static void To<T>(IEndpointRouteBuilder routes, string api, Database database, Func<T, IResult> answer) where T : Request =>
        To<T>(routes, api, LongestRequest, request => database.Do(() => answer(request)));

    /// <remarks>The framework could bind the parameters itself, but that would delay the start of the game.</remarks>
    /// <param name="longest">Bytes that the request may have.</param>
    public static void To<T>(IEndpointRouteBuilder routes, string api, int longest, Func<T, Task<IResult>> answer) where T : Request =>
        routes.MapPost(api + Activator.CreateInstance<T>().Path, Limit(longest, async context => await answer(await Parameters.Read<T>(context.Request))));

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

    /// <summary>Puts what answers a request into the envelope that most answers come in.</summary>
    public static IResult Data<T>(IAnsweredBy<T> request, T? data, int status = 0) => Record(new ResponseBody<T> { status = status, data = data });
}
