using backend;
using Microsoft.Data.Sqlite;
using model.config;
using model.user;
using server;

namespace tests.server;

/// <summary>A running game with its own servers, whose clock the test controls.</summary>
sealed class ServedGame : TimeProvider, IDisposable
{
    /// <summary>The player's name, which no simulated player has.</summary>
    public const string PlayerName = "Rosalind";

    readonly string _folder = Directory.CreateTempSubdirectory("quillmere").FullName;
    readonly BackendServer _servers;

    /// <param name="level">Number of levels that the player has won.</param>
    /// <param name="daysAhead">Days by which the servers' clock is ahead of the computer's.</param>
    /// <param name="prepare">Prepares the game before it starts.</param>
    public ServedGame(int level = 1, int daysAhead = 0, Action<RunningGame>? prepare = null)
    {
        Now += TimeSpan.FromDays(daysAhead);
        _servers = new BackendServer(Path.Combine(_folder, "servers"), time: this, seed: 1);
        File.WriteAllText(StateFile, RecordJson.Write(new UserData
        {
            MaxCompletedMatch3Level = level, version = 1_000_000,
            userProfile = { deviceId = "this-computer", userName = PlayerName }, statisticData = { userId = "player" },
        }));
        Game = new RunningGame(_folder, isLive: true);
        Connect();
        prepare?.Invoke(Game);
        Game.Start();
    }

    /// <summary>
    /// Days until a race starts on the servers, where eight events take turns. Tests of events start on this day: on others, an event could end during a
    /// test.
    /// </summary>
    public static int DaysUntilRace => (9 - (DateTimeOffset.UtcNow - DateTimeOffset.UnixEpoch).Days % 8) % 8;

    public RunningGame Game { get; private set; }
    public string Address => _servers.Address;
    public DateTimeOffset Now { get; set; } = DateTimeOffset.UtcNow;

    /// <summary>While closed, the servers do not send the time.</summary>
    public ManualResetEventSlim Gate { get; } = new(initialState: true);

    public string StateFile => Path.Combine(_folder, "qm_state.json");

    public static RequestController Requests => ServerController.RequestController;

    public void Connect() => ServerAddresses.Current = ServerAddresses.At(Address) with { TestersKey = _servers.TestersKey };

    /// <summary>Restarts the game.</summary>
    public void StartAgain()
    {
        Open();
        Game.Start();
    }

    /// <summary>Restarts the game, but only runs its first frame.</summary>
    public void BeginAgain()
    {
        Open();
        Game.Begin();
    }

    void Open()
    {
        Game.Dispose();
        Game = new RunningGame(_folder, isLive: true);
        Connect();
    }

    /// <summary>Loses all answers of the clans' server, until the result is disposed and the game connected again.</summary>
    public LostAnswers LoseClansAnswers()
    {
        var lost = new LostAnswers(Address);
        ServerAddresses.Current = ServerAddresses.Current! with { Clans = lost.Address };
        return lost;
    }

    /// <summary>Makes the servers unreachable.</summary>
    public static void Disconnect() => ServerAddresses.Current = ServerAddresses.At("http://127.0.0.1:0");

    /// <summary>Links the player's state to an account.</summary>
    public void LinkAccount(ServiceType service, string account)
    {
        // Otherwise, an older state that is still on its way could replace the newest one there.
        SendEverything();
        RunningGame.System.User.userProfile.ServicesData.AddServiceData(service, account);
        Assert.Equal(SaveStateEnum.Done, Upload());
    }

    /// <summary>Sends a state of the player, or else the current one, and returns the result.</summary>
    public SaveStateEnum Upload(string? state = null) => Wait(RunningGame.System.StateConflictController.SendState(
        state ?? RecordJson.Write(RunningGame.System.User), force: false, start: false, waiting: false)).SaveStateResult;

    /// <summary>Saves the player's state, and waits until the servers have it.</summary>
    public void SendEverything()
    {
        var saving = RunningGame.System.UserController.SaveUserData();
        Game.StepUntil(() => saving.IsCompleted && !ServerExchange.IsWaiting);
    }

    /// <summary>Stores a state for the account, as if sent by another computer.</summary>
    public void Put(string account, string device, string state)
    {
        using var connection = OpenServers();
        using var command = connection.CreateCommand();
        command.CommandText = """
            INSERT OR REPLACE INTO states (account, device, revision, state)
            VALUES (@account, @device, (SELECT ifnull(max(revision), 0) + 1 FROM states), @state)
            """;
        command.Parameters.AddWithValue("@account", account);
        command.Parameters.AddWithValue("@device", device);
        command.Parameters.AddWithValue("@state", state);
        command.ExecuteNonQuery();
    }

    /// <summary>Returns everything that the servers store, as lines of the form <c>table: value|value</c>.</summary>
    public List<string> ReadServers()
    {
        using var connection = OpenServers();
        return
        [
            .. from table in Read("SELECT name FROM sqlite_master WHERE type = 'table'")
               from row in Read($"SELECT * FROM {table}")
               select $"{table}: {row}",
        ];

        List<string> Read(string query)
        {
            using var command = connection.CreateCommand();
            command.CommandText = query;
            using var rows = command.ExecuteReader();
            List<string> result = [];
            while (rows.Read()) result.Add(string.Join('|', Enumerable.Range(0, rows.FieldCount).Select(rows.GetValue)));
            return result;
        }
    }

    /// <inheritdoc cref="Wait{T}"/>
    public void Wait(Task task) => Game.StepUntil(() => task.IsCompleted);

    /// <summary>Steps the game until the task has completed.</summary>
    public T Wait<T>(Task<T> task)
    {
        Game.StepUntil(() => task.IsCompleted);
        return task.Result;
    }

    /// <summary>Asks the servers repeatedly until the condition is met. For anything that reaches them a moment later.</summary>
    public void AskUntil(Func<Task> ask, Func<bool> condition)
    {
        var asking = ask();
        Game.StepUntil(() =>
        {
            if (!asking.IsCompleted) return false;
            if (condition()) return true;
            asking = ask();
            return false;
        });
    }

    SqliteConnection OpenServers()
    {
        var connection = new SqliteConnection($"Data Source={Path.Combine(_folder, "servers", "servers.db")}");
        connection.Open();
        return connection;
    }

    public override DateTimeOffset GetUtcNow()
    {
        Gate.Wait();
        return Now;
    }

    public void Dispose()
    {
        Game.Dispose();
        Task.Run(async () => await _servers.DisposeAsync()).Wait();
        Directory.Delete(_folder, recursive: true);
    }
}
