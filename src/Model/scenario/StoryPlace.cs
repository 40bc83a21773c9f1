namespace model.scenario;

/// <summary>How far a screenplay has been seen.</summary>
/// <param name="Line">In the talk that the step is.</param>
public readonly record struct StoryPlace(int Step, int Line);
