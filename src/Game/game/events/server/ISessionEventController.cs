namespace game.events.server;

/// <summary>A competition in short sessions, each of which the player begins himself.</summary>
public interface ISessionEventController : ICompetitiveEventController
{
    /// <summary>The player has to rest before the next session.</summary>
    bool IsCountdown { get; }

    /// <summary>A session begins, against others who begin now. False when the server cannot be reached.</summary>
    Task<bool> StartSession();
}
