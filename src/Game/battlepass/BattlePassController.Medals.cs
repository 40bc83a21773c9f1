using System.Globalization;
using core;
using daily.quests;
using model.config;
using model.content;

namespace battlepass;

/// <summary>How medals become steps, and what the steps behind the player are worth.</summary>
partial class BattlePassController : IHaveDailyItems
{
    public DailyQuestType ItemsQuest => DailyQuestType.GetBattlePassItems;

    /// <summary>There are medals for all steps.</summary>
    public bool IsMax() => Data.allItemCount >= Model!.GetMaxCost();

    public int NotTakenRewardsCount => Data.notReceivedFreeSteps.Count + (HasBoughtPass() ? Data.notReceivedPremiumSteps.Count : 0);

    public bool ContainsNotReceivedReward() => NotTakenRewardsCount > 0;

    public bool IsReceivedAnyFreeReward() => Data.passedStep >= 1 && Data.passedStep != Data.notReceivedFreeSteps.Count - 1;

    /// <summary>There is room for so many medals. During the last offer there always is.</summary>
    public bool CanGiveItem(int count) => Data.alreadyShownLastChanceWindow
        || Model!.GetMaxCost() - Data.allItemCount + (HasBoughtPass() ? (Model.moneyboxLimit - Data.moneyboxCount) / Model.moneyboxRewardMultiplier : 0) >= count;

    public bool CanGiveRewardItem() => IsActive() && CanGiveItem(1);

    /// <summary>Something that brings medals is worth offering.</summary>
    public bool CanShowOffer(int items, int availableDurationMin) =>
        IsActive() && GetRemainingTime() >= availableDurationMin * TimeUtility.MillisecondsInMinute && CanGiveItem(items);

    /// <summary>Only the track counts: the money box takes no medals for tasks.</summary>
    public bool CanCollect(int count, long time) => IsActive() && GetRemainingTime() >= time && Data.allItemCount + count <= Model!.GetMaxCost();

    /// <summary>The player is at the end of the track, and nothing more goes into the money box.</summary>
    public bool CantEarnMedal() => Data.passedStep == Model!.steps.Count - 1 && (!HasBoughtPass() || Data.moneyboxCount >= Model.moneyboxLimit);

    /// <summary>The medals of a won level.</summary>
    public static int GetRewardCount() => Game.RewardsMultiplierController.GetMultiplierWithDifficult();

    /// <summary>The step to which so many medals lead.</summary>
    public int GetRewardStep(int itemsCount)
    {
        int sum = 0;
        return Model!.steps.FindIndex(step => (sum += step.Cost) > itemsCount) is var next and >= 0 ? next - 1 : Model.steps.Count - 1;
    }

    /// <summary>The last step, and the share of the medals for the next one that is there; 1 at the end.</summary>
    /// <param name="without">How it was before the last medals came.</param>
    public (int Step, float Share) GetProgress(int without = 0)
    {
        int medals = Data.allItemCount - without, step = Math.Max(GetRewardStep(medals), 0), rest = medals - Model!.steps.Take(step + 1).Sum(static step => step.Cost);
        return (step, step == Model.steps.Count - 1 ? 1 : Math.Clamp((float)rest / Model.steps[step + 1].Cost, 0, 1));
    }

    /// <summary>The step to which the next won level leads.</summary>
    public int GetPossibleRewardStep() => GetRewardStep(Data.allItemCount + GetRewardCount());

    public bool HasPossibleReward() => GetRewardStep(Data.allItemCount) < GetPossibleRewardStep();

    /// <summary>What the premium track pays up to a step, summed up.</summary>
    public BattlePassRewards GetAllRewards(int step)
    {
        var rewards = Model!.steps.Take(step + 1).SelectMany(static step => step.RewardModelPremium?.rewards ?? []).ToLookup(static reward => reward.Type, static reward => reward.Value);
        return new BattlePassRewards(
            TimeUtility.FormatMinutesToHoursOrMinutes(rewards[RewardType.endlessLive].Sum()), Write(rewards[RewardType.money].Sum()),
            Write(rewards[RewardType.booster].Sum() + rewards[RewardType.start_booster].Sum()),
            TimeUtility.FormatMinutesToHoursOrMinutes(rewards[RewardType.endlessStart_Booster].Sum()));

        static string Write(int count) => count.ToString(CultureInfo.InvariantCulture);
    }

    /// <param name="reward">Medals.</param>
    /// <param name="needWindow">The track opens when the player is back in the world.</param>
    /// <param name="needIncreaseLastReceived">They fly to the icon there.</param>
    public void TakeMedals(int reward, bool needWindow, bool needIncreaseLastReceived)
    {
        var season = Model!;
        if (needIncreaseLastReceived) Data.lastLevelReceivedMedals = 0;
        int excess = reward;
        if (!IsMax())
        {
            int taken = Math.Min(reward, season.GetMaxCost() - Data.allItemCount);
            excess -= taken;
            if (needIncreaseLastReceived) Data.lastLevelReceivedMedals = taken;
            Data.notUsedItemCount += taken;
            Data.allItemCount += taken;
            EventAggregator.Invoke(new DailyItemsCollected(ItemsQuest, reward));
            PassSteps(season);
        }
        if (excess > 0) UpdateMoneybox(season, excess);
        _needToShowWindowAgain |= needWindow && !CheckTimesUp();
        SendStatistic("battle_pass", "fill");
    }

    void OnLevelCompleted(int oldValue, int newValue)
    {
        if (Data.isPaused || _levels.IsChallenge()) return;
        if (newValue > oldValue) Data.completedLevels++;
        TakeMedals(GetRewardCount(), needWindow: false, needIncreaseLastReceived: true);
    }

    /// <summary>Takes all steps that the medals pay for.</summary>
    void PassSteps(BattlePassModel season)
    {
        while (Data.passedStep < season.steps.Count - 1 && season.steps[Data.passedStep + 1].Cost is var cost && Data.notUsedItemCount >= cost)
        {
            int step = ++Data.passedStep;
            Data.notUsedItemCount -= cost;
            Data.notReceivedFreeSteps.AddIfNotContains(step);
            if (HasBoughtPass() && !Data.notReceivedPremiumSteps.Contains(step)) Data.notReceivedPremiumSteps.Add(step);
            _needToShowWindowAgain |= season.showWindowStages.Contains(step);
        }
    }

    /// <summary>At the end of the premium track medals become money, which is paid when the season ends.</summary>
    void UpdateMoneybox(BattlePassModel season, int excess)
    {
        if (!HasBoughtPass() || !IsMax() || CheckTimesUp() || Data.moneyboxCount >= season.moneyboxLimit) return;
        Data.lastLevelReceivedMedals += excess;
        Data.moneyboxCount = Math.Min(Data.moneyboxCount + excess * season.moneyboxRewardMultiplier, season.moneyboxLimit);
    }
}
