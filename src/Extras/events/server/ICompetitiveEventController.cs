using core;
using model.config;
using model.content;
using model.events.server;
using model.user;

namespace events.server;

/// <summary>A competition with a board, as seen by its windows and its icon.</summary>
public interface ICompetitiveEventController : IServerEventController, IRemainingTimeProvider
{
    TournamentEventModelBase Model { get; }

    Window MainWindow { get; }

    /// <summary>The window that invites the player to take part.</summary>
    Window PreviewWindow { get; }

    Window HelpWindow { get; }

    /// <summary>Whether the invitation leads to the board instead of a level.</summary>
    bool InvitesToBoard { get; }

    /// <summary>The players in the order of their places, including the current one. Empty until the board is loaded.</summary>
    IReadOnlyList<LeaderboardPlayer> Players { get; }

    /// <summary>The board as the player last saw it.</summary>
    IReadOnlyList<LeaderboardPlayer> LastShownPlayers { get; set; }

    /// <summary>The player's own row.</summary>
    LeaderboardPlayer? User { get; }

    /// <summary>The prizes by place.</summary>
    IReadOnlyList<LeaderboardEventReward> PlaceRewards { get; }

    /// <summary>The prize for the player's current place, or null.</summary>
    LeaderboardEventReward? Prize { get; }

    /// <summary>Everything that the player gets at the end: for their place, and from other sources of the event. Null for nothing.</summary>
    RewardModel? FinalReward { get; }

    /// <summary>Whether the places are final.</summary>
    bool IsDecided { get; }

    /// <summary>Whether the prize was taken, or there was none.</summary>
    bool IsSettled { get; }

    /// <summary>Whether the player was shown the prize of the first place since the event was started or resumed.</summary>
    bool IsPrizeTold { get; set; }

    /// <summary>The place that the icon shows, from 1; 0 for none yet.</summary>
    int ShownPlace { get; set; }

    string MainEventTimesLeftText();

    /// <summary>Whether there is nothing left to win before the event ends, which its timer then shows.</summary>
    bool WaitsForResult { get; }

    /// <summary>Loads the board from the server.</summary>
    Task GetLeaderboard();

    /// <summary>Checks that the prize is still available. Returns false if the server cannot be reached.</summary>
    Task<bool> CheckPrize();

    /// <summary>Ends the competition for the player, and gives the prize once.</summary>
    void Settle();

    /// <summary>Marks the player as invited, so that no further invitation follows.</summary>
    void SetInvited();

    /// <summary>Marks the board or the prize as seen.</summary>
    void SetSeen();

    /// <param name="withHide">Hidden for it.</param>
    /// <param name="comesBack">Whether that window opens again afterwards.</param>
    void ShowMainWindow(Window withHide = Window.Empty, bool comesBack = false);

    /// <inheritdoc cref="ShowMainWindow"/>
    void ShowPreviewWindow(Window withHide = Window.Empty, bool comesBack = false);

    /// <summary>Includes the player's place.</summary>
    /// <param name="about">Another player that the action concerns.</param>
    void SendStatistic(string name, string action, int value = -1, string state = "", LeaderboardPlayer? about = null);
}
