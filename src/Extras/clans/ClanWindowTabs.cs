namespace clans;

/// <summary>The tabs of the clans' window.</summary>
public enum ClanWindowTabs
{
    Empty = 0,
    CreateClanTab = 1,
    FindClanTab = 2,
    MyClanTab = 3,
    ChatTab = 4,
    ClansAnnounce = 5,
    RatingTab = 6,
}

/// <param name="FromMeta">It does not take the place of another window.</param>
/// <param name="StartTab"><see cref="ClanWindowTabs.Empty"/> for the one that the player left.</param>
/// <param name="News">Said when the window has opened.</param>
public sealed record ClansWindowControllerParam(bool FromMeta, ClanWindowTabs StartTab, string News = "");
