namespace backend;

/// <summary>A clock that ran ahead and was put right leaves moments that are still to come: clans would stand still until then. They count as now.</summary>
static class StoredMoments
{
    /// <summary>Unix seconds: the beginning of 2026. A clock that says less has itself gone wrong, and the moments are right.</summary>
    const long Earliest = 1_767_225_600;

    public static void PutRight(Database database, long now)
    {
        if (now < Earliest) return;
        // Two presents of one kind, from the same player, then end at the same moment: they become one.
        database.Change(
            """
            UPDATE sessions SET begun = @0 WHERE begun > @0;
            UPDATE clan_players SET seen = min(seen, @0), entered = min(entered, @0), asked = min(asked, @0) WHERE max(seen, entered, asked) > @0;
            UPDATE clan_leavers SET entered = min(entered, @0), gone = min(gone, @0) WHERE max(entered, gone) > @0;
            UPDATE OR REPLACE clan_improves SET ends = ends - created + @0, created = @0 WHERE created > @0;
            UPDATE clan_messages SET date = @0 WHERE date > @0;
            UPDATE clans SET changed = @0 WHERE changed > @0;
            UPDATE clan_time SET aged = @0 WHERE aged > @0;
            UPDATE support SET time = @0 WHERE time > @0 + 60;
            """, now);
    }
}
