namespace model.user;

/// <summary>A reward multiplier, and its remaining milliseconds for display.</summary>
public readonly record struct MultiAndTime(int Multiplier, long Time);
