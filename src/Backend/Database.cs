using System.Threading.Channels;
using backend.clans;
using Microsoft.Data.Sqlite;
using model.config;

namespace backend;

/// <summary>
/// What the servers remember. Values reach a command as parameters only: @0, @1 and so on. A damaged file is put aside; where none can be
/// written they remember only as long as they run.
/// </summary>
/// <remarks>
/// Only one can write at a time, so requests that change something queue up, and those that have gathered reach the disk together: each
/// wholly or not at all. Whoever only reads needs no turn.
/// </remarks>
public sealed class Database
{
    const int Corrupt = 11, NoDatabase = 26;

    /// <summary>Requests that reach the disk together. Whoever comes later waits for them.</summary>
    const int MostAtOnce = 500;

    const string Tables = """
        PRAGMA journal_mode = WAL;
        CREATE TABLE IF NOT EXISTS states (account TEXT, device TEXT, revision INTEGER, state TEXT, PRIMARY KEY (account, device));
        CREATE TABLE IF NOT EXISTS test_states (id TEXT PRIMARY KEY, name TEXT, state TEXT);
        CREATE TABLE IF NOT EXISTS profiles (user TEXT PRIMARY KEY, level INTEGER, profile TEXT);
        CREATE INDEX IF NOT EXISTS profiles_by_level ON profiles (level);
        CREATE TABLE IF NOT EXISTS sessions (
            id TEXT PRIMARY KEY, event TEXT, user TEXT, team TEXT, name TEXT, avatar TEXT, has_bp INTEGER, skill INTEGER,
            begun INTEGER, score INTEGER DEFAULT 0, achieved INTEGER DEFAULT 0, rewarded INTEGER DEFAULT 0, UNIQUE (event, user));
        CREATE TABLE IF NOT EXISTS reports (id INTEGER PRIMARY KEY, sender TEXT, report TEXT, UNIQUE (sender, report));
        CREATE INDEX IF NOT EXISTS reports_of_sender ON reports (sender, id);
        CREATE TABLE IF NOT EXISTS time_offsets (user TEXT PRIMARY KEY, seconds INTEGER);
        CREATE TABLE IF NOT EXISTS support (id INTEGER PRIMARY KEY, user TEXT, time INTEGER, is_own INTEGER, is_read INTEGER, text TEXT);
        CREATE INDEX IF NOT EXISTS support_of_user ON support (user, time);
        CREATE TABLE IF NOT EXISTS statistics (id INTEGER PRIMARY KEY, type TEXT, event TEXT);

        """ + ClanTables.Text;

    readonly string _file;
    readonly Channel<Turn> _turns = Channel.CreateUnbounded<Turn>(new UnboundedChannelOptions { SingleReader = true });
    readonly Lazy<Task> _writing;
    readonly Lazy<SqliteConnection> _writer;

    /// <summary>Prepared ones of the writer.</summary>
    readonly Dictionary<string, SqliteCommand> _commands = [];

    /// <summary>The thread that takes the turns right now.</summary>
    int _turnThread;

    public Database(string file)
    {
        _file = file;
        _writer = new Lazy<SqliteConnection>(Prepare);
        _writing = new Lazy<Task>(() => Task.Run(TakeTurns));
    }

    bool IsInTurn => Environment.CurrentManagedThreadId == _turnThread;

    /// <summary>One after the other: nobody else changes anything meanwhile. What fails has changed nothing.</summary>
    /// <returns>Ends when the disk has it.</returns>
    public Task<T> Do<T>(Func<T> work)
    {
        var turn = new Turn<T>(work);
        ObjectDisposedException.ThrowIf(!_turns.Writer.TryWrite(turn), this);
        _ = _writing.Value;
        return turn.Result;
    }

    /// <inheritdoc cref="Do{T}"/>
    public Task Do(Action work) => Do(() =>
    {
        work();
        return true;
    });

    /// <summary>Only to be called within a turn, which has the database for itself.</summary>
    /// <returns>How many rows it changed.</returns>
    public int Change(string command, params object?[] values) => IsInTurn
        ? GetCommand(command, values).ExecuteNonQuery()
        : throw new InvalidOperationException("Changes wait for their turn");

    /// <summary>Does the same with each row of values.</summary>
    public int ChangeAll(string command, IEnumerable<object?[]> rows) => rows.Sum(values => Change(command, values));

    /// <summary>Within a turn it also sees what the turn has changed so far; otherwise it sees the state after the last turn.</summary>
    public List<T> Read<T>(string query, Func<SqliteDataReader, T> readRow, params object?[] values)
    {
        if (IsInTurn) return Read(GetCommand(query, values), readRow);
        using var connection = Open(_writer.Value.ConnectionString);
        using var prepared = Prepare(connection, query, values);
        return Read(prepared, readRow);
    }

    /// <summary>Ends what is under way and lets go of the file.</summary>
    public async Task Close()
    {
        _turns.Writer.TryComplete();
        if (_writing.IsValueCreated) await _writing.Value;
        if (!_writer.IsValueCreated) return;
        foreach (var command in _commands.Values) command.Dispose();
        using var connection = new SqliteConnection(_writer.Value.ConnectionString);
        _writer.Value.Dispose();
        SqliteConnection.ClearPool(connection);
    }

    async Task TakeTurns()
    {
        while (await _turns.Reader.WaitToReadAsync())
        {
            List<Turn> gathered = [];
            while (gathered.Count < MostAtOnce && _turns.Reader.TryRead(out var turn)) gathered.Add(turn);
            Exception? failure = null;
            _turnThread = Environment.CurrentManagedThreadId;
            try
            {
                TakeTogether(gathered);
            }
            catch (Exception refusal)
            {
                failure = refusal;
            }
            _turnThread = 0;
            foreach (var turn in gathered) turn.Tell(failure);
        }
    }

    void TakeTogether(List<Turn> turns)
    {
        Change("BEGIN IMMEDIATE");
        try
        {
            foreach (var turn in turns)
            {
                Change("SAVEPOINT turn");
                if (!turn.Take()) Change("ROLLBACK TO turn");
                Change("RELEASE turn");
            }
            Change("COMMIT");
        }
        catch (SqliteException)
        {
            // Some failures have ended it already.
            if (SQLitePCL.raw.sqlite3_get_autocommit(_writer.Value.Handle) == 0) Change("ROLLBACK");
            throw;
        }
    }

    static List<T> Read<T>(SqliteCommand command, Func<SqliteDataReader, T> readRow)
    {
        using var rows = command.ExecuteReader();
        var result = new List<T>();
        while (rows.Read()) result.Add(readRow(rows));
        return result;
    }

    SqliteCommand GetCommand(string text, object?[] values)
    {
        if (!_commands.TryGetValue(text, out var command)) _commands[text] = command = Prepare(_writer.Value, text, values);
        for (int i = 0; i < values.Length; i++) command.Parameters[i].Value = values[i] ?? DBNull.Value;
        return command;
    }

    static SqliteConnection Open(string place)
    {
        var connection = new SqliteConnection(place);
        connection.Open();
        return connection;
    }

    SqliteConnection Prepare()
    {
        string place = new SqliteConnectionStringBuilder { DataSource = _file }.ConnectionString;
        try
        {
            HideFromOthers();
            return CreateTables(place);
        }
        catch (SqliteException failure) when (failure.SqliteErrorCode is Corrupt or NoDatabase)
        {
            ModelLog.Error($"{_file} is damaged and is kept as {_file}.damaged: {failure.Message}");
            SqliteConnection.ClearAllPools();
            File.Move(_file, _file + ".damaged", overwrite: true);
            HideFromOthers();
            return CreateTables(place);
        }
        catch (SqliteException failure)
        {
            ModelLog.Error($"{_file} cannot be written; the servers forget everything when they end: {failure.Message}");
            // What is in memory only goes with its last connection.
            return CreateTables(
                new SqliteConnectionStringBuilder { DataSource = _file, Mode = SqliteOpenMode.Memory, Cache = SqliteCacheMode.Shared }.ConnectionString);
        }
    }

    /// <summary>Whoever knows the ids in it can speak for the players: only the owner may read the file.</summary>
    void HideFromOthers()
    {
        if (OperatingSystem.IsWindows()) return;
        const UnixFileMode own = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            if (File.Exists(_file)) File.SetUnixFileMode(_file, own);
            else new FileStream(_file, new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write, UnixCreateMode = own }).Dispose();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // The database is opened next: that fails as well, and is reported.
        }
    }

    /// <summary>Looks through the file, too: damage may lie anywhere in it.</summary>
    static SqliteConnection CreateTables(string place)
    {
        var connection = Open(place);
        try
        {
            using var tables = Prepare(connection, Tables, []);
            tables.ExecuteNonQuery();
            using var check = Prepare(connection, "PRAGMA quick_check(1)", []);
            if (check.ExecuteScalar() is not "ok") throw new SqliteException("its pages do not fit together", Corrupt);
            return connection;
        }
        catch (SqliteException)
        {
            connection.Dispose();
            throw;
        }
    }

    static SqliteCommand Prepare(SqliteConnection connection, string text, object?[] values)
    {
        var command = connection.CreateCommand();
        command.CommandText = text;
        for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"@{i}", values[i] ?? DBNull.Value);
        return command;
    }

    /// <summary>A piece of work on the database that waits for its turn.</summary>
    abstract class Turn
    {
        /// <returns>False when it failed.</returns>
        public abstract bool Take();

        /// <summary>Lets the others know how it went.</summary>
        /// <param name="failure">None of the turns that were taken together counts.</param>
        public abstract void Tell(Exception? failure);
    }

    sealed class Turn<T>(Func<T> work) : Turn
    {
        readonly TaskCompletionSource<T> _told = new(TaskCreationOptions.RunContinuationsAsynchronously);
        T? _result;
        Exception? _failure;

        public Task<T> Result => _told.Task;

        public override bool Take()
        {
            try
            {
                _result = work();
                return true;
            }
            catch (Exception failure)
            {
                _failure = failure;
                return false;
            }
        }

        public override void Tell(Exception? failure)
        {
            if ((failure ?? _failure) is { } reason) _told.SetException(reason);
            else _told.SetResult(_result!);
        }
    }
}
