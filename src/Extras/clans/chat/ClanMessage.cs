using model.config;

namespace clans.chat;

/// <inheritdoc cref="IClanMessage"/>
public class ClanMessage(string id, ClanMessageType type, long date, string message = "", string userId = "", string to = "") : IClanMessage
{
    /// <summary>The date of entries that wait for the player's answer, which keeps them below all others.</summary>
    public const long Last = long.MaxValue;

    public string Id { get; } = id;
    public ClanMessageType Type { get; } = type;
    public long Date { get; } = date;
    public string Message { get; } = message;
    public string UserId { get; } = userId;
    public string To { get; } = to;
    public bool Shown { get; set; }
}
