using System.Globalization;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace backend;

/// <summary>A small stand-in for the game's servers. It runs inside the game's process or alone.</summary>
public sealed class BackendServer : IAsyncDisposable
{
    readonly WebApplication _application;

    BackendServer(WebApplication application) => _application = application;

    /// <summary>Where it answers.</summary>
    public Uri Address => new(_application.Urls.First());

    /// <param name="address">Port 0 takes a free one.</param>
    public static async Task<BackendServer> Start(string address = "http://127.0.0.1:0", TimeProvider? time = null)
    {
        time ??= TimeProvider.System;
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().UseUrls(address);
        builder.Services.AddRoutingCore();
        builder.Logging.SetMinimumLevel(LogLevel.Warning);
        var application = builder.Build();
        application.UseRouting();
        application.MapGet("/projects/quillmere/timeChecker.php",
            () => time.GetUtcNow().ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture));
        await application.StartAsync();
        return new BackendServer(application);
    }

    /// <summary>Runs until it is told to stop, by Ctrl+C for example.</summary>
    public Task WaitForEnd() => _application.WaitForShutdownAsync();

    public ValueTask DisposeAsync() => _application.DisposeAsync();
}
