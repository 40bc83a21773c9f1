namespace clans;

/// <summary>What has become of the player in his clan while he was away.</summary>
public sealed record ClansOutOffWindowParams(string ClanName, string ClanIcon, ClanNotificationType NotificationType);

public enum ClanNotificationType
{
    Kick = 0,
    Join = 1,

    /// <summary>The player is a deputy now.</summary>
    Rise = 2,
    RiseLead = 3,
    Decrease = 4,
}
