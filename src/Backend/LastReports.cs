namespace backend;

/// <summary>What each sender has reported lately. A game that hears no answer sends its report again under the same id, and it counts once.</summary>
sealed class LastReports(Database database)
{
    /// <summary>A player may do something else before he tries again.</summary>
    const int Remembered = 20;

    /// <summary>Takes the report, unless it has been taken before.</summary>
    /// <param name="sender">With the kind of report, where he sends several.</param>
    /// <param name="report">Null when the game does not care.</param>
    /// <param name="take">False when it is refused; it may then come again.</param>
    /// <returns>Whether it has been taken, now or before.</returns>
    public bool Take(string sender, string? report, Func<bool> take)
    {
        if (string.IsNullOrEmpty(report)) return take();
        string[] taken = [.. database.Read("SELECT report FROM last_reports WHERE session = @0", static row => row.GetString(0), sender)
            .SelectMany(static reports => reports.Split('\n'))];
        if (taken.Contains(report)) return true;
        if (!take()) return false;
        database.Change("INSERT OR REPLACE INTO last_reports (session, report) VALUES (@0, @1)",
            sender, string.Join('\n', taken.Append(report).TakeLast(Remembered)));
        return true;
    }
}
