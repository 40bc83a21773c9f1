namespace game.events;

/// <summary>One of the player's own events has started.</summary>
public sealed record EventStartedEvent(string EventName);
