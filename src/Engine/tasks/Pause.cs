namespace engine.tasks;

/// <summary>Yielded by a routine to wait for some seconds, by default of game time. Zero continues in the next frame.</summary>
public sealed record Pause(float Seconds, bool Unscaled = false);
