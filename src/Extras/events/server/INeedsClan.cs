using core;

namespace events.server;

/// <summary>An event for clans, as seen by the window that leads to one.</summary>
public interface INeedsClan : IRemainingTimeProvider
{
    /// <summary>Name of the event in statistics.</summary>
    string StatisticName { get; }

    /// <inheritdoc cref="BaseEventController.HasGone"/>
    bool HasGone { get; }
}

/// <summary>An advert for such an event.</summary>
public interface IServerEventAdController : IEventController
{
    /// <summary>Ends the advert, because the player has joined a clan or the event is over.</summary>
    void CompleteEvent();
}
