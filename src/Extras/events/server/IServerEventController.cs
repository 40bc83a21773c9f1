namespace events.server;

/// <summary>An event shared by many players, as seen by the rest of the game.</summary>
public interface IServerEventController
{
    /// <summary>Whether the time is over. A prize may still be waiting.</summary>
    bool CheckEventEnd();

    /// <inheritdoc cref="BaseEventController.IsOver"/>
    bool IsOver { get; }

    /// <inheritdoc cref="BaseEventController.HasGone"/>
    bool HasGone { get; }

    /// <summary>Sends waiting points and asks for results, because the connection has returned while the player is in a world.</summary>
    void CatchUp();
}
