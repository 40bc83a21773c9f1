using collectibles;
using core;
using engine.tasks;
using events;
using model.config;
using model.content;
using model.user;
using rewards;

namespace battlepass;

/// <summary>Gives the rewards of the steps during the season, and all remaining ones at its end.</summary>
partial class BattlePassController
{
    /// <summary>Gives the reward of a step once.</summary>
    /// <returns>False if there is no reward to collect.</returns>
    public bool Claim(int index, bool isPremium)
    {
        if (Model is not { } season || isPremium && !HasBoughtPass() || !(isPremium ? Data.notReceivedPremiumSteps : Data.notReceivedFreeSteps).Remove(index))
            return false;
        var step = season.steps[index];
        if ((isPremium ? step.RewardModelPremium : step.RewardModelFree) is { } reward)
        {
            bool needWindow = NeedsRewardWindow(step, reward);
            Features.Get<RewardController>().ApplyReward(
                new RewardWindowParameter
                {
                    RewardModel = reward, RewardSource = RewardSource.BATTLE_PASS, PresentType = FindPresent(isPremium ? step.PremiumImage : step.FreeImage),
                }, needWindow,
                new RewardStatisticData(isPremium ? "battle_pass_claim_premium" : "battle_pass_claim_free", $"{index}"), forceRelease: !needWindow,
                withHideWindow: needWindow ? season.progressWindow : Window.Empty, openAfter: needWindow ? season.progressWindow : Window.Empty);
            if (!needWindow && Features.Get<CollectionsRewardMTController>().CheckNeedToShowMT()) RevealCards(season).Forget();
        }
        SendStatistic("battle_pass_main", "claim", index, isPremium ? 1 : 0);
        return true;
    }

    /// <summary>Whether the reward opens its own window. Others are given where they are shown.</summary>
    public static bool IsShownElsewhere(BattlePassStepModel step, RewardModel reward) => NeedsRewardWindow(step, reward) || HasCards(reward);

    /// <summary>Ends the season, and the temporary benefits of the premium track.</summary>
    internal void Complete()
    {
        if (Model is not { } season || !Data.isInited) return;
        StopFollowing();
        // If the payment took longer than the season, and there was no last offer, the premium track counts for the next season.
        bool keepsPass = HasBoughtPass() && Data.isBoughtLate && Data.passedStep < season.lastChanceStage;
        if (!keepsPass)
        {
            if (HasBoughtPass())
            {
                SystemController.User.additionalLives.AddToMaxCount(LifeDataType.Default, -season.additionalLifeCount);
                // A season that began while the clock was ahead can end before the one that was bought earlier.
                Data.boughtUntil = Math.Max(Data.boughtUntil, Data.endTimestamp);
            }
            SystemController.User.userProfile.DeleteUserFrame(UserFrameReason.BattlePass);
        }
        Popups.Reset();
        if (Data.moneyboxCount > 0) CollectRewards(season, [], RewardTextType.Reward);
        Data.Reset();
        Data.alreadyBuy = keepsPass;
        NeedAnimatePremiumUnlock = false;
        SystemController.ResourceManager.ReleaseGroups(season.packsId, ResourceSource.BattlePass, season.id);
        Views.ScenePreShown += OnScenePreShown;
        // In a village, the next season can begin at once.
        OnScenePreShown(Views.CurrentScene);
        SystemController.UserController.SaveUserData().Forget();
        BaseEventsController.TellIconsChanged();
    }

    /// <summary>Gives the premium track back if the season for which it was bought only ended because the clock was ahead, and has restarted.</summary>
    void GiveBackPass()
    {
        // The server sends the remaining seconds, so the end of a season is never exactly the same.
        if (HasBoughtPass() || CheckTimesUp() || Math.Abs(Data.endTimestamp - Data.boughtUntil) > TimeUtility.MillisecondsInDay) return;
        Data.Unlock();
        SystemController.User.additionalLives.AddToMaxCount(LifeDataType.Default, Passes.list.Find(season => season.id == Data.id)?.additionalLifeCount ?? 0);
        SystemController.User.userProfile.AddUserFrame(UserFrameReason.BattlePass, UserFrame.Golden);
    }

    /// <summary>Gives all remaining rewards and ends the season.</summary>
    internal void CollectAndComplete()
    {
        if (Track.ContainsNotReceivedReward()) CollectAllAvailableRewards(Model!);
        Complete();
    }

    /// <summary>Whether cards come with other rewards. They are then revealed after those.</summary>
    static bool NeedsRewardWindow(BattlePassStepModel step, RewardModel reward) => step.UseRewardWindow || reward.rewards.Count > 1 && HasCards(reward);

    /// <summary>Returns the chest that is shown on the track, or null for rewards without one.</summary>
    static PresentType? FindPresent(string picture) => picture switch
    {
        "chest-blue" => PresentType.Present_1,
        "chest-green" => PresentType.Present_2,
        "chest-pink" => PresentType.Present_3,
        "chest-gold" or "chest-purple" => PresentType.Present_4,
        _ => null,
    };

    static bool HasCards(RewardModel reward) => reward.GetRewardByType(RewardType.collectible) != null;

    /// <summary>Reveals the cards that the player has won, and then opens the track again.</summary>
    static async Task RevealCards(BattlePassModel season)
    {
        await Features.Get<CollectionsRewardMTController>().ShowMT();
        Views.Show(season.progressWindow);
    }

    void CollectAllAvailableRewards(BattlePassModel season)
    {
        var rewards = new List<IReward>();
        for (int i = 0; i < season.steps.Count && i <= Data.passedStep; i++)
        {
            if (Data.notReceivedFreeSteps.Remove(i)) rewards.AddRange(season.steps[i].RewardModelFree?.rewards ?? []);
            if (HasBoughtPass() && Data.notReceivedPremiumSteps.Remove(i)) rewards.AddRange(season.steps[i].RewardModelPremium?.rewards ?? []);
        }
        CollectRewards(season, rewards, RewardTextType.SeasonPrize);
    }

    /// <summary>Gives the rewards together with the content of the money box.</summary>
    void CollectRewards(BattlePassModel season, List<IReward> rewards, RewardTextType title)
    {
        string description = Data.moneyboxCount == 0 ? ScriptLocalization.bp_mt_text_bp_only
            : rewards.Count == 0 ? ScriptLocalization.bp_mt_text_safe_only
            : ScriptLocalization.bp_mt_text_bp_and_safe;
        if (Data.moneyboxCount > 0) rewards.Add(MoneyRewardItem.OfCoins(Data.moneyboxCount));
        Data.moneyboxCount = 0;
        Features.Get<RewardController>().ApplyReward(
            new RewardWindowParameter
            {
                RewardModel = new RewardModel { rewards = rewards.Collapse() }, RewardSource = RewardSource.BATTLE_PASS_AUTO_REWARDS, RewardTextType = title,
                AdditionalDescription = description.Replace("{0}", LocalizationManager.GetTranslation(season.finalRewardTitle)),
            }, needWindow: true, new RewardStatisticData("battle_pass_finish", season.id));
    }
}
