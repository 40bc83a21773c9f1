namespace tutorial;

/// <summary>One of the player's own events has started.</summary>
public sealed record EventStartedEvent(string EventName);

/// <summary>An event is over, for good or until it comes again.</summary>
public sealed record EventFinishEvent(string EventName);
