/*
 * Passes events through StatisticSender or the bots' controller to a backend started for each
 * test, with the client's queue and the server's database in one temporary folder. Send stands for
 * one run of the game: it queues events, waits for a request and for the expected queue, and
 * disconnects. GetReceived then reads what the server has stored. ServerAddresses.Current is
 * shared state that decides which server a run reaches, so it is set before the sending and
 * cleared at the end.
 */
using analytics;
using backend;
using core;
using match3.model;
using Newtonsoft.Json.Linq;
using server;

namespace tests.analytics;

/// <summary>Sending events to the statistics server.</summary>
public sealed class StatisticSenderTests : IAsyncLifetime
{
    /// <summary>
    /// Limits each wait, so that a condition that stays false ends the test with a TimeoutException
    /// instead of hanging it.
    /// </summary>
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;
    BackendServer _backend = null!;
    RecordedRequests _requests = null!;

    string Queue => Path.Combine(_folder, "database.bytes");

    public Task InitializeAsync()
    {
        _backend = new BackendServer(Path.Combine(_folder, "servers"));
        ServerAddresses.Current = ServerAddresses.At(_backend.Address);
        return Task.CompletedTask;
    }

    public async Task DisposeAsync()
    {
        ServerAddresses.Current = null;
        // The backend keeps its files in the folder, so it is closed before the folder is deleted.
        await _backend.DisposeAsync();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public async Task Events_from_offline_play_are_sent_in_the_next_run_in_order_and_ten_at_a_time()
    {
        // Nothing can be reached at port 0, so the requests fail and all 12 events stay in the
        // queue for the next run.
        ServerAddresses.Current = ServerAddresses.At("http://127.0.0.1:0");
        await Send(Enumerable.Range(0, 12), kept: 12);
        ServerAddresses.Current = ServerAddresses.At(_backend.Address);
        await Send([12], kept: 0);
        Assert.Equal(Enumerable.Range(0, 13), GetReceived());
        // The last event may have arrived in time for the second pack, or was sent in its own.
        Assert.Equal(10, _requests.Packs[0].Length);
        Assert.Equal("&send_count=1", _requests.Packs[0][0][^13..]);
        Assert.Equal("&send_count=10", _requests.Packs[0][^1][^14..]);
    }

    [Fact]
    public async Task An_event_that_the_server_refuses_does_not_block_others()
    {
        // The bad entry is queued before the sender starts, so it stands ahead of the three good
        // ones. With kept: 0 it has to leave the queue too.
        using (var queue = new SqLiteController(Queue)) queue.AddToDatabase("actions", "nonsense");
        await Send(Enumerable.Range(0, 3), kept: 0);
        Assert.Equal(Enumerable.Range(0, 3), GetReceived());
    }

    [Fact]
    public async Task A_damaged_queue_is_restarted()
    {
        // SQLite would accept an empty file as a new database, so the file is filled with text
        // that has no valid header.
        await File.WriteAllTextAsync(Queue, string.Concat(Enumerable.Repeat("This is no database. ", 500)));
        await Send(Enumerable.Range(0, 3), kept: 0);
        Assert.Equal(Enumerable.Range(0, 3), GetReceived());
    }

    [Fact]
    public async Task Testers_can_keep_what_was_sent_and_it_is_sent_only_once()
    {
        TestSwitches.Current.IsStatisticsDeletionLock = true;
        try
        {
            // The queue already holds 12 events before they are sent, so kept: 12 alone would end
            // the wait too early. until: 12 also waits for the server.
            await Send(Enumerable.Range(0, 12), kept: 12, until: 12);
        }
        finally
        {
            TestSwitches.Reset();
        }
        Assert.Equal(Enumerable.Range(0, 12), GetReceived());
    }

    [Fact]
    public async Task Bots_report_their_levels_and_count_lost_reports()
    {
        using var server = new StatisticServer(new SocketsHttpHandler());
        // Twelve starts and one finish make 13 reports. The first address loses none and the
        // second all 13, so the server ends up with indices 0 to 12 from the first round only.
        foreach (var (address, lost) in new[] { (_backend.Address, 0), ("http://127.0.0.1:0", 13) })
        {
            ServerAddresses.Current = ServerAddresses.At(address);
            var bots = new BotStatisticController(server);
            for (int i = 0; i < 12; i++) bots.SendBotEvent("start", new LevelData { levelName = "12" }, moves: 20);
            bots.SendActionsEvent("bot", "finish", 0, 0, 0, "WIN", "12");
            Assert.Equal(lost, await bots.Finish());
        }
        Assert.Equal(Enumerable.Range(0, 13), GetReceived());
        // The event is split into fields so that whole values are compared: "lives=5" would not
        // match "lives=50".
        string[] player = new Database(Path.Combine(_folder, "servers", "servers.db"))
            .Read("SELECT event FROM statistics", static row => row.GetString(0))[0].Split('&');
        foreach (string value in new[] { "lives=5", "hard=300", "booster_3=3", "start_booster_1=3", "level_thread=main", "multiplier=1" })
            Assert.Contains(value, player);
    }

    /// <summary>Runs the game once, until this many events are left in the queue.</summary>
    /// <param name="until">Number of events that the server must have received by then.</param>
    async Task Send(IEnumerable<int> indices, int kept, int until = 0)
    {
        // The recorder is replaced in each run, so Packs holds only the requests of the latest
        // one.
        using var server = new StatisticServer(_requests = new RecordedRequests());
        var sender = new StatisticSender(server, Queue);
        foreach (int index in indices) sender.Execute(new StatisticEventInstall { event_index = index });
        // Without this wait an offline run could end as soon as its events are queued, before it
        // has tried to send them.
        await WaitUntil(() => _requests.Packs.Count > 0);
        using (var queue = new SqLiteController(Queue)) await WaitUntil(() => queue.GetFromDatabase(100).Count == kept && GetReceived().Count() >= until);
        await sender.Disconnect();
    }

    static Task WaitUntil(Func<bool> condition) => TaskFacade.WaitUntil(condition).WaitAsync(Patience);

    /// <summary>Returns the indices of the events that the server has stored.</summary>
    IEnumerable<int> GetReceived() => new Database(Path.Combine(_folder, "servers", "servers.db")).Read(
        "SELECT event FROM statistics ORDER BY id", static row => int.Parse(row.GetString(0).Split("&event_index=")[1].Split('&')[0]));

    sealed class RecordedRequests() : DelegatingHandler(new SocketsHttpHandler())
    {
        /// <summary>The events of each pack.</summary>
        public List<string[]> Packs { get; } = [];

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken end)
        {
            // The pack is noted before it is sent, so failed attempts count as well. Reading the
            // content buffers it, and it can still be sent afterwards.
            Packs.Add([.. JObject.Parse(await request.Content!.ReadAsStringAsync(end))["list"]!.Values<string>()!]);
            return await base.SendAsync(request, end);
        }
    }
}
