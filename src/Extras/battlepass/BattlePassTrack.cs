using System.Globalization;
using core;
using model.config;
using model.content;
using model.user;

namespace battlepass;

/// <summary>The track of a season: how medals become steps, and what the steps behind the player are worth.</summary>
public sealed class BattlePassTrack(BattlePassController pass)
{
    BattlePassData Data => pass.Data;
    BattlePassModel Season => pass.Model!;

    /// <summary>There are medals for all steps.</summary>
    public bool IsMax() => Data.allItemCount >= Season.GetMaxCost();

    public int NotTakenRewardsCount => Data.notReceivedFreeSteps.Count + (pass.HasBoughtPass() ? Data.notReceivedPremiumSteps.Count : 0);

    public bool ContainsNotReceivedReward() => NotTakenRewardsCount > 0;

    public bool IsReceivedAnyFreeReward() => Data.passedStep >= 1 && Data.passedStep != Data.notReceivedFreeSteps.Count - 1;

    /// <summary>There is room for so many medals. During the last offer there always is.</summary>
    public bool CanGiveItem(int count)
    {
        int inMoneybox = pass.HasBoughtPass() ? (Season.moneyboxLimit - Data.moneyboxCount) / Season.moneyboxRewardMultiplier : 0;
        return Data.alreadyShownLastChanceWindow || Season.GetMaxCost() - Data.allItemCount + inMoneybox >= count;
    }

    /// <summary>The player is at the end of the track, and nothing more goes into the money box.</summary>
    public bool CantEarnMedal() => Data.passedStep == Season.steps.Count - 1 && (!pass.HasBoughtPass() || Data.moneyboxCount >= Season.moneyboxLimit);

    /// <summary>The step to which so many medals lead.</summary>
    public int GetRewardStep(int itemsCount)
    {
        int sum = 0;
        return Season.steps.FindIndex(step => (sum += step.Cost) > itemsCount) is var next and >= 0 ? next - 1 : Season.steps.Count - 1;
    }

    /// <summary>The last step, and the share of the medals for the next one that is there; 1 at the end.</summary>
    /// <param name="without">How it was before the last medals came.</param>
    public (int Step, float Share) GetProgress(int without = 0)
    {
        int medals = Data.allItemCount - without, step = Math.Max(GetRewardStep(medals), 0);
        int rest = medals - Season.steps.Take(step + 1).Sum(static step => step.Cost);
        return (step, step == Season.steps.Count - 1 ? 1 : Math.Clamp((float)rest / Season.steps[step + 1].Cost, 0, 1));
    }

    /// <summary>The step to which the next won level leads.</summary>
    public int GetPossibleRewardStep() => GetRewardStep(Data.allItemCount + BattlePassController.GetRewardCount());

    public bool HasPossibleReward() => GetRewardStep(Data.allItemCount) < GetPossibleRewardStep();

    /// <summary>What the premium track pays up to a step, summed up.</summary>
    public BattlePassRewards GetAllRewards(int step)
    {
        var rewards = Season.steps.Take(step + 1).SelectMany(static step => step.RewardModelPremium?.rewards ?? [])
            .ToLookup(static reward => reward.Type, static reward => reward.Value);
        return new BattlePassRewards(
            TimeUtility.FormatMinutesToHoursOrMinutes(rewards[RewardType.endlessLive].Sum()), Write(rewards[RewardType.money].Sum()),
            Write(rewards[RewardType.booster].Sum() + rewards[RewardType.start_booster].Sum()),
            TimeUtility.FormatMinutesToHoursOrMinutes(rewards[RewardType.endlessStart_Booster].Sum()));

        static string Write(int count) => count.ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>Medals come in, and the player goes on as far as they take him.</summary>
    /// <param name="willFly">They fly to the icon when the player is back in the world.</param>
    /// <returns>Whether he has come to a step that the track opens for.</returns>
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

    /// <summary>Takes all steps that the medals pay for.</summary>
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

    /// <summary>At the end of the premium track medals become money, which is paid when the season ends.</summary>
    void UpdateMoneybox(int medals)
    {
        if (!pass.HasBoughtPass() || !IsMax() || pass.CheckTimesUp() || Data.moneyboxCount >= Season.moneyboxLimit) return;
        Data.lastLevelReceivedMedals += medals;
        Data.moneyboxCount = Math.Min(Data.moneyboxCount + medals * Season.moneyboxRewardMultiplier, Season.moneyboxLimit);
    }
}
