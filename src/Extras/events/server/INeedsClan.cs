using core;

namespace events.server;

/// <summary>An event that takes a clan, as the window knows it that leads to one.</summary>
public interface INeedsClan : IRemainingTimeProvider
{
    /// <summary>What the statistics call the event.</summary>
    string StatisticName { get; }

    /// <inheritdoc cref="BaseEventController.HasGone"/>
    bool HasGone { get; }
}

/// <summary>An advert of such an event.</summary>
public interface IServerEventAdController : IEventController
{
    /// <summary>Ends the advert: the player is in a clan, or the event is over.</summary>
    void CompleteEvent();
}
