using Microsoft.Data.Sqlite;

namespace backend;

/// <summary>What the servers remember. Values reach a command as parameters only: @0, @1 and so on.</summary>
public sealed class Database
{
    const string Tables = """
        PRAGMA journal_mode = WAL;
        CREATE TABLE IF NOT EXISTS states (account TEXT, device TEXT, revision INTEGER, state TEXT, PRIMARY KEY (account, device));
        CREATE TABLE IF NOT EXISTS test_states (id TEXT PRIMARY KEY, name TEXT, state TEXT);
        CREATE TABLE IF NOT EXISTS profiles (user TEXT PRIMARY KEY, level INTEGER, profile TEXT);
        CREATE TABLE IF NOT EXISTS sessions (
            id TEXT PRIMARY KEY, event TEXT, user TEXT, team TEXT, name TEXT, avatar TEXT, has_bp INTEGER, skill INTEGER,
            begun INTEGER, score INTEGER DEFAULT 0, achieved INTEGER DEFAULT 0, rewarded INTEGER DEFAULT 0, UNIQUE (event, user));
        CREATE TABLE IF NOT EXISTS time_offsets (user TEXT PRIMARY KEY, seconds INTEGER);
        CREATE TABLE IF NOT EXISTS statistics (id INTEGER PRIMARY KEY, type TEXT, event TEXT);
        """;

    readonly string _connection;
    readonly Lazy<bool> _isReady;

    public Database(string file)
    {
        _connection = new SqliteConnectionStringBuilder { DataSource = file }.ConnectionString;
        _isReady = new Lazy<bool>(CreateTables);
    }

    /// <returns>How many rows it changed.</returns>
    public int Change(string command, params object?[] values)
    {
        using var connection = Open();
        using var prepared = Prepare(connection, command, values);
        return prepared.ExecuteNonQuery();
    }

    public List<T> Read<T>(string query, Func<SqliteDataReader, T> readRow, params object?[] values)
    {
        using var connection = Open();
        using var prepared = Prepare(connection, query, values);
        using var rows = prepared.ExecuteReader();
        var result = new List<T>();
        while (rows.Read()) result.Add(readRow(rows));
        return result;
    }

    /// <summary>Lets go of the file.</summary>
    public void Close()
    {
        using var connection = new SqliteConnection(_connection);
        SqliteConnection.ClearPool(connection);
    }

    SqliteConnection Open()
    {
        _ = _isReady.Value;
        var connection = new SqliteConnection(_connection);
        connection.Open();
        return connection;
    }

    bool CreateTables()
    {
        using var connection = new SqliteConnection(_connection);
        connection.Open();
        using var command = Prepare(connection, Tables, []);
        command.ExecuteNonQuery();
        return true;
    }

    static SqliteCommand Prepare(SqliteConnection connection, string text, object?[] values)
    {
        var command = connection.CreateCommand();
        command.CommandText = text;
        for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"@{i}", values[i] ?? DBNull.Value);
        return command;
    }
}
