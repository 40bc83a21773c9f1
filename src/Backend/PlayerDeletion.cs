using backend.clans;
using model.config;

namespace backend;

/// <summary>Deletes what the servers store about a player who asks for it.</summary>
sealed class PlayerDeletion(Database database, ClanRegister clans, TimeProvider time)
{
    /// <summary>Finds the states that a device (@1) has stored for a player (@0). Several players can share it.</summary>
    const string Own = "replace(device, '-', '') = @1 AND instr(state, @0) > 0";

    /// <summary>Also finds what the device had stored before another player used it.</summary>
    const string FromHere = "instr(replace(device, '-', ''), @1) = 1";

    /// <param name="user">The player's private id.</param>
    /// <param name="device">The player's device, without hyphens. States that other devices have stored for the same accounts are deleted too.</param>
    /// <param name="isSignedOut">Whether the player has signed out on the device. If they continue on another one, only this one's states are deleted.</param>
    public void Delete(string user, string device, bool isSignedOut)
    {
        if (user == "" || device == "") return;
        if (isSignedOut && PlaysElsewhere(user, device))
        {
            database.Change($"DELETE FROM states WHERE {FromHere} AND instr(state, @0) > 0", user, device);
            return;
        }
        string shown = HiddenId.Of(user);
        if (clans.FindPlayer(shown) is { Clan: not "" } member) clans.Leave(member, ClanMessageType.PlayerLeft, time.GetUtcNow().ToUnixTimeSeconds());
        // The senders of reports are sessions, or end with the id of a player.
        database.Change(
            $"""
            DELETE FROM states WHERE replace(account, '-', '') = 'device ' || @1 OR account IN (SELECT account FROM states WHERE {Own});
            DELETE FROM reports WHERE sender IN (SELECT id FROM sessions WHERE user = @0) OR substr(sender, instr(sender, ' ') + 1) IN (@0, @2);
            DELETE FROM sessions WHERE user = @0;
            DELETE FROM profiles WHERE user = @0;
            DELETE FROM time_offsets WHERE user = @0;
            DELETE FROM support WHERE user = @0;
            DELETE FROM statistics WHERE instr(event, 'user_id=' || @0 || '&') > 0;
            DELETE FROM clan_players WHERE id = @2;
            DELETE FROM clan_requests WHERE player = @2;
            DELETE FROM clan_lives WHERE @2 IN (receiver, sender);
            DELETE FROM clan_messages WHERE @2 IN (player, target);
            DELETE FROM clan_reports WHERE player = @2
            """, user, device, shown);
    }

    /// <summary>Whether another device has stored a state of the player for one of the accounts.</summary>
    bool PlaysElsewhere(string user, string device) => database.Read(
        $"SELECT 1 FROM states WHERE account IN (SELECT account FROM states WHERE {Own}) AND instr(state, @0) > 0 AND NOT {FromHere}",
        static _ => true, user, device).Count > 0;
}
