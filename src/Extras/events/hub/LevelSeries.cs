namespace events.hub;

/// <summary>The levels of an episode.</summary>
/// <param name="Prefix">Follows the number in their names.</param>
/// <param name="ItemsByWin">What each of them brings.</param>
public sealed record LevelSeries(string Prefix, int Count, int ItemsByWin);
