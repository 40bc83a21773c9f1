using backend.events;

namespace backend;

/// <summary>
/// Corrects times in the future, which remain after the clock was ahead and has been corrected. Otherwise clans would not change until then.
/// </summary>
static class StoredMoments
{
    /// <summary>Unix seconds of the beginning of 2026. If the clock is before that, it is the clock that is wrong.</summary>
    const long Earliest = 1_767_225_600;

    public static void PutRight(Database database, long now)
    {
        if (now < Earliest) return;
        // Other events have dates of their own. If this clock is behind, their sessions must not become older, or the opponents would have arrived.
        // A present that waits for the previous one of its kind begins at most after its own duration. Two presents of the same kind and player can get
        // the same end, which must be unique. REPLACE keeps one of them.
        database.Change(
            """
            UPDATE sessions SET begun = @0 WHERE begun > @0 AND event = @1;
            UPDATE clan_players SET seen = min(seen, @0), entered = min(entered, @0), asked = min(asked, @0) WHERE max(seen, entered, asked) > @0;
            UPDATE clan_leavers SET entered = min(entered, @0), gone = min(gone, @0) WHERE max(entered, gone) > @0;
            UPDATE OR REPLACE clan_improves SET ends = ends - created + @0, created = @0 WHERE created - (ends - created) > @0;
            UPDATE clan_messages SET date = @0 WHERE date > @0;
            UPDATE clans SET changed = @0 WHERE changed > @0;
            UPDATE clan_time SET aged = @0 WHERE aged > @0;
            UPDATE support SET time = @0 WHERE time > @0 + 60;
            """, now, Calendar.LevelCapId);
    }
}
