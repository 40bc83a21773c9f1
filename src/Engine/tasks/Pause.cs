namespace engine.tasks;

/// <summary>What a routine yields to rest for some seconds, of game time unless told otherwise; zero ends on the next frame.</summary>
public sealed record Pause(float Seconds, bool Unscaled = false);
