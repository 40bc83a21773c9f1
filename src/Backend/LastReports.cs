namespace backend;

/// <summary>The latest reports of each sender. A game that gets no answer sends its report again with the same id, and it only counts once.</summary>
sealed class LastReports(Database database)
{
    /// <summary>More than a player needs in a day. The limit prevents others from filling the database.</summary>
    const int Remembered = 1000;

    /// <summary>Handles the report, unless that has already been done.</summary>
    /// <param name="sender">The player, with the type of report if there are several.</param>
    /// <param name="report">Id of the report; null if it may be handled repeatedly.</param>
    /// <param name="take">Returns false to refuse the report, which can then be sent again.</param>
    /// <returns>Whether it was handled, now or before.</returns>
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
