using model.config;

namespace level;

/// <summary>A feature that gives lives for nothing: players of a clan send them to each other.</summary>
public interface IGiveLives
{
    /// <summary>The player has come far enough for it.</summary>
    bool CanGiveLives { get; }

    bool IsUserInClan();

    /// <returns>Whether they are the player's now.</returns>
    Task<bool> TakeLives(int count);

    /// <summary>Leads to clans that the player can join.</summary>
    void FindClan(Window withHide);
}
