namespace events.server;

/// <summary>An event in which the player's points compete with those of others.</summary>
public interface ICountPoints
{
    /// <summary>Adds points as if they came from levels. For testers.</summary>
    Task AddPoints(int points);
}
