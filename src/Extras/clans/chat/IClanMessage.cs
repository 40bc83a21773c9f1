using model.config;

namespace clans.chat;

/// <summary>An entry of the clan's chat.</summary>
public interface IClanMessage
{
    string Id { get; }

    /// <summary>What kind of entry it is, which decides the view that shows it.</summary>
    ClanMessageType Type { get; }

    /// <summary>Server time in seconds. What has no date stands below everything else.</summary>
    long Date { get; }

    /// <summary>Printed literally, where it is a text.</summary>
    string Message { get; }

    /// <summary>The player who wrote it, or whom it is about.</summary>
    string UserId { get; }

    /// <summary>The other member, where two are concerned.</summary>
    string To { get; }

    /// <summary>The player has seen it: it does not come in again.</summary>
    bool Shown { get; set; }
}
