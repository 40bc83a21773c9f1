namespace services;

/// <summary>Where players find answers, and people who help them.</summary>
public interface ISupportDesk
{
    event Action? OnSessionStart;

    /// <summary>The player is back in the game.</summary>
    event Action? OnSessionEnd;

    /// <summary>How many answers the player has not read yet.</summary>
    event Action<int>? OnUnreadMessagesCountReceived;

    /// <summary>The player is there, not in the game.</summary>
    bool IsOpen { get; }

    void ShowFaq();
    void ShowFaqSection(string section);
    void ShowSingleFaq(string id);
    void ShowConversation();

    /// <summary>The answer comes through <see cref="OnUnreadMessagesCountReceived"/>.</summary>
    void RequestUnreadMessagesCount();
}
