using model.config;

namespace events.server;

/// <summary>A competition in short sessions, each of which the player begins himself.</summary>
public interface ISessionEventController : ICompetitiveEventController
{
    /// <summary>The player has to rest before the next session.</summary>
    bool IsCountdown { get; }

    /// <summary>The player is in a session.</summary>
    bool IsRunning { get; }

    /// <summary>A session begins, against others who begin now. False when the server cannot be reached.</summary>
    /// <param name="beforeLevel">The player was about to play a level, to which he comes back.</param>
    Task<bool> StartSession(bool beforeLevel = false);

    /// <summary>Shows what has just begun.</summary>
    /// <param name="withHide">Makes room for it.</param>
    void ShowBeginning(Window withHide);

    /// <summary>Opens from the window before a level; a player who leaves comes back to that.</summary>
    void OpenBeforeLevel();

    /// <summary>The player leaves the event's windows: leads him back if he was about to play.</summary>
    void GoBackToLevel();
}
