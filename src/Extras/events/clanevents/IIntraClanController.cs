using events.server;
using model.content;

namespace events.clanevents;

/// <summary>An event in which a clan reaches stages together, as seen by its window.</summary>
public interface IIntraClanController : ICompetitiveEventController
{
    /// <summary>The rewards for all members, by the clan's score.</summary>
    IReadOnlyList<LeaderboardEventReward> Stages { get; }

    /// <summary>Includes the points of members who have left the clan.</summary>
    int ClanScore { get; }

    /// <summary>The part of the clan's way, from 0 to 1, that the player has seen, even in an earlier run of the game.</summary>
    float ShownProgress { get; set; }

    /// <summary>Whether the player has contributed.</summary>
    bool HasHelped { get; }

    /// <summary>Whether the presents have shown their content in this run of the game.</summary>
    bool ArePresentsTold { get; set; }

    /// <summary>Whether the player has taken the stage's reward.</summary>
    bool IsTaken(int stage);

    /// <summary>Whether the clan has reached the stage, and the player has contributed.</summary>
    bool CanBeTaken(int stage);

    /// <summary>Gives a stage's reward once. Returns false if the server cannot be reached.</summary>
    /// <param name="opening">Runs before, once it is certain that there is a reward.</param>
    Task<bool> AchieveRewards(int stage, Func<Task>? opening = null);
}
