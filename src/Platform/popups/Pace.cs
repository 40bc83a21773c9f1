using core;
using engine;

namespace popups;

/// <summary>
/// Leaves players time to play. After an invitation, or an explanation in the town, they come back a few times from a level without another one.
/// Rewards, results and the gift of the day do not wait.
/// </summary>
public static class Pace
{
    const string ReturnsPreference = "ReturnsSinceNews";

    const int Never = int.MaxValue;

    /// <summary>The completed level up to which players are newcomers. Later, more events run at the same time.</summary>
    const int LastLevelOfNewcomers = 39;

    static readonly HashSet<Priority> Invitations =
    [
        Priority.OpenChangeNameWindow, Priority.ShowQuestionnaire, Priority.MetaMechanicStartWindow,
        Priority.OneProductSaleWindow, Priority.TwoProductSaleWindow, Priority.ThreeProductSaleWindow, Priority.InfinityOfferSaleWindow,
        Priority.MoneyboxMainWindow, Priority.AnnounceShowWin, Priority.BattlePassShowFirstWindow,
        Priority.RaceStart, Priority.LavaShowPreview, Priority.DashPreview, Priority.ChallengeLevelsPreview, Priority.AgeOfTreasureShowPreviewWindow,
        Priority.RulerWindow, Priority.TreasureHuntWindow, Priority.Tournament2Preview, Priority.TournamentPreview,
        Priority.ClanRulerPreview, Priority.ClanKaskadianPreview, Priority.InterClanPreview, Priority.ServerEventAd,
        Priority.NotificationWindow, Priority.Social, Priority.FBPromo, Priority.RateUs,
    ];

    /// <summary>Whether the player still learns the first things. Features then offer, remind and interrupt less.</summary>
    public static bool IsNewcomer => BaseController.SystemController.User.MaxCompletedMatch3Level <= LastLevelOfNewcomers;

    /// <summary>Whether there has been enough time since the last one.</summary>
    public static bool HasRoom => Returns > PlainReturns;

    /// <summary>Number of returns without an invitation after each one.</summary>
    static int PlainReturns => IsNewcomer ? 4 : 2;

    /// <summary>Returns from levels since the last invitation or explanation, or <see cref="Never"/> if there has been none.</summary>
    static int Returns
    {
        get => Engine.Current.Preferences.GetInt(ReturnsPreference, Never);
        set => Engine.Current.Preferences.Set(ReturnsPreference, value);
    }

    /// <summary>Called when the player has been invited to something, or something has been explained to them.</summary>
    public static void TellNews() => Returns = 0;

    internal static bool IsInvitation(Priority priority) => Invitations.Contains(priority);

    /// <summary>Called when the player has come back from a level. After a lost one, invitations wait for the next return.</summary>
    internal static void CountReturn(bool hasLost)
    {
        if (hasLost) Returns = Math.Min(Returns, PlainReturns);
        else if (!HasRoom) Returns++;
    }

    /// <summary>Called when the game has started. Players first win a level before something else follows the gift of the day.</summary>
    internal static void BeginDay()
    {
        if (Returns != Never) Returns = Math.Min(Returns, PlainReturns);
    }
}
