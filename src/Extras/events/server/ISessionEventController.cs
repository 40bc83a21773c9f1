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
    Task<bool> StartSession();

    /// <summary>Shows what has just begun.</summary>
    /// <inheritdoc cref="ICompetitiveEventController.ShowMainWindow"/>
    void ShowBeginning(Window withHide, bool comesBack = false);

    /// <summary>Opens in place of the window before a level, which comes back afterwards.</summary>
    void OpenBeforeLevel();
}
