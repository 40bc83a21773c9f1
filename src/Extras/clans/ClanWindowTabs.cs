namespace clans;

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

/// <param name="FromMeta">Whether the window does not replace another one.</param>
/// <param name="StartTab"><see cref="ClanWindowTabs.Empty"/> for the last open one.</param>
/// <param name="News">Message to show when the window has opened.</param>
public sealed record ClansWindowControllerParam(bool FromMeta, ClanWindowTabs StartTab, string News = "");
