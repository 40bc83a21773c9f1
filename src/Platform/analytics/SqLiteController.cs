using engine;
using Microsoft.Data.Sqlite;

namespace analytics;

/// <summary>Stores unsent events in a file that outlives the run. Callable from any thread.</summary>
public sealed class SqLiteController(string file) : IDisposable
{
    const int Kept = 10_000, Corrupt = 11, NoDatabase = 26;

    readonly Lock _balanceLock = new();
    SqliteConnection? _connection;

    /// <summary>Stores an event. If too many have not been sent, the oldest are deleted.</summary>
    public void AddToDatabase(string eventType, string eventData) => Run(command =>
    {
        command.CommandText = """
            INSERT INTO userTable (eventType, eventData) VALUES (@type, @data);
            DELETE FROM userTable WHERE id <= last_insert_rowid() - @kept
            """;
        command.Parameters.AddWithValue("@type", eventType);
        command.Parameters.AddWithValue("@data", eventData);
        command.Parameters.AddWithValue("@kept", Kept);
        return command.ExecuteNonQuery();
    });

    /// <summary>Returns the oldest events.</summary>
    /// <param name="after">The last event that is no longer needed.</param>
    public List<DataBaseResult> GetFromDatabase(int limit, long after = 0) => Run(command =>
    {
        command.CommandText = "SELECT id, eventType, eventData FROM userTable WHERE id > @after ORDER BY id LIMIT @limit";
        command.Parameters.AddWithValue("@after", after);
        command.Parameters.AddWithValue("@limit", limit);
        using var rows = command.ExecuteReader();
        var result = new List<DataBaseResult>();
        while (rows.Read()) result.Add(new DataBaseResult(rows.GetInt64(0), rows.GetString(1), rows.GetString(2)));
        return result;
    });

    /// <param name="last">The last event to remove, together with all older ones.</param>
    public void RemoveUntil(long last) => Run(command =>
    {
        command.CommandText = "DELETE FROM userTable WHERE id <= @last";
        command.Parameters.AddWithValue("@last", last);
        return command.ExecuteNonQuery();
    });

    /// <summary>Closes the file.</summary>
    public void Dispose()
    {
        lock (_balanceLock) _connection?.Dispose();
    }

    T Run<T>(Func<SqliteCommand, T> work)
    {
        lock (_balanceLock)
        {
            using var command = (_connection ??= Open()).CreateCommand();
            return work(command);
        }
    }

    /// <summary>A damaged file is put aside: losing its events is better than losing all that follow.</summary>
    SqliteConnection Open()
    {
        try
        {
            return OpenFile();
        }
        catch (SqliteException damage) when (damage.SqliteErrorCode is Corrupt or NoDatabase)
        {
            DamagedFile.KeepAside(file, damage);
            return OpenFile();
        }
    }

    SqliteConnection OpenFile()
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ConnectionString);
        try
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = """
                PRAGMA journal_mode = WAL;
                CREATE TABLE IF NOT EXISTS userTable (id INTEGER PRIMARY KEY AUTOINCREMENT, eventType TEXT, eventData TEXT)
                """;
            command.ExecuteNonQuery();
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }
}

public readonly record struct DataBaseResult(long PendingId, string EventType, string EventPostData);
