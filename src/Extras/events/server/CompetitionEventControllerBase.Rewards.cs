/*
 * Builds the reward window for a competition prize. GiveReward collects the text, effects,
 * character and panel offset from the virtual methods, which subclasses override to change the
 * look without touching how the reward is applied. It then hands everything to RewardController,
 * together with the window to hide and the one to open next. If the subclass implements
 * IWindowClosedCallbackReceiver, it is also passed as the receiver of the close callback;
 * otherwise null is passed.
 */
using core;
using model.config;
using model.content;
using rewards;
using views;
using views.kit.characters;

namespace events.server;

/// <summary>The presentation of the prizes.</summary>
partial class CompetitionEventControllerBase<TData, TModel>
{
    /// <summary>Returns a character who congratulates the player, or null.</summary>
    /// <param name="place">Starts at 0.</param>
    protected virtual RewardCharacterAsset? GetRewardCharacterAsset(int place) => null;

    protected virtual string GetRewardsAdditionalDescription(int place) => "";

    /// <inheritdoc cref="RewardWindowParameter.AdditionalPanelOffsetY"/>
    protected virtual float GetAdditionalPanelOffsetY() => 0;

    protected virtual IReadOnlyList<RewardsWindowVFXType> GetRewardsWindowVFXTypes(int place) => [];

    /// <summary>
    /// Places start at 0, so 2 gives ThirdPlace and 3 gives the general Reward text. Settle passes
    /// -1 when the player has no row on the board, which also falls through to Reward.
    /// </summary>
    protected virtual RewardTextType GetRewardTextType(int place) => place switch
    {
        0 => RewardTextType.FirstPlace,
        1 => RewardTextType.SecondPlace,
        2 => RewardTextType.ThirdPlace,
        _ => RewardTextType.Reward,
    };

    /// <param name="openAfter">The window that opens next.</param>
    protected void GiveReward(RewardModel reward, int place, Window openAfter = Window.Empty) => Features.Get<RewardController>().ApplyReward(
        new RewardWindowParameter
        {
            PresentType = PresentType.Present_3, RewardModel = reward, RewardSource = RewardSource.REWARD, RewardTextType = GetRewardTextType(place),
            AdditionalDescription = GetRewardsAdditionalDescription(place), AdditionalPanelOffsetY = GetAdditionalPanelOffsetY(),
            RewardsWindowVFXTypes = GetRewardsWindowVFXTypes(place),
            RewardCharactersParameters = GetRewardCharacterAsset(place) is { } character ? [new(character, CharacterPlacement.Left)] : [],
        },
        needWindow: true, new RewardStatisticData("competition", Proto.Id), closedCallbackReceiver: this as IWindowClosedCallbackReceiver,
        openAfter: openAfter, withHideWindow: Views.GetCurrentWindow());
}
