namespace level;

/// <summary>A feature that remembers an open level, because closing the game during it counts as a loss.</summary>
public interface IRememberOpenLevel
{
    /// <summary>Called as soon as the level is won. The game may be killed before the celebration ends.</summary>
    void ForgetLevel();
}
