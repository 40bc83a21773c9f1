namespace scenario;

/// <param name="Text">Key of the line; empty for none.</param>
/// <param name="Duration">Seconds of darkness.</param>
/// <param name="Action">Runs in the dark, which lasts until the action has completed.</param>
public sealed record ScenarioScreenWindowParams(string Text, float Duration, Func<Task>? Action = null);
