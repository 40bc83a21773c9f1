using System.Globalization;
using core;
using model.config;

namespace clans;

/// <summary>What the windows of clans and their controllers say and ask alike.</summary>
public static class ClansHelper
{
    const int LevelStep = 50;

    /// <summary>The levels that a clan can ask of those who want to join.</summary>
    /// <param name="startLevel">From which clans are open to players.</param>
    public static List<int> GetComboClanLevels(int maxCompletedMatch3Level, int startLevel)
    {
        List<int> levels = [startLevel];
        int highest = maxCompletedMatch3Level / LevelStep * LevelStep;
        for (int level = startLevel + Math.Abs(startLevel - LevelStep); level <= highest; level += LevelStep)
            levels.AddIfNotContains(level);
        levels.AddIfNotContains(maxCompletedMatch3Level);
        return levels;
    }

    /// <summary>Members stand in its order, the highest first.</summary>
    public static int RoleWeight(ClanPlayerRole role) => role switch { ClanPlayerRole.Leader => 2, ClanPlayerRole.Deputy => 1, _ => 0 };

    public static string GetActivityLocalization(ClanActivity activity) => activity switch
    {
        ClanActivity.Low => ScriptLocalization.clan_info_activity_low,
        ClanActivity.Medium => ScriptLocalization.clan_info_activity_medium,
        ClanActivity.High => ScriptLocalization.clan_info_activity_hight,
        _ => throw new ArgumentOutOfRangeException(nameof(activity)),
    };

    public static string GetTypeLocalization(ClanType type) => type switch
    {
        ClanType.Public => ScriptLocalization.clan_create_type_open,
        ClanType.Private => ScriptLocalization.clan_create_type_close,
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    };

    /// <summary>Empty for a member like any other.</summary>
    public static string GetRoleLocalization(ClanPlayerRole role) => role switch
    {
        ClanPlayerRole.Default => "",
        ClanPlayerRole.Leader => ScriptLocalization.clan_members_leader,
        ClanPlayerRole.Deputy => ScriptLocalization.clan_members_deputy,
        _ => throw new ArgumentOutOfRangeException(nameof(role)),
    };

    /// <summary>What leaving would mean, for the player to confirm.</summary>
    public static string GetLeaveLocale(ClanModel clan, ClanPlayerRole role)
    {
        if (role != ClanPlayerRole.Leader)
            return clan.Type == ClanType.Private ? ScriptLocalization.clan_confirmation_exit_close : ScriptLocalization.clan_confirmation_exit_open;
        return GetNextLeader(clan) is { } next && clan.PlayersCount > 1
            ? ScriptLocalization.clan_confirmation_exit_leader.Replace("{X}", next.Name)
            : ScriptLocalization.clan_confirmation_exit_leader_all;
    }

    /// <summary>The line about what has become of a member.</summary>
    public static string GetMessageTypeLocalization(ClanMessageType type) => LocalizationManager.GetTranslation(type switch
    {
        ClanMessageType.PlayerAdded => "clan_user_come",
        ClanMessageType.PlayerKicked => "clan_lead_user_out",
        ClanMessageType.PlayerLeft => "clan_user_out",
        ClanMessageType.PlayerAdmin => "clan_lead_deputy_up",
        ClanMessageType.PlayerSimple => "clan_lead_deputy_down",
        ClanMessageType.PlayerLeader => "clan_lead_up",
        ClanMessageType.PlayerNotLeader => "clan_lead_out",
        ClanMessageType.PlayerReport => "clan_chat_complaint_text",
        _ => throw new ArgumentOutOfRangeException(nameof(type)),
    });

    /// <summary>A member who has left is called so, too.</summary>
    public static string GetPlayerName(ClanModel clan, string userId) =>
        clan.GetUserPlayer(userId)?.Name ?? LocalizationManager.GetTranslation("clan_chat_player_delete");

    /// <summary>Whether a character may stand in a message: letters, digits and signs, but nothing that draws pictures or moves others about.</summary>
    public static bool OnValidateMessageInput(char addedChar) => addedChar is not ('\r' or '\n') && char.GetUnicodeCategory(addedChar) is not (
        UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark or UnicodeCategory.OtherNumber
        or UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.Surrogate or UnicodeCategory.ModifierSymbol or UnicodeCategory.OtherSymbol);

    /// <summary>The member who leads a clan when its leader goes.</summary>
    static ClanPlayerModel? GetNextLeader(ClanModel clan) =>
        clan.Players.Find(static player => player.PlayerRole == ClanPlayerRole.Deputy)
        ?? clan.Players.Where(static player => player.PlayerRole == ClanPlayerRole.Default).MaxBy(static player => player.Levels);
}
