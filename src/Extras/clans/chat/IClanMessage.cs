using model.config;

namespace clans.chat;

/// <summary>An entry in the clan's chat.</summary>
public interface IClanMessage
{
    string Id { get; }

    /// <summary>Defines the view that shows the entry.</summary>
    ClanMessageType Type { get; }

    /// <summary>Server time in seconds. Entries without a date are below all others.</summary>
    long Date { get; }

    /// <summary>For texts, shown without interpreting tags.</summary>
    string Message { get; }

    /// <summary>The player who wrote it, or whom it is about.</summary>
    string UserId { get; }

    /// <summary>The second member, if two are concerned.</summary>
    string To { get; }

    /// <summary>Whether the player has already seen it, so that it is not animated again.</summary>
    bool Shown { get; set; }
}
