namespace events.server;

/// <summary>What the rest of the game asks an event that many players share.</summary>
public interface IServerEventController
{
    /// <summary>Its time is over; the prize may still be waiting.</summary>
    bool CheckEventEnd();

    /// <inheritdoc cref="BaseEventController.IsOver"/>
    bool IsOver { get; }

    /// <inheritdoc cref="BaseEventController.HasGone"/>
    bool HasGone { get; }
}
