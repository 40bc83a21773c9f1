using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Routing;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Core.Features;
using model.config;
using model.requests;

namespace backend;

/// <summary>Creates the answers of the servers.</summary>
static class Answer
{
    /// <summary>
    /// Maximum bytes of a request. The second limit is for requests with a player's state, which usually has 20,000 bytes, and for reports that may
    /// quote one.
    /// </summary>
    public const int LongestRequest = 64 * 1024, LongestState = 256 * 1024;

    /// <summary>Limits how many long requests are processed at the same time, so that they neither fill the memory nor delay others.</summary>
    static readonly SemaphoreSlim LongOnes = new(initialCount: 8);

    /// <summary>How long such a request waits for its turn. After that it is refused, and the game sends its state again later.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    /// <summary>Slower requests are aborted, so that they do not block the others.</summary>
    static readonly MinDataRate LongOnesRate = new(bytesPerSecond: LongestRequest, gracePeriod: TimeSpan.FromSeconds(2));

    /// <summary>Answers a type of request that changes nothing.</summary>
    /// <param name="api">The address without its last part, which the request defines.</param>
    public static void To<T>(IEndpointRouteBuilder routes, string api, Func<T, IResult> answer) where T : Request =>
        To<T>(routes, api, LongestRequest, request => Task.FromResult(answer(request)));

    /// <summary>Answers a type of request, with all its changes in one transaction.</summary>
    public static void To<T>(IEndpointRouteBuilder routes, string api, Database database, Func<T, IResult> answer) where T : Request =>
        To<T>(routes, api, LongestRequest, request => database.Do(() => answer(request)));

    /// <remarks>The framework could bind the parameters itself, but that would delay the start of the game.</remarks>
    /// <param name="longest">Maximum bytes of the request.</param>
    public static void To<T>(IEndpointRouteBuilder routes, string api, int longest, Func<T, Task<IResult>> answer) where T : Request =>
        routes.MapPost(api + Activator.CreateInstance<T>().Path, Limit(longest, async context => await answer(await Parameters.Read<T>(context.Request))));

    /// <summary>Answers requests up to this length and refuses longer ones.</summary>
    public static RequestDelegate Limit(int longest, Func<HttpContext, Task<IResult>> answer) => async context =>
    {
        long length = context.Request.ContentLength ?? longest;
        bool isTooLong = length > longest;
        // A client that is still sending would not receive an early answer. So the rest of a refused request is read and ignored.
        context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = isTooLong ? null : longest;
        var result = isTooLong ? Results.StatusCode(StatusCodes.Status413PayloadTooLarge)
            : length > LongestRequest ? await TakeTurn(context, answer)
            : await answer(context);
        await result.ExecuteAsync(context);
    };

    public static IResult Record(object record) => Results.Text(RecordJson.Write(record), "application/json");

    /// <summary>Wraps the answer in the usual envelope.</summary>
    public static IResult Data<T>(IAnsweredBy<T> request, T? data, int status = 0) => Record(new ResponseBody<T> { status = status, data = data });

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
}
