namespace model.scenario;

/// <summary>The part of a screenplay that has been seen.</summary>
/// <param name="Line">Index of the line within a dialogue.</param>
public readonly record struct StoryPlace(int Step, int Line);
