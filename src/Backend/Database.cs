using System.Threading.Channels;
using backend.clans;
using Microsoft.Data.Sqlite;
using model.config;

namespace backend;

/// <summary>
/// The database of the servers. Values are only passed as parameters: @0, @1 and so on. A damaged file is renamed. If no file can be written, data is
/// only kept until the server ends.
/// </summary>
/// <remarks>Only one request can write at a time, so writing requests are queued. Those that have gathered are saved together, but each succeeds or
/// fails as a whole. Reading needs no queue.</remarks>
public sealed class Database
{
    const int Corrupt = 11, NoDatabase = 26;

    /// <summary>Maximum number of requests that are saved together. Further ones wait.</summary>
    const int MostAtOnce = 500;

    const string Tables = """
        PRAGMA journal_mode = WAL;
        PRAGMA secure_delete = ON;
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

    /// <summary>Prepared commands of the writing connection.</summary>
    readonly Dictionary<string, SqliteCommand> _commands = [];

    /// <summary>The thread that is currently writing.</summary>
    int _turnThread;

    public Database(string file)
    {
        _file = file;
        _writer = new Lazy<SqliteConnection>(Prepare);
        _writing = new Lazy<Task>(() => Task.Run(TakeTurns));
    }

    bool IsInTurn => Environment.CurrentManagedThreadId == _turnThread;

    /// <summary>Runs the work as a transaction, one at a time. Rolls back if it fails.</summary>
    /// <returns>Completes when the changes are saved on disk.</returns>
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

    /// <summary>Changes data. Only callable within a transaction.</summary>
    /// <returns>Number of changed rows.</returns>
    public int Change(string command, params object?[] values) => IsInTurn
        ? GetCommand(command, values).ExecuteNonQuery()
        : throw new InvalidOperationException("Data can only be changed within a transaction");

    /// <summary>Runs the command with each row of values.</summary>
    public int ChangeAll(string command, IEnumerable<object?[]> rows) => rows.Sum(values => Change(command, values));

    /// <summary>Reads data. Within a transaction it includes the transaction's own changes, otherwise the last saved state.</summary>
    public List<T> Read<T>(string query, Func<SqliteDataReader, T> readRow, params object?[] values)
    {
        if (IsInTurn) return Read(GetCommand(query, values), readRow);
        using var connection = Open(_writer.Value.ConnectionString);
        using var prepared = Prepare(connection, query, values);
        return Read(prepared, readRow);
    }

    /// <summary>Completes running transactions and closes the file.</summary>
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
            // Some errors have already ended the transaction.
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
            // A database in memory is deleted with its last connection.
            return CreateTables(
                new SqliteConnectionStringBuilder { DataSource = _file, Mode = SqliteOpenMode.Memory, Cache = SqliteCacheMode.Shared }.ConnectionString);
        }
    }

    /// <summary>Makes the file readable for its owner only, because the ids in it are enough to act for the players.</summary>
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
            // Opening the database fails next, and reports the error.
        }
    }

    /// <summary>Opens the database and checks the whole file for damage.</summary>
    static SqliteConnection CreateTables(string place)
    {
        var connection = Open(place);
        try
        {
            using var tables = Prepare(connection, Tables, []);
            tables.ExecuteNonQuery();
            using var check = Prepare(connection, "PRAGMA quick_check(1)", []);
            if (check.ExecuteScalar() is not "ok") throw new SqliteException("the check of its pages failed", Corrupt);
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

    /// <summary>A queued transaction.</summary>
    abstract class Turn
    {
        /// <returns>False if it failed.</returns>
        public abstract bool Take();

        /// <summary>Reports the result to the waiting caller.</summary>
        /// <param name="failure">The error that cancelled all transactions of this group, or null.</param>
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
