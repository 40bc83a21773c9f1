namespace backend;

/// <summary>
/// The latest reports of each sender. A game that gets no answer sends its report again under the same id, and it counts once, whatever
/// the player has done in between.
/// </summary>
sealed class LastReports(Database database)
{
    /// <summary>More than a player does in a day. The limit keeps strangers from filling the database.</summary>
    const int Remembered = 1000;

    /// <summary>Takes the report, unless it has been taken before.</summary>
    /// <param name="sender">The player, together with the kind of report if they send several.</param>
    /// <param name="report">Null if the report may be taken any number of times.</param>
    /// <param name="take">Returns false to refuse the report, which may then come again.</param>
    /// <returns>Whether it has been taken, now or before.</returns>
    public bool Take(string sender, string? report, Func<bool> take)
    {
        if (string.IsNullOrEmpty(report)) return take();
        if (database.Read("SELECT 1 FROM reports WHERE sender = @0 AND report = @1", static _ => true, sender, report).Count > 0) return true;
        if (!take()) return false;
        database.Change("INSERT INTO reports (sender, report) VALUES (@0, @1)", sender, report);
        database.Change(
            "DELETE FROM reports WHERE sender = @0 AND id <= (SELECT id FROM reports WHERE sender = @0 ORDER BY id DESC LIMIT 1 OFFSET @1)",
            sender, Remembered);
        return true;
    }
}
