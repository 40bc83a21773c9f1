namespace level;

/// <summary>What a level won on a certain try brings an event.</summary>
/// <param name="AttemptItemName">The name of its picture.</param>
public sealed record AttemptItem(string AttemptItemName, int ItemsCount);

/// <summary>An event that rewards early tries.</summary>
public interface IHaveAttemptItem
{
    /// <summary>For the first, the second and every later try; null while there is nothing to win.</summary>
    IReadOnlyList<AttemptItem>? GetAttemptItems();
}
