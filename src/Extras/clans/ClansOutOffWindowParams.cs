namespace clans;

/// <summary>Describes what has happened to the player in their clan while they were away.</summary>
public sealed record ClansOutOffWindowParams(string ClanName, string ClanIcon, ClanNotificationType NotificationType);

public enum ClanNotificationType
{
    Kick = 0,
    Join = 1,

    /// <summary>The player was promoted to deputy.</summary>
    Rise = 2,
    RiseLead = 3,
    Decrease = 4,
}
