/*
 * Forwards each kind of reward to the controller or the player data that keeps it, looking both up
 * through SystemController on each call, so that no reference outlives a restart.
 */
using analytics;
using battlepass;
using core;
using model.config;
using model.content;
using model.events;
using model.user;

namespace start;

/// <summary>Passes rewards to their features. Rewards of inactive features are lost.</summary>
public sealed class RewardFeatures : IRewardFeatures
{
    static UserData User => BaseController.SystemController.User;

    /// <summary>False before the features exist.</summary>
    public bool CanTakeMedals => Pass is { } pass && pass.CanGiveRewardItem();

    static BattlePassController? Pass => BaseController.SystemController.GameController?.BattlePassController;

    /// <summary>
    /// Returns false, with nothing given, while the battle pass does not exist or is inactive. True
    /// only means that the medals were passed on.
    /// </summary>
    public bool TakeMedals(int count, bool needToShowWindow, bool needIncreaseLastReceived)
    {
        if (Pass is not { } pass || !pass.IsActive()) return false;
        pass.TakeMedals(count, needToShowWindow, needIncreaseLastReceived);
        return true;
    }

    /// <summary>A card that arrives before the album is unlocked unlocks it.</summary>
    public bool CanTakeCards => BaseController.SystemController.SystemModel.CollectiblesModel.IsActive;

    public void AddHubKeys(int count, RewardSource source)
    {
        var keys = User.HubEvents.keysData;
        keys.Add(count, source);
        // Sent after Add, so GetValue() is read with the new keys included, while the last
        // argument is only the number added.
        StatisticController.SendActionsEvent("new_hub", "fill", 0, keys.GetValue(), 0, 0, 0, count);
    }

    public void OpenProfileIcon(string iconId) => BaseController.SystemController.GameController.ProfileController.OpenProfileIcon(iconId);
    public void GiveClanReward(int rewardId) => BaseController.SystemController.GameController.ClansController.GiveRewardById(rewardId);

    /// <summary>
    /// Searches newEvents before HubEvents. An event with the right id that cannot hold such reward
    /// items is passed over, and the result is null if none is left.
    /// </summary>
    public IContainsEventIdRewardItem? FindEvent(string eventId) =>
        User.newEvents.Active.Concat<IActiveEvent>(User.HubEvents.Active).OfType<ActiveEventBase>()
            .Where(active => active.id == eventId).OfType<IContainsEventIdRewardItem>().FirstOrDefault();
}
