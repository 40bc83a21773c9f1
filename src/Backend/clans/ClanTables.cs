/*
 * Holds the SQLite script that creates the tables and indexes for clans, their players, chat and
 * requests. Each CREATE skips what already exists, so the script can run again on a filled
 * database. For the same reason, a column added here does not reach a table that already exists.
 */
namespace backend.clans;

/// <summary>The tables of the clans' server. They contain the players' public ids: see <see cref="HiddenId"/>.</summary>
static class ClanTables
{
    /// <summary>
    /// An empty clan means that a player is in none, and zeal above 0 marks the simulated players
    /// whom ClanWorld ages. The script adds no row to clan_time, because ClanWorld takes a missing
    /// row as the sign to invent the first clans. The DELETE takes effect at every run and reads
    /// clan_players, so it must stay below that table.
    /// </summary>
    public const string Text = """
        CREATE TABLE IF NOT EXISTS clans (
            id TEXT PRIMARY KEY, name TEXT, folded TEXT UNIQUE, description TEXT, emblem TEXT, type INTEGER, min_level INTEGER, country TEXT, changed INTEGER);
        CREATE TABLE IF NOT EXISTS clan_players (
            id TEXT PRIMARY KEY, name TEXT, icon TEXT, frame INTEGER, skill INTEGER, levels INTEGER, crowns INTEGER, country TEXT, version TEXT, seen INTEGER,
            zeal INTEGER DEFAULT 0, clan TEXT DEFAULT '', role INTEGER DEFAULT 0, entered INTEGER DEFAULT 0, helps INTEGER DEFAULT 0, asked INTEGER DEFAULT 0);
        CREATE INDEX IF NOT EXISTS clan_members ON clan_players (clan);
        CREATE TABLE IF NOT EXISTS clan_leavers (player TEXT, name TEXT, icon TEXT, zeal INTEGER, clan TEXT, entered INTEGER, gone INTEGER);
        CREATE TABLE IF NOT EXISTS clan_requests (clan TEXT, player TEXT, PRIMARY KEY (clan, player));
        CREATE TABLE IF NOT EXISTS clan_lives (id INTEGER PRIMARY KEY, receiver TEXT, sender TEXT, answers INTEGER DEFAULT 1, waits INTEGER DEFAULT 1);
        CREATE INDEX IF NOT EXISTS clan_lives_received ON clan_lives (receiver);
        -- Older versions kept lives from deleted players.
        DELETE FROM clan_lives WHERE sender NOT IN (SELECT id FROM clan_players);
        CREATE TABLE IF NOT EXISTS clan_messages (
            id INTEGER PRIMARY KEY AUTOINCREMENT, clan TEXT, player TEXT, type INTEGER, text TEXT, date INTEGER, target TEXT);
        CREATE INDEX IF NOT EXISTS clan_chat ON clan_messages (clan, id);
        CREATE TABLE IF NOT EXISTS clan_reports (message INTEGER, player TEXT, PRIMARY KEY (message, player));
        CREATE TABLE IF NOT EXISTS clan_improves (
            id TEXT PRIMARY KEY, clan TEXT, player TEXT, type INTEGER, ends INTEGER, created INTEGER, UNIQUE (player, type, ends));
        CREATE TABLE IF NOT EXISTS clan_time (aged INTEGER);
        """;
}
