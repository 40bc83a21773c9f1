using analytics;
using core;
using engine.tasks;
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
        if (SystemModel.ReturnRewardsModel.available && !VersionUtility.IsMetaOffVersion()) Check().Forget();
    }

    public void Dispose() => ActionSystemController.RemoveAction(Priority.ReturnRewards);

    static async Task Check()
    {
        var user = SystemController.User;
        user.returnReward ??= FindReward(user.statisticData.lastActivityTime);
        if (user.returnReward is not { } reward || !await SystemController.StateConflictController.CanGive()) return;
        user.returnReward = null;
        StatisticController.SendActionsEvent("reward_return", "claim");
        // Otherwise players who leave within seconds would still count as away, and get the present again.
        user.statisticData.lastActivityTime = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        // Other windows may open first, and the player may leave before this one.
        Features.Get<RewardController>().ApplyReward(reward, RewardSource.ReturnRewards, new RewardStatisticData("return_rewards", ""));
        ActionSystemController.AddAction(Priority.ReturnRewards, _ => Show(reward).Forget(), blockByLimit: false, canInvokeWithoutDelay: true);
    }

    /// <param name="last">When the player was last active, in seconds; 0 for new players.</param>
    static RewardModel? FindReward(long last)
    {
        int days = last > 0 ? (DateTimeOffset.UtcNow - DateTimeOffset.FromUnixTimeSeconds(last)).Days : 0;
        return SystemModel.ReturnRewardsModel.returnRewardsModelByDays.Find(entry => entry.min <= days && days <= entry.max)?.reward;
    }

    static Task Show(RewardModel reward) => RewardController.Present(new RewardWindowParameter
    {
        RewardModel = reward, RewardSource = RewardSource.ReturnRewards, RewardTextType = RewardTextType.WelcomeBack,
        RewardCharactersParameters = [new RewardCharacterParameters(SkeletonCharAssetsData.VuzWithMascotRewardCharacterAsset, CharacterPlacement.Left)],
        AdditionalDescription = LocalizationManager.GetTranslation("return_booster_text"),
    });
}
