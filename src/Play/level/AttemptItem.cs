namespace level;

/// <summary>The event points for winning a level at a certain attempt.</summary>
/// <param name="AttemptItemName">Name of the picture.</param>
public sealed record AttemptItem(string AttemptItemName, int ItemsCount);

/// <summary>An event that rewards wins at early attempts.</summary>
public interface IHaveAttemptItem
{
    /// <summary>Returns the points for the first, the second and all later attempts, or null if there is nothing to win.</summary>
    IReadOnlyList<AttemptItem>? GetAttemptItems();
}
