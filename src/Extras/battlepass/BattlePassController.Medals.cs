using core;
using daily.quests;
using level;
using model.content;
using rewards;

namespace battlepass;

/// <summary>Where medals come from, and who may offer some.</summary>
partial class BattlePassController : IHaveDailyItems, IHaveMedals
{
    public string? MedalIcon => Model?.rewardIconName;

    public DailyQuestType ItemsQuest => DailyQuestType.GetBattlePassItems;

    public bool CanGiveRewardItem() => IsActive() && Track.CanGiveItem(1);

    /// <summary>Something that brings medals is worth offering.</summary>
    public bool CanShowOffer(int items, int availableDurationMin) =>
        IsActive() && GetRemainingTime() >= availableDurationMin * TimeUtility.MillisecondsInMinute && Track.CanGiveItem(items);

    /// <summary>Only the track counts: the money box takes no medals for tasks.</summary>
    public bool CanCollect(int count, long time) => IsActive() && GetRemainingTime() >= time && Data.allItemCount + count <= Model!.GetMaxCost();

    /// <summary>The medals of a won level.</summary>
    public static int GetRewardCount() => Features.Get<RewardsMultiplierController>().GetMultiplierWithDifficult();

    /// <param name="reward">Medals.</param>
    /// <param name="needWindow">The track opens when the player is back in the world.</param>
    /// <param name="needIncreaseLastReceived">They fly to the icon there.</param>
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
