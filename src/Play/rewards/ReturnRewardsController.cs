using analytics;
using core;
using model.config;
using model.content;
using popups;
using views.kit.characters;

namespace rewards;

/// <summary>Gives a present to players who return after some days.</summary>
public sealed class ReturnRewardsController : BaseController, IDisposable
{
    public void Init()
    {
        if (SystemModel.ReturnRewardsModel.available && !VersionUtility.IsMetaOffVersion()) Check();
    }

    public void Dispose() => ActionSystemController.RemoveAction(Priority.ReturnRewards);

    static void Check()
    {
        // Skip new players.
        if (SystemController.User.statisticData.lastActivityTime is not (> 0 and var last)) return;
        int days = (DateTimeOffset.UtcNow - DateTimeOffset.FromUnixTimeSeconds(last)).Days;
        if (SystemModel.ReturnRewardsModel.returnRewardsModelByDays.Find(entry => entry.min <= days && days <= entry.max)?.reward is not { } reward) return;
        StatisticController.SendActionsEvent("reward_return", "claim");
        ActionSystemController.AddAction(Priority.ReturnRewards, _ => ShowRewardsWindow(reward), blockByLimit: false, canInvokeWithoutDelay: true);
    }

    static void ShowRewardsWindow(RewardModel reward)
    {
        // Otherwise players who leave within seconds would still count as away, and get the present again.
        SystemController.User.statisticData.lastActivityTime = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        Features.Get<RewardController>().ApplyReward(
            new RewardWindowParameter
            {
                RewardModel = reward, RewardSource = RewardSource.ReturnRewards, RewardTextType = RewardTextType.WelcomeBack,
                RewardCharactersParameters = [new RewardCharacterParameters(SkeletonCharAssetsData.VuzWithMascotRewardCharacterAsset, CharacterPlacement.Left)],
                AdditionalDescription = LocalizationManager.GetTranslation("return_booster_text"),
            },
            needWindow: true, new RewardStatisticData("return_rewards", ""));
    }
}
