namespace events.server;

/// <summary>An event in which the player's points count against those of others.</summary>
public interface ICountPoints
{
    /// <summary>For testers: as if levels had brought them.</summary>
    Task AddPoints(int points);
}
