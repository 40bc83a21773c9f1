using Microsoft.Data.Sqlite;
using model.config;
using model.user;

namespace backend.clans;

/// <summary>Stores clans and their members. Does not check permissions.</summary>
sealed class ClanRegister(Database database)
{
    const long Day = 24 * 60 * 60;

    /// <summary>Numbers of members active within a day from which a clan's activity is high or medium.</summary>
    const int Many = 12, Some = 5;

    /// <summary>Maximum number of open requests to join. A clan has fewer places.</summary>
    const int MostRequests = 50;

    public ClansModel Rules { get; } = Configuration.Read<ClansModel>("clans.json");

    public ClanPlayer? FindPlayer(string id) => Find("id = @0", id).FirstOrDefault();

    /// <summary>Adds or updates a player, but not their clan and their activity in it.</summary>
    public void Save(ClanPlayer player) => database.Change(
        """
        INSERT INTO clan_players (id, name, icon, frame, skill, levels, crowns, country, version, seen, zeal)
        VALUES (@0, @1, @2, @3, @4, @5, @6, @7, @8, @9, @10)
        ON CONFLICT (id) DO UPDATE SET name = @1, icon = @2, frame = @3, skill = @4, levels = @5, crowns = @6, country = @7, version = @8, seen = @9
        """, player.Id, player.Name, player.Icon, (int)player.Frame, player.Skill, player.Levels, player.Crowns, player.Country, player.Version,
        player.Seen, player.Zeal);

    public void SetSeen(string player, long now) => database.Change("UPDATE clan_players SET seen = @1 WHERE id = @0", player, now);

    /// <summary>Returns the members by role, and then by level.</summary>
    public List<ClanPlayer> GetMembers(string clan) => Find("clan = @0 ORDER BY role = 1 DESC, role DESC, levels DESC", clan);

    /// <summary>Returns a clan without its members and their private data.</summary>
    public ClanRequestModel? FindClan(string id, long now) => FindClans("WHERE clans.id = @1", "", now, id).FirstOrDefault();

    /// <param name="condition">Condition for the clans, with values from @1 on.</param>
    /// <param name="order">Order and number of the clans.</param>
    public List<ClanRequestModel> FindClans(string condition, string order, long now, params ReadOnlySpan<object?> values) => database.Read(
        $"""
        SELECT clans.id, clans.name, description, emblem, type, min_level, clans.country, count(*) AS members,
            min(sum(levels), {int.MaxValue}) AS total, sum(seen > @0)
        FROM clans JOIN clan_players ON clan = clans.id {condition} GROUP BY clans.id {order}
        """, ReadClan, [now - Day, .. values]);

    /// <summary>Returns the public profiles of the best simulated members.</summary>
    /// <param name="country">Null for the whole world.</param>
    public List<PlayerProfile> GetBestMembers(string? country, int count) => database.Read(
        """
        SELECT clan_players.id, clan_players.name, icon, frame, skill, levels, clan, clans.name, emblem FROM clan_players JOIN clans ON clan = clans.id
        WHERE zeal > 0 AND (@0 IS NULL OR clan_players.country = @0) ORDER BY levels DESC LIMIT @1
        """, static row => new PlayerProfile
        {
            user_id = row.GetString(0), user_name = row.GetString(1), user_avatar = row.GetString(2),
            has_bp = (UserFrame)row.GetInt32(3) == UserFrame.Golden, skill_event_complete_count = row.GetInt32(4), level = Reach.LimitLevels(row.GetInt32(5)),
            current_level_cap_score = row.GetInt32(5) - Reach.LimitLevels(row.GetInt32(5)),
            clan_id = row.GetString(6), clan_name = row.GetString(7), clan_avatar = row.GetString(8),
        }, country, count);

    /// <summary>Whether no other clan has this name, in any spelling.</summary>
    public bool IsFree(string name, string exceptClan = "") =>
        database.Read("SELECT 1 FROM clans WHERE folded = @0 AND id <> @1", static _ => true, Fold(name), exceptClan).Count == 0;

    /// <summary>Returns the name of the clan, or an empty text if it does not exist.</summary>
    public string GetName(string clan) => database.Read("SELECT name FROM clans WHERE id = @0", static row => row.GetString(0), clan).FirstOrDefault("");

    public void Found(ClanModel clan, long now) => database.Change(
        "INSERT INTO clans (id, name, folded, description, emblem, type, min_level, country, changed) VALUES (@0, @1, @2, @3, @4, @5, @6, @7, @8)",
        clan.Id, clan.Name, Fold(clan.Name), clan.Description, clan.Emblem, (int)clan.Type, clan.MinLevel, clan.CCode, now);

    public void Save(ClanModel clan, long now) => database.Change(
        "UPDATE clans SET name = @1, folded = @2, description = @3, emblem = @4, type = @5, min_level = @6, changed = @7 WHERE id = @0",
        clan.Id, clan.Name, Fold(clan.Name), clan.Description, clan.Emblem, (int)clan.Type, clan.MinLevel, now);

    public bool HasRoom(string clan) =>
        database.Read("SELECT count(*) FROM clan_players WHERE clan = @0", static row => row.GetInt32(0), clan)[0] < Rules.MaxClanPlayers;

    public void Join(ClanPlayer player, string clan, ClanPlayerRole role, long now)
    {
        database.Change("UPDATE clan_players SET clan = @1, role = @2, entered = @3, asked = 0 WHERE id = @0; DELETE FROM clan_requests WHERE player = @0",
            player.Id, clan, (int)role, now);
        Write(clan, player.Id, ClanMessageType.PlayerAdded, player.Name, now);
        Touch(clan, now);
    }

    /// <summary>
    /// Removes a member, who can still take waiting lives in their next clan. If it is the leader, another member takes over; after the last one, the clan
    /// is deleted.
    /// </summary>
    /// <param name="way">The message for the other members.</param>
    public void Leave(ClanPlayer player, ClanMessageType way, long now)
    {
        database.Change(
            """
            INSERT INTO clan_leavers SELECT id, name, icon, zeal, clan, entered, @1 FROM clan_players WHERE id = @0 AND zeal > 0;
            UPDATE clan_players SET clan = '', role = 0, asked = 0 WHERE id = @0; DELETE FROM clan_lives WHERE receiver = @0 AND (@2 OR NOT waits)
            """, player.Id, now, !player.IsPerson);
        var others = GetMembers(player.Clan);
        if (others.Count == 0)
        {
            database.Change(
                """
                DELETE FROM clans WHERE id = @0; DELETE FROM clan_requests WHERE clan = @0; DELETE FROM clan_messages WHERE clan = @0;
                DELETE FROM clan_improves WHERE clan = @0
                """, player.Clan);
            return;
        }
        Write(player.Clan, player.Id, way, player.Name, now);
        if (player.Leads) SetRole(others[0], ClanPlayerRole.Leader, now);
        Touch(player.Clan, now);
    }

    public void SetRole(ClanPlayer player, ClanPlayerRole role, long now)
    {
        database.Change("UPDATE clan_players SET role = @1 WHERE id = @0", player.Id, (int)role);
        var news = role switch
        {
            ClanPlayerRole.Leader => ClanMessageType.PlayerLeader,
            ClanPlayerRole.Deputy => player.Leads ? ClanMessageType.PlayerNotLeader : ClanMessageType.PlayerAdmin,
            _ => ClanMessageType.PlayerSimple,
        };
        Write(player.Clan, player.Id, news, player.Name, now);
        Touch(player.Clan, now);
    }

    /// <summary>Returns the players who want to join.</summary>
    public string[] GetRequests(string clan) =>
        [.. database.Read("SELECT player FROM clan_requests WHERE clan = @0 ORDER BY rowid", static row => row.GetString(0), clan)];

    /// <summary>Returns the clans that a player has asked to join.</summary>
    public List<string> GetAskedClans(string player) =>
        database.Read("SELECT clan FROM clan_requests WHERE player = @0 ORDER BY rowid", static row => row.GetString(0), player);

    /// <summary>Adds a request to join. Beyond <see cref="MostRequests"/>, the oldest one is deleted.</summary>
    /// <returns>False if the player has already asked.</returns>
    public bool Ask(ClanPlayer player, string clan, long now)
    {
        if (database.Change("INSERT OR IGNORE INTO clan_requests (clan, player) VALUES (@0, @1)", clan, player.Id) == 0) return false;
        database.Change(
            "DELETE FROM clan_requests WHERE clan = @0 AND rowid <= (SELECT rowid FROM clan_requests WHERE clan = @0 ORDER BY rowid DESC LIMIT 1 OFFSET @1)",
            clan, MostRequests);
        Touch(clan, now);
        return true;
    }

    public void DropRequest(string player, string clan) => database.Change("DELETE FROM clan_requests WHERE clan = @0 AND player = @1", clan, player);

    public void Write(string clan, string player, ClanMessageType type, string text, long now, string target = "") => database.Change(
        "INSERT INTO clan_messages (clan, player, type, text, date, target) VALUES (@0, @1, @2, @3, @4, @5)", clan, player, (int)type, text, now, target);

    /// <param name="condition">Condition and order of the messages, with values from @1 on.</param>
    public List<ClanMessageModel> GetMessages(string clan, string condition, params ReadOnlySpan<object?> values) => database.Read(
        $"SELECT id, player, type, text, date, target FROM clan_messages WHERE clan = @0 AND {condition}", static row => new ClanMessageModel
        {
            Id = row.GetInt64(0), UserId = row.GetString(1), Type = (ClanMessageType)row.GetInt32(2), Message = row.GetString(3),
            Date = row.GetInt64(4), To = row.GetString(5),
        }, [clan, .. values]);

    /// <param name="type">Null for all types.</param>
    public int CountMessages(ClanPlayer player, long since, ClanMessageType? type = null) => database.Read(
        "SELECT count(*) FROM clan_messages WHERE clan = @0 AND player = @1 AND date > @2 AND (@3 IS NULL OR type = @3)", static row => row.GetInt32(0),
        player.Clan, player.Id, since, (int?)type)[0];

    public bool IsNewReport(long message, string player) =>
        database.Change("INSERT OR IGNORE INTO clan_reports (message, player) VALUES (@0, @1)", message, player) > 0;

    /// <summary>Returns the members who have answered a request for lives, in order.</summary>
    public string[] GetAnswers(string player) => GetSenders(player, "answers");

    /// <summary>Returns the senders of a player's waiting lives, one for each life.</summary>
    public string[] GetLives(string player) => GetSenders(player, "waits");

    /// <summary>Starts a new request for lives, which all members can answer again.</summary>
    public void CallForLives(ClanPlayer player, long now) => database.Change(
        """
        UPDATE clan_players SET asked = @1 WHERE id = @0; UPDATE clan_lives SET answers = 0 WHERE receiver = @0;
        DELETE FROM clan_lives WHERE receiver = @0 AND waits = 0
        """, player.Id, now);

    /// <returns>False if there is no request, enough members have answered, or the sender already has.</returns>
    public bool GiveLife(ClanPlayer sender, ClanPlayer receiver, long now)
    {
        if (sender.Id == receiver.Id || sender.Clan != receiver.Clan || !receiver.IsCalling(now, Rules)) return false;
        string[] answers = GetAnswers(receiver.Id);
        if (answers.Length >= Rules.RequestLives || answers.Contains(sender.Id)) return false;
        database.Change(
            "INSERT INTO clan_lives (receiver, sender) VALUES (@0, @1); UPDATE clan_players SET helps = helps + 1 WHERE id = @1", receiver.Id, sender.Id);
        return true;
    }

    /// <returns>False if there are fewer.</returns>
    /// <param name="sender">Empty for any sender.</param>
    public bool TakeLives(ClanPlayer player, int count, string sender = "")
    {
        var lives = database.Read("SELECT id FROM clan_lives WHERE receiver = @0 AND waits AND @1 IN ('', sender) ORDER BY id LIMIT @2",
            static row => row.GetInt64(0), player.Id, sender, count);
        if (lives.Count < count) return false;
        foreach (long life in lives) database.Change("UPDATE clan_lives SET waits = 0 WHERE id = @0", life);
        database.Change("DELETE FROM clan_lives WHERE receiver = @0 AND NOT waits AND NOT answers", player.Id);
        return true;
    }

    /// <summary>Adds a present. If the clan has one of this kind, the new one begins when that ends.</summary>
    /// <returns>False while another one is waiting.</returns>
    public bool Improve(string clan, string player, ClanImproveModel present, long now)
    {
        long start = database.Read("SELECT max(ends) FROM clan_improves WHERE clan = @0 AND type = @1 AND ends > @2",
            row => row.IsDBNull(0) ? now : row.GetInt64(0), clan, present.Id, now)[0];
        if (start > now + present.DurationSec) return false;
        if (database.Change("INSERT OR IGNORE INTO clan_improves (id, clan, player, type, ends, created) VALUES (@0, @1, @2, @3, @4, @5)",
            Guid.NewGuid().ToString(), clan, player, present.Id, start + present.DurationSec, start) == 0) return false;
        Touch(clan, now);
        return true;
    }

    public List<ClanImproveRequestModel> GetImproves(string clan, long now) => database.Read(
        "SELECT id, player, type, ends, created FROM clan_improves WHERE clan = @0 AND created <= @1 AND ends > @1 ORDER BY created",
        row => new ClanImproveRequestModel
        {
            Id = row.GetString(0), UserId = row.GetString(1), ImproveType = row.GetInt32(2), ImproveTimeout = row.GetInt64(3),
            ImproveCreateTime = row.GetInt64(4), ClanId = clan,
        }, clan, now);

    /// <summary>Returns the time of the last change to a clan, apart from its chat. The start of a present that was waiting is a change.</summary>
    public long GetChange(string clan, long now) => database.Read(
        "SELECT max(changed, ifnull((SELECT max(created) FROM clan_improves WHERE clan = @0 AND created <= @1), 0)) FROM clans WHERE id = @0",
        static row => row.GetInt64(0), clan, now).FirstOrDefault();

    /// <summary>Returns a standard spelling, to compare names.</summary>
    public static string Fold(string name) => string.Join(' ', name.Split(' ', StringSplitOptions.RemoveEmptyEntries)).ToUpperInvariant();

    /// <summary>Makes the games of all members reload the clan.</summary>
    public void Touch(string clan, long now) => database.Change("UPDATE clans SET changed = @1 WHERE id = @0", clan, now);

    List<ClanPlayer> Find(string condition, string value) =>
        database.Read($"SELECT {ClanPlayer.Columns} FROM clan_players WHERE {condition}", ClanPlayer.Read, value);

    string[] GetSenders(string receiver, string mark) =>
        [.. database.Read($"SELECT sender FROM clan_lives WHERE receiver = @0 AND {mark} ORDER BY id", static row => row.GetString(0), receiver)];

    ClanRequestModel ReadClan(SqliteDataReader row) => new()
    {
        Id = row.GetString(0), Name = row.GetString(1), Description = row.GetString(2), Emblem = row.GetString(3),
        Type = (ClanType)row.GetInt32(4), MinLevel = row.GetInt32(5), CCode = row.GetString(6), PlayersCount = row.GetInt32(7),
        MaxPlayers = Rules.MaxClanPlayers, ClanLevel = row.GetInt32(8),
        Activity = row.GetInt32(9) switch { >= Many => ClanActivity.High, >= Some => ClanActivity.Medium, _ => ClanActivity.Low },
    };
}
