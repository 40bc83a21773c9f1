using System.Net;
using System.Net.Sockets;
using backend.events;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.FileProviders;
using Microsoft.Extensions.Hosting;
using Microsoft.Extensions.Logging;

namespace backend;

/// <summary>A small stand-in for the game's servers. It runs inside the game's process or alone.</summary>
public sealed class BackendServer : IAsyncDisposable
{
    static readonly TimeSpan BetweenLooks = TimeSpan.FromMilliseconds(10);

    readonly Socket _socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    readonly Task<WebApplication?> _starting;
    readonly CancellationTokenSource _end = new();

    /// <summary>
    /// Only the address is taken at once. The rest is made ready when somebody asks for the first time, who then waits for the
    /// answer: it takes nothing from the start of the game.
    /// </summary>
    /// <param name="folder">Holds what it remembers, and files to offer.</param>
    /// <param name="port">0 takes a free one.</param>
    public BackendServer(string folder, int port = 0, TimeProvider? time = null)
    {
        _socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
        _socket.Listen();
        Address = $"http://{_socket.LocalEndPoint}";
        _starting = Task.Run(async () => await IsAsked() ? await Start(folder, time ?? TimeProvider.System) : null);
    }

    /// <summary>Where it answers, without a path.</summary>
    public string Address { get; }

    /// <summary>Runs until it is told to stop, by Ctrl+C for example.</summary>
    public async Task WaitForEnd()
    {
        if (await _starting is { } application) await application.WaitForShutdownAsync();
    }

    public async ValueTask DisposeAsync()
    {
        await _end.CancelAsync();
        await using var application = await _starting;
        if (application != null) await application.StopAsync();
        _socket.Dispose();
    }

    /// <returns>False when it ends before.</returns>
    async Task<bool> IsAsked()
    {
        while (!_socket.Poll(TimeSpan.Zero, SelectMode.SelectRead))
        {
            if (_end.IsCancellationRequested) return false;
            await Task.Delay(BetweenLooks);
        }
        return true;
    }

    async Task<WebApplication> Start(string folder, TimeProvider time)
    {
        var database = new Database(Path.Combine(folder, "servers.db"));
        string files = Directory.CreateDirectory(Path.Combine(folder, "files")).FullName;
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().UseSockets(options => options.CreateBoundListenSocket = _ => _socket).UseUrls(Address);
        builder.Services.AddRoutingCore();
        builder.Logging.SetMinimumLevel(LogLevel.Warning);
        var application = builder.Build();
        application.Lifetime.ApplicationStopped.Register(database.Close);
        application.UseRouting();
        new ContentEndpoints(new PhysicalFileProvider(files), time).Map(application);
        new StateEndpoints(database).Map(application);
        new TestStateEndpoints(database).Map(application);
        new ProfileEndpoints(database).Map(application);
        new EventEndpoints(database, time).Map(application);
        new SegmentEndpoints(time).Map(application);
        new StatisticEndpoints(database).Map(application);
        await application.StartAsync();
        return application;
    }
}
