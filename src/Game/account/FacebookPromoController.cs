/*
 * Offers account linking on scene changes and pays out when the StateConflictController raises
 * RewardEarned. Both subscriptions are made in the constructor and last until Dispose. FollowScene
 * compares the highest completed level with the one remembered in _levelCount, so an invitation
 * needs progress since the last match or invitation.
 */
using core;
using model.config;
using model.content;
using model.user;
using popups;
using rewards;

namespace account;

/// <summary>Invites players who have not linked an account to do so, after some of the levels, and pays them for the first one.</summary>
public sealed class FacebookPromoController : BaseController, IDisposable
{
    const string RewardId = "fb_sync";

    /// <summary>When the player last began a level or was invited.</summary>
    int _levelCount = User.MaxCompletedMatch3Level;

    public FacebookPromoController()
    {
        SystemController.ViewManager.SceneShown += FollowScene;
        SystemController.StateConflictController.RewardEarned += GiveReward;
    }

    static UserData User => SystemController.User;

    public void Dispose()
    {
        SystemController.ViewManager.SceneShown -= FollowScene;
        SystemController.StateConflictController.RewardEarned -= GiveReward;
    }

    static void GiveReward(RewardModel promised)
    {
        // Takes over only the promised contents and puts them under this promo's own id.
        var reward = new RewardModel { id = RewardId, rewards = promised.rewards };
        SystemController.GameController.RewardController.ApplyReward(
            new RewardWindowParameter { RewardModel = reward, RewardSource = RewardSource.FB_SYNC, RewardTextType = RewardTextType.WellDone, RewardsWindowVFXTypes = [] },
            needWindow: true, new RewardStatisticData(RewardId, "sync"));
    }

    void FollowScene(Scene scene)
    {
        if (VersionUtility.IsMetaOffVersion()) return;
        // Example with an invitation at level 10: the match starts with 9 completed, so 9 is
        // remembered. After a win, 9 < 10 holds in the next scene, 10 is remembered and the window
        // is queued. Another scene change finds 10 < 10 false and does not invite again.
        if (scene != Scene.Match3 && !NeedToShowPromo()) return;
        _levelCount = User.MaxCompletedMatch3Level;
        if (scene == Scene.Match3) return;
        ActionSystemController.AddAction(Priority.FBPromo, static _ => SystemController.ViewManager.Show(Window.FBPromo), canInvokeWithoutDelay: true);
    }

    bool NeedToShowPromo() => SystemModel.FacebookPromo.isActive && _levelCount < User.MaxCompletedMatch3Level
        && SystemModel.FacebookPromo.promoPopUpPlayerLevels.Contains(User.MaxCompletedMatch3Level) && !User.userProfile.ServicesData.IsSynced();
}
