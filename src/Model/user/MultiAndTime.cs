namespace model.user;

/// <summary>A reward multiplier and the remaining milliseconds that the player is shown.</summary>
public readonly record struct MultiAndTime(int Multiplier, long Time);
