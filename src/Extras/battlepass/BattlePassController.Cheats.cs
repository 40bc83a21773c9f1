/*
 * Lets testers add medals, unlock the track, end the season or wipe its progress, using the same
 * season data and methods as normal play.
 */
using core;
using model.config;
using model.content;
using server;

namespace battlepass;

/// <summary>Cheats for the season.</summary>
partial class BattlePassController : IHaveCheats
{
    public IEnumerable<Cheat> Cheats =>
    [
        Cheat.Counted("medals", "NUMBER gives medals for the season", count => TakeMedals(count, needWindow: false, needIncreaseLastReceived: true)),
        new("pass", "gives the premium track for free",
            _ => new BattlePassRewardItem().Apply(SystemController.User, RewardSource.CHEAT_PANEL, SystemController)),
        new("season", "ends the season now", _ => Data.endTimestamp = ServerController.GetServerTimeInMilliseconds().ServerTime),
    ];

    /// <summary>Deletes the player's progress, without giving what they have earned. The season then starts again. For testers.</summary>
    public void Drop()
    {
        Window[] windows = Model is { } season
            ? [season.mainWindow, season.progressWindow, season.buyWindow, season.lastChanceWindow, season.motivationWindow, season.helpWindow]
            : [];
        foreach (var window in windows) Views.Hide(window);
        // Emptied before Complete, which would otherwise pay out the money box.
        Data.moneyboxCount = Data.lastLevelReceivedMedals = Data.additionalRewardIndex = 0;
        Data.savedAdditionalRewardIndex = -1;
        // Complete keeps a pass marked as bought late, so the mark is cleared first.
        Data.isBoughtLate = false;
        if (Model != null && Data.isInited) Complete();
        else Data.Reset();
        // Comes after Complete, which sets this for an owner; a remaining value could let
        // GiveBackPass restore the track.
        Data.boughtUntil = 0;
    }
}
