using model.config;

namespace level;

/// <summary>A feature that gives lives for free: members of a clan send them to each other.</summary>
public interface IGiveLives
{
    /// <summary>Whether the player has reached the required level.</summary>
    bool CanGiveLives { get; }

    bool IsUserInClan();

    /// <returns>Whether the player has received them. Null without an answer: they may follow later.</returns>
    Task<bool?> TakeLives(int count);

    /// <summary>Opens the list of clans that the player can join.</summary>
    void FindClan(Window withHide);
}
