/*
 * Tells the game the time and serves its downloads. Map ties each route to its handler, and files
 * leave through Send, which answers 404 for a missing one. The update check only compares dates.
 */
using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.FileProviders;
using model.requests;

namespace backend;

/// <summary>Provides the time, and files for download: updates from <c>projects</c>, texts from <c>languages</c>.</summary>
sealed class ContentEndpoints(IFileProvider files, TimeProvider time)
{
    const string LanguagePath = "/quillmere/locale/api/v2";

    public void Map(IEndpointRouteBuilder routes)
    {
        routes.MapGet("/projects/quillmere/timeChecker.php", TellTime);
        routes.MapGet("/projects/quillmere-test/softupdates/timeChecker.php", TellTime);
        // The catch-all also matches slashes, yet the fixed routes above win, because routing
        // prefers literal segments.
        routes.MapGet("/projects/{**path}", context => Send(files.GetFileInfo($"projects/{context.Request.RouteValues["path"]}")).ExecuteAsync(context));
        Answer.To<TextsRequest>(routes, LanguagePath, request => Send(FindLanguage(request)));
        // Exists comes first because Max throws on an empty folder. The comparison is strict: if
        // the newest change is 1000, date 999 gets yes and 1000 gets no.
        Answer.To<NewerTextsRequest>(routes, LanguagePath, request =>
            Answer.Data(request, FindLanguage(request).Exists && GetNewestLanguage() > request.date ? "yes" : "no"));
    }

    Task TellTime(HttpContext context) => context.Response.WriteAsync(time.GetUtcNow().ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture));

    IFileInfo FindLanguage(LocaleRequest request) => files.GetFileInfo($"languages/{request.locale}.bytes");

    /// <summary>Returns when any language last changed, in Unix seconds. The game updates all languages of the player together.</summary>
    long GetNewestLanguage() => files.GetDirectoryContents("languages").Max(static language => language.LastModified.ToUnixTimeSeconds());

    /// <summary>
    /// Range requests let a broken download resume.
    /// </summary>
    static IResult Send(IFileInfo file) => file.Exists ? Results.Stream(file.CreateReadStream(), enableRangeProcessing: true) : Results.NotFound();
}
