namespace level;

/// <param name="Callback">Called when the player gives the level up.</param>
public sealed record QuitLevelWindowArguments(Action? Callback = null);
