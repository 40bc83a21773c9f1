namespace level.difficulty;

/// <summary>Provides the cards that may appear on the board.</summary>
public interface IBringCards
{
    /// <summary>Whether the pictures of all cards are loaded.</summary>
    bool HasAllCards { get; }
}
