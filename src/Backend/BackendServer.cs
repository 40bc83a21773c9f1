using System.Net;
using System.Net.Sockets;
using backend.clans;
using backend.events;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;
using model.config;

namespace backend;

/// <summary>A small replacement for the game's servers. It runs inside the game's process or on its own.</summary>
public sealed class BackendServer : IAsyncDisposable
{
    static readonly TimeSpan BetweenLooks = TimeSpan.FromMilliseconds(10);

    readonly Socket _socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    readonly Task<WebApplication?> _starting;
    readonly CancellationTokenSource _end = new();
    readonly Database _database;
    readonly Random _random;

    /// <summary>
    /// Only reserves the address at once. The rest is prepared at the first request, which has to wait for it, so that the start of the game is not
    /// delayed.
    /// </summary>
    /// <param name="folder">Stores the database, and files to offer for download.</param>
    /// <param name="port">0 for any free port.</param>
    /// <param name="testersKey">Identifies the games of testers. If missing, a random key is created.</param>
    /// <param name="seed">Makes the simulated members of clans behave the same in every run.</param>
    public BackendServer(string folder, int port = 0, TimeProvider? time = null, string? testersKey = null, int? seed = null)
    {
        _random = seed is { } number ? new Random(number) : new Random();
        TestersKey = string.IsNullOrEmpty(testersKey) ? Guid.NewGuid().ToString() : testersKey;
        _database = new Database(Path.Combine(folder, "servers.db"));
        _socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
        _socket.Listen();
        Address = $"http://{_socket.LocalEndPoint}";
        _starting = Task.Run(async () => await IsAsked() ? await Start(folder, time ?? TimeProvider.System) : null);
    }

    /// <summary>The server's address without a path.</summary>
    public string Address { get; }

    /// <summary>The key that the games of testers send.</summary>
    public string TestersKey { get; }

    /// <summary>Completes when the server is stopped, for example by Ctrl+C.</summary>
    public async Task WaitForEnd()
    {
        if (await _starting is { } application) await application.WaitForShutdownAsync();
    }

    public async ValueTask DisposeAsync()
    {
        await _end.CancelAsync();
        await using var application = await _starting;
        if (application != null) await application.StopAsync();
        await _database.Close();
        _socket.Dispose();
    }

    /// <returns>False if the server ends first.</returns>
    async Task<bool> IsAsked()
    {
        while (!_socket.Poll(TimeSpan.Zero, SelectMode.SelectRead))
        {
            if (_end.IsCancellationRequested) return false;
            await Task.Delay(BetweenLooks);
        }
        return true;
    }

    /// <summary>Returns an error for invalid requests, and logs internal ones.</summary>
    static async Task NameFailures(HttpContext context, RequestDelegate next)
    {
        try
        {
            await next(context);
        }
        catch (BadHttpRequestException mistake)
        {
            context.Response.StatusCode = mistake.StatusCode;
        }
        catch (Exception failure) when (!context.RequestAborted.IsCancellationRequested)
        {
            ModelLog.Error($"The servers failed at {context.Request.Path}: {failure}");
            context.Response.StatusCode = StatusCodes.Status500InternalServerError;
        }
    }

    /// <summary>Creates the folder for files to offer, if possible.</summary>
    static IFileProvider OpenFiles(string folder)
    {
        try
        {
            return new PhysicalFileProvider(Directory.CreateDirectory(folder).FullName);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            ModelLog.Error($"The servers have no files to offer: {failure.Message}");
            return new NullFileProvider();
        }
    }

    async Task<WebApplication> Start(string folder, TimeProvider time)
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore()
            .ConfigureKestrel(static options => options.Limits.MaxRequestBodySize = Answer.LongestRequest)
            .UseSockets(options =>
            {
                options.CreateBoundListenSocket = _ => _socket;
                options.MaxReadBufferSize = Answer.LongestRequest;
            })
            .UseUrls(Address);
        builder.Services.AddRoutingCore();
        builder.Logging.SetMinimumLevel(LogLevel.Warning);
        var application = builder.Build();
        application.Use(NameFailures);
        application.UseRouting();
        new ContentEndpoints(OpenFiles(Path.Combine(folder, "files")), time).Map(application);
        new StateEndpoints(_database).Map(application);
        var testers = new Testers(TestersKey);
        new TestStateEndpoints(_database, testers).Map(application);
        var clans = new ClanRegister(_database);
        new ProfileEndpoints(_database, clans).Map(application);
        new EventEndpoints(_database, clans, testers, time).Map(application);
        new ClanEndpoints(_database, clans, testers, time, _random).Map(application);
        new SegmentEndpoints(testers, time).Map(application);
        new StatisticEndpoints(_database, new PlayerDeletion(_database, clans, time)).Map(application);
        new SupportEndpoints(_database, time).Map(application);
        var correction = _database.Do(() => StoredMoments.PutRight(_database, time.GetUtcNow().ToUnixTimeSeconds()));
        await application.StartAsync();
        try
        {
            await correction;
        }
        catch (SqliteException failure)
        {
            ModelLog.Error($"Times in the future could not be corrected: {failure.Message}");
        }
        return application;
    }
}
