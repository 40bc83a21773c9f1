namespace scenario;

/// <param name="Text">The key of the line; empty for none.</param>
/// <param name="Duration">Seconds of darkness.</param>
/// <param name="Action">Run in the dark, which lasts until it has ended.</param>
public sealed record ScenarioScreenWindowParams(string Text, float Duration, Func<Task>? Action = null);
