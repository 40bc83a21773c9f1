namespace events.hub;

/// <summary>The levels of an episode.</summary>
/// <param name="Prefix">Added after the number in their names.</param>
/// <param name="ItemsByWin">Number of items for each win.</param>
public sealed record LevelSeries(string Prefix, int Count, int ItemsByWin);
