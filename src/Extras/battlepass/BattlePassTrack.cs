using core;
using model.config;
using model.content;
using model.user;

namespace battlepass;

/// <summary>The track of a season: converts medals to steps, and calculates the value of reached steps.</summary>
public sealed class BattlePassTrack(BattlePassController pass)
{
    BattlePassData Data => pass.Data;
    BattlePassModel Season => pass.Model!;

    /// <summary>Whether the player has enough medals for all steps.</summary>
    public bool IsMax() => Data.allItemCount >= Season.GetMaxCost();

    public int NotTakenRewardsCount => Data.notReceivedFreeSteps.Count + (pass.HasBoughtPass() ? Data.notReceivedPremiumSteps.Count : 0);

    public bool ContainsNotReceivedReward() => NotTakenRewardsCount > 0;

    public bool IsReceivedAnyFreeReward() => Data.passedStep >= 1 && Data.passedStep != Data.notReceivedFreeSteps.Count - 1;

    /// <summary>Whether there is room for this many medals. During the last offer there always is.</summary>
    public bool CanGiveItem(int count)
    {
        int inMoneybox = pass.HasBoughtPass() ? (Season.moneyboxLimit - Data.moneyboxCount) / Season.moneyboxRewardMultiplier : 0;
        return Data.alreadyShownLastChanceWindow || Season.GetMaxCost() - Data.allItemCount + inMoneybox >= count;
    }

    /// <summary>Whether the player is at the end of the track, and the money box takes no more medals.</summary>
    public bool CantEarnMedal() => Data.passedStep == Season.steps.Count - 1 && (!pass.HasBoughtPass() || Data.moneyboxCount >= Season.moneyboxLimit);

    /// <summary>Returns the step that is reached with this many medals.</summary>
    public int GetRewardStep(int itemsCount)
    {
        int sum = 0;
        return Season.steps.FindIndex(step => (sum += step.Cost) > itemsCount) is var next and >= 0 ? next - 1 : Season.steps.Count - 1;
    }

    /// <summary>Returns the last reached step, and the share of medals for the next one, which is 1 at the end.</summary>
    /// <param name="without">Number of recent medals to leave out, for the previous progress.</param>
    public (int Step, float Share) GetProgress(int without = 0)
    {
        int medals = Data.allItemCount - without, step = Math.Max(GetRewardStep(medals), 0);
        int rest = medals - Season.steps.Take(step + 1).Sum(static step => step.Cost);
        return (step, step == Season.steps.Count - 1 ? 1 : Math.Clamp((float)rest / Season.steps[step + 1].Cost, 0, 1));
    }

    /// <summary>Returns the step that the player reaches by winning the next level.</summary>
    public int GetPossibleRewardStep() => GetRewardStep(Data.allItemCount + BattlePassController.GetRewardCount());

    public bool HasPossibleReward() => GetRewardStep(Data.allItemCount) < GetPossibleRewardStep();

    /// <summary>Returns a summary of the premium track's rewards up to this step.</summary>
    public BattlePassRewards GetAllRewards(int step)
    {
        var rewards = Season.steps.Take(step + 1).SelectMany(static step => step.RewardModelPremium?.rewards ?? [])
            .ToLookup(static reward => reward.Type, static reward => reward.Value);
        return new BattlePassRewards(
            TimeUtility.FormatMinutesToHoursOrMinutes(rewards[RewardType.endlessLive].Sum()),
            LocalizationManager.FormatNumber(rewards[RewardType.money].Sum()),
            LocalizationManager.FormatNumber(rewards[RewardType.booster].Sum() + rewards[RewardType.start_booster].Sum()),
            TimeUtility.FormatMinutesToHoursOrMinutes(rewards[RewardType.endlessStart_Booster].Sum()));
    }

    /// <summary>Adds medals, and advances the player accordingly.</summary>
    /// <param name="willFly">Whether they fly to the icon when the player is back in the world.</param>
    /// <returns>Whether the player has reached a step for which the track opens.</returns>
    internal bool Take(int medals, bool willFly)
    {
        if (willFly) Data.lastLevelReceivedMedals = 0;
        int taken = IsMax() ? 0 : Math.Min(medals, Season.GetMaxCost() - Data.allItemCount);
        if (taken > 0 && willFly) Data.lastLevelReceivedMedals = taken;
        Data.notUsedItemCount += taken;
        Data.allItemCount += taken;
        bool isWorthSeeing = taken > 0 && PassSteps();
        if (medals > taken) UpdateMoneybox(medals - taken);
        return isWorthSeeing;
    }

    /// <summary>Advances as many steps as the medals allow.</summary>
    /// <returns>Whether the track opens for one of them.</returns>
    internal bool PassSteps()
    {
        bool isWorthSeeing = false;
        while (Data.passedStep < Season.steps.Count - 1 && Season.steps[Data.passedStep + 1].Cost is var cost && Data.notUsedItemCount >= cost)
        {
            int step = ++Data.passedStep;
            Data.notUsedItemCount -= cost;
            Data.notReceivedFreeSteps.AddIfNotContains(step);
            if (pass.HasBoughtPass()) Data.notReceivedPremiumSteps.AddIfNotContains(step);
            isWorthSeeing |= Season.showWindowStages.Contains(step);
        }
        return isWorthSeeing;
    }

    /// <summary>Converts medals after the end of the premium track to coins, which are given at the end of the season.</summary>
    void UpdateMoneybox(int medals)
    {
        if (!pass.HasBoughtPass() || !IsMax() || pass.CheckTimesUp() || Data.moneyboxCount >= Season.moneyboxLimit) return;
        Data.lastLevelReceivedMedals += medals;
        Data.moneyboxCount = Math.Min(Data.moneyboxCount + medals * Season.moneyboxRewardMultiplier, Season.moneyboxLimit);
    }
}
