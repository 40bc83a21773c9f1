namespace tutorial;

/// <summary>Sent when a player's personal event has started.</summary>
public sealed record EventStartedEvent(string EventName);

/// <summary>Sent when an event is over, even if it can return.</summary>
public sealed record EventFinishEvent(string EventName);
