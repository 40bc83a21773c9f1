using backend;
using engine;
using server;

namespace desktop;

/// <summary>Provides the address of the game's servers. Unless another one is given, they run inside the game.</summary>
sealed class Servers : IDisposable
{
    /// <summary>An address at which no server can exist.</summary>
    const string Nowhere = "http://127.0.0.1:0";

    readonly BackendServer? _own;

    public Servers(Application application, Options options)
    {
        if (options is { Server: null, IsOffline: false }) _own = new BackendServer(Path.Combine(application.DataFolder, "servers"));
        ServerAddresses.Current = ServerAddresses.At(options.Server ?? _own?.Address ?? Nowhere) with
        {
            OffersContent = options.Server != null,
            AreShared = options.Server != null,
            TestersKey = _own?.TestersKey ?? Environment.GetEnvironmentVariable("QUILLMERE_TESTERS_KEY"),
        };
    }

    public void Dispose()
    {
        // The main loop no longer runs, so nothing may wait for it.
        if (_own != null) Task.Run(async () => await _own.DisposeAsync()).Wait();
    }
}
