namespace level;

/// <summary>A feature that must know of a win before it has been celebrated. The win is only counted afterwards.</summary>
public interface IFollowWin
{
    /// <summary>Called as soon as the level is won. During the celebration the game may be killed, or an event may end.</summary>
    void BeginCelebration();
}
