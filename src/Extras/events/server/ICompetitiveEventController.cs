using core;
using model.config;
using model.content;
using model.events.server;
using model.user;

namespace events.server;

/// <summary>A competition with a board of places, as its windows and its icon know it.</summary>
public interface ICompetitiveEventController : IServerEventController, IRemainingTimeProvider
{
    TournamentEventModelBase Model { get; }

    Window MainWindow { get; }

    /// <summary>The window that invites the player to take part.</summary>
    Window PreviewWindow { get; }

    Window HelpWindow { get; }

    /// <summary>The invitation leads on to the board instead of a level.</summary>
    bool InvitesToBoard { get; }

    /// <summary>In the order in which they stand, the player among them; empty while the server has not been heard.</summary>
    IReadOnlyList<LeaderboardPlayer> Players { get; }

    /// <summary>The board as the player saw it last.</summary>
    IReadOnlyList<LeaderboardPlayer> LastShownPlayers { get; set; }

    /// <summary>The player's own row.</summary>
    LeaderboardPlayer? User { get; }

    /// <summary>What can be won, place by place.</summary>
    IReadOnlyList<LeaderboardEventReward> PlaceRewards { get; }

    /// <summary>What the player's place wins; null for nothing.</summary>
    LeaderboardEventReward? Prize { get; }

    /// <summary>What the player gets when everything is decided: for his place, and whatever else the event pays. Null for nothing.</summary>
    RewardModel? FinalReward { get; }

    /// <summary>The places will not change any more.</summary>
    bool IsDecided { get; }

    /// <summary>The prize is taken, or there was none.</summary>
    bool IsSettled { get; }

    /// <summary>The place that the icon shows, from 1; 0 for none yet.</summary>
    int ShownPlace { get; set; }

    string MainEventTimesLeftText();

    /// <summary>Whether there is nothing left to win before the event ends. Its timer says so.</summary>
    bool WaitsForResult { get; }

    /// <summary>Hears from the server how everybody stands.</summary>
    Task GetLeaderboard();

    /// <summary>Makes sure that the prize is still there. False when the server cannot be asked.</summary>
    Task<bool> CheckPrize();

    /// <summary>Ends the competition for the player, and gives him his prize once.</summary>
    void Settle();

    /// <summary>The player knows of the event: nobody invites him again.</summary>
    void SetInvited();

    /// <summary>The player has seen the board, or what he has won.</summary>
    void SetSeen();

    /// <param name="withHide">Makes room for it.</param>
    /// <param name="comesBack">That window opens again afterwards.</param>
    void ShowMainWindow(Window withHide = Window.Empty, bool comesBack = false);

    /// <inheritdoc cref="ShowMainWindow"/>
    void ShowPreviewWindow(Window withHide = Window.Empty, bool comesBack = false);

    /// <summary>Tells how the player stands, too.</summary>
    /// <param name="about">Another one, whom it concerns.</param>
    void SendStatistic(string name, string action, int value = -1, string state = "", LeaderboardPlayer? about = null);
}
