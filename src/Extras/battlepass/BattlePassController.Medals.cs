using core;
using daily.quests;
using level;
using model.content;
using rewards;

namespace battlepass;

/// <summary>Sources of medals, and whether they can be offered.</summary>
partial class BattlePassController : IHaveDailyItems, IHaveMedals
{
    public string? MedalIcon => Model?.rewardIconName;

    public DailyQuestType ItemsQuest => DailyQuestType.GetBattlePassItems;

    public bool CanGiveRewardItem() => IsActive() && Track.CanGiveItem(1);

    /// <summary>Whether to offer something that contains medals.</summary>
    public bool CanShowOffer(int items, int availableDurationMin) =>
        IsActive() && GetRemainingTime() >= availableDurationMin * TimeUtility.MillisecondsInMinute && Track.CanGiveItem(items);

    /// <summary>Whether the track has room for these medals. The money box does not take medals for tasks.</summary>
    public bool CanCollect(int count, long time) => IsActive() && GetRemainingTime() >= time && Data.allItemCount + count <= Model!.GetMaxCost();

    /// <summary>Returns the number of medals for a won level.</summary>
    public static int GetRewardCount() => Features.Get<RewardsMultiplierController>().GetMultiplierWithDifficult();

    /// <param name="reward">Number of medals.</param>
    /// <param name="needWindow">Whether the track opens when the player is back in the world.</param>
    /// <param name="needIncreaseLastReceived">Whether they fly to the icon there.</param>
    public void TakeMedals(int reward, bool needWindow, bool needIncreaseLastReceived)
    {
        bool counts = !Track.IsMax(), isWorthSeeing = Track.Take(reward, willFly: needIncreaseLastReceived);
        if (counts) EventAggregator.Invoke(new DailyItemsCollected(ItemsQuest, reward));
        if (isWorthSeeing || needWindow && !CheckTimesUp()) Popups.ShowTrackAgain();
        SendStatistic("battle_pass", "fill");
    }

    void OnLevelCompleted(int oldValue, int newValue)
    {
        if (Data.isPaused || _levels.IsChallenge()) return;
        if (newValue > oldValue) Data.completedLevels++;
        TakeMedals(GetRewardCount(), needWindow: false, needIncreaseLastReceived: true);
    }
}
