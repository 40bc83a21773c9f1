namespace views.loader;

/// <summary>The priority of requests for a picture behind the level.</summary>
public enum Match3BackgroundPriority { Nothing, Challenge, BattleRoyal }

/// <summary>A request for the picture behind the next level.</summary>
/// <param name="Image">The picture's name; empty for one of the usual ones.</param>
public readonly record struct Match3BackgroundImage(Match3BackgroundPriority Priority, string Image);
