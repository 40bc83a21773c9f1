using System.Globalization;
using core;
using model.config;

namespace clans;

/// <summary>Helpers for the windows of clans and their controllers.</summary>
public static class ClansHelper
{
    const int LevelStep = 50;

    /// <summary>Returns the levels that a clan can require from new members.</summary>
    /// <param name="startLevel">The level at which clans are unlocked.</param>
    public static List<int> GetComboClanLevels(int maxCompletedMatch3Level, int startLevel)
    {
        List<int> levels = [startLevel];
        int highest = maxCompletedMatch3Level / LevelStep * LevelStep;
        for (int level = startLevel + Math.Abs(startLevel - LevelStep); level <= highest; level += LevelStep)
            levels.AddIfNotContains(level);
        levels.AddIfNotContains(maxCompletedMatch3Level);
        return levels;
    }

    /// <summary>Returns the order of roles. Members are sorted with the highest first.</summary>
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

    /// <summary>Returns an empty text for ordinary members.</summary>
    public static string GetRoleLocalization(ClanPlayerRole role) => role switch
    {
        ClanPlayerRole.Default => "",
        ClanPlayerRole.Leader => ScriptLocalization.clan_members_leader,
        ClanPlayerRole.Deputy => ScriptLocalization.clan_members_deputy,
        _ => throw new ArgumentOutOfRangeException(nameof(role)),
    };

    /// <summary>Explains the consequences of leaving, for the player to confirm.</summary>
    public static string GetLeaveLocale(ClanModel clan, ClanPlayerRole role)
    {
        if (role != ClanPlayerRole.Leader)
            return clan.Type == ClanType.Private ? ScriptLocalization.clan_confirmation_exit_close : ScriptLocalization.clan_confirmation_exit_open;
        return GetNextLeader(clan) is { } next && clan.PlayersCount > 1
            ? ScriptLocalization.clan_confirmation_exit_leader.Replace("{X}", next.Name)
            : ScriptLocalization.clan_confirmation_exit_leader_all;
    }

    /// <summary>Returns the text for a change in a member's status.</summary>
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

    /// <summary>Returns the name, or a replacement for members who have left.</summary>
    public static string GetPlayerName(ClanModel clan, string userId) =>
        clan.GetUserPlayer(userId)?.Name ?? LocalizationManager.GetTranslation("clan_chat_player_delete");

    /// <summary>Whether a character is allowed in a message: letters, digits and punctuation, but no emoji or control characters.</summary>
    public static bool OnValidateMessageInput(char addedChar) => addedChar is not ('\r' or '\n') && char.GetUnicodeCategory(addedChar) is not (
        UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark or UnicodeCategory.OtherNumber
        or UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.Surrogate or UnicodeCategory.ModifierSymbol or UnicodeCategory.OtherSymbol);

    /// <summary>Returns the member who becomes leader when the current one leaves.</summary>
    static ClanPlayerModel? GetNextLeader(ClanModel clan) =>
        clan.Players.Find(static player => player.PlayerRole == ClanPlayerRole.Deputy)
        ?? clan.Players.Where(static player => player.PlayerRole == ClanPlayerRole.Default).MaxBy(static player => player.Levels);
}
