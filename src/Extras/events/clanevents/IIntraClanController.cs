using events.server;
using model.content;

namespace events.clanevents;

/// <summary>An event in which a clan reaches stages together, as its window knows it.</summary>
public interface IIntraClanController : ICompetitiveEventController
{
    /// <summary>The presents for everybody, by the score that the clan needs for them.</summary>
    IReadOnlyList<LeaderboardEventReward> Stages { get; }

    int ClanScore { get; }

    /// <summary>The player has brought something himself.</summary>
    bool HasHelped { get; }

    /// <summary>The presents have told what is in them, once in each run of the game.</summary>
    bool ArePresentsTold { get; set; }

    /// <summary>The player has taken the stage's reward.</summary>
    bool IsTaken(int stage);

    /// <summary>The clan has reached the stage, and the player has had a part in it.</summary>
    bool CanBeTaken(int stage);

    /// <summary>Gives a stage's reward, once. False when the server cannot be asked.</summary>
    /// <param name="opening">Shown before, once it is sure that there will be something in it.</param>
    Task<bool> AchieveRewards(int stage, Func<Task>? opening = null);
}
