namespace services;

/// <summary>Help for players: answers, and a conversation with the support.</summary>
public interface ISupportDesk
{
    event Action? OnSessionStart;

    /// <summary>Raised when the player has returned to the game.</summary>
    event Action? OnSessionEnd;

    /// <summary>Raised with the number of unread answers.</summary>
    event Action<int>? OnUnreadMessagesCountReceived;

    /// <summary>Whether the player is currently viewing it.</summary>
    bool IsOpen { get; }

    void ShowFaq();
    void ShowFaqSection(string section);
    void ShowSingleFaq(string id);
    void ShowConversation();

    /// <summary>The answer is raised as <see cref="OnUnreadMessagesCountReceived"/>.</summary>
    void RequestUnreadMessagesCount();
}
