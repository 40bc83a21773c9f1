using model.config;

namespace events.server;

/// <summary>A competition in short sessions, which the player starts.</summary>
public interface ISessionEventController : ICompetitiveEventController
{
    /// <summary>Whether the player has to wait before the next session.</summary>
    bool IsCountdown { get; }

    /// <summary>Whether the player is in a session.</summary>
    bool IsRunning { get; }

    /// <summary>Starts a session against others who start now. Returns false if the server cannot be reached.</summary>
    Task<bool> StartSession();

    /// <summary>Shows the new session.</summary>
    /// <inheritdoc cref="ICompetitiveEventController.ShowMainWindow"/>
    void ShowBeginning(Window withHide, bool comesBack = false);

    /// <summary>Replaces the window before a level, which opens again afterwards.</summary>
    void OpenBeforeLevel();
}
