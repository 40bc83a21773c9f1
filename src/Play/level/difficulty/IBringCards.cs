namespace level.difficulty;

/// <summary>The album, for which the board may hold cards.</summary>
public interface IBringCards
{
    /// <summary>The pictures of all cards are there.</summary>
    bool HasAllCards { get; }
}
