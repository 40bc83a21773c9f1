using backend.clans;
using Microsoft.Data.Sqlite;
using model.config;

namespace backend;

/// <summary>
/// What the servers remember. Values reach a command as parameters only: @0, @1 and so on. A damaged file is put aside; where none can be
/// written they remember only as long as they run.
/// </summary>
public sealed class Database
{
    const int Corrupt = 11, NoDatabase = 26;

    const string Tables = """
        PRAGMA journal_mode = WAL;
        CREATE TABLE IF NOT EXISTS states (account TEXT, device TEXT, revision INTEGER, state TEXT, PRIMARY KEY (account, device));
        CREATE TABLE IF NOT EXISTS test_states (id TEXT PRIMARY KEY, name TEXT, state TEXT);
        CREATE TABLE IF NOT EXISTS profiles (user TEXT PRIMARY KEY, level INTEGER, profile TEXT);
        CREATE TABLE IF NOT EXISTS sessions (
            id TEXT PRIMARY KEY, event TEXT, user TEXT, team TEXT, name TEXT, avatar TEXT, has_bp INTEGER, skill INTEGER,
            begun INTEGER, score INTEGER DEFAULT 0, achieved INTEGER DEFAULT 0, rewarded INTEGER DEFAULT 0, UNIQUE (event, user));
        CREATE TABLE IF NOT EXISTS last_reports (session TEXT PRIMARY KEY, report TEXT);
        CREATE TABLE IF NOT EXISTS time_offsets (user TEXT PRIMARY KEY, seconds INTEGER);
        CREATE TABLE IF NOT EXISTS support (id INTEGER PRIMARY KEY, user TEXT, time INTEGER, is_own INTEGER, is_read INTEGER, text TEXT);
        CREATE TABLE IF NOT EXISTS statistics (id INTEGER PRIMARY KEY, type TEXT, event TEXT);

        """ + ClanTables.Text;

    readonly string _file;
    readonly Lazy<string> _connection;

    /// <summary>What is in memory only goes with its last connection.</summary>
    SqliteConnection? _memory;

    public Database(string file)
    {
        _file = file;
        _connection = new Lazy<string>(Prepare);
    }

    /// <summary>Does everything that the command says, or nothing.</summary>
    /// <returns>How many rows it changed.</returns>
    public int Change(string command, params object?[] values) => ChangeAll(command, [values]);

    /// <summary>Does the same with each row of values, all of them or none.</summary>
    public int ChangeAll(string command, IEnumerable<object?[]> rows)
    {
        using var connection = Open(_connection.Value);
        using var all = connection.BeginTransaction();
        int changed = 0;
        foreach (object?[] values in rows)
        {
            using var prepared = Prepare(connection, command, values);
            changed += prepared.ExecuteNonQuery();
        }
        all.Commit();
        return changed;
    }

    public List<T> Read<T>(string query, Func<SqliteDataReader, T> readRow, params object?[] values)
    {
        using var connection = Open(_connection.Value);
        using var prepared = Prepare(connection, query, values);
        using var rows = prepared.ExecuteReader();
        var result = new List<T>();
        while (rows.Read()) result.Add(readRow(rows));
        return result;
    }

    /// <summary>Lets go of the file.</summary>
    public void Close()
    {
        if (!_connection.IsValueCreated) return;
        _memory?.Dispose();
        using var connection = new SqliteConnection(_connection.Value);
        SqliteConnection.ClearPool(connection);
    }

    static SqliteConnection Open(string place)
    {
        var connection = new SqliteConnection(place);
        connection.Open();
        return connection;
    }

    /// <returns>Where everything is kept.</returns>
    string Prepare()
    {
        string place = new SqliteConnectionStringBuilder { DataSource = _file }.ConnectionString;
        try
        {
            CreateTables(place);
        }
        catch (SqliteException failure) when (failure.SqliteErrorCode is Corrupt or NoDatabase)
        {
            ModelLog.Error($"{_file} is damaged and is kept as {_file}.damaged: {failure.Message}");
            SqliteConnection.ClearAllPools();
            File.Move(_file, _file + ".damaged", overwrite: true);
            CreateTables(place);
        }
        catch (SqliteException failure)
        {
            ModelLog.Error($"{_file} cannot be written; the servers forget everything when they end: {failure.Message}");
            place = new SqliteConnectionStringBuilder { DataSource = _file, Mode = SqliteOpenMode.Memory, Cache = SqliteCacheMode.Shared }.ConnectionString;
            _memory = Open(place);
            CreateTables(place);
        }
        return place;
    }

    /// <summary>Looks through the file, too: damage may lie anywhere in it.</summary>
    static void CreateTables(string place)
    {
        using var connection = Open(place);
        using var tables = Prepare(connection, Tables, []);
        tables.ExecuteNonQuery();
        using var check = Prepare(connection, "PRAGMA quick_check(1)", []);
        if (check.ExecuteScalar() is not "ok") throw new SqliteException("its pages do not fit together", Corrupt);
    }

    static SqliteCommand Prepare(SqliteConnection connection, string text, object?[] values)
    {
        var command = connection.CreateCommand();
        command.CommandText = text;
        for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"@{i}", values[i] ?? DBNull.Value);
        return command;
    }
}
