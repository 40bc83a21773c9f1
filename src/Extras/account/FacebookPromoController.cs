using core;
using model.config;
using model.user;
using popups;

namespace account;

/// <summary>Invites players without a linked account to link one, after certain levels.</summary>
public sealed class FacebookPromoController : BaseController, IDisposable
{
    /// <summary>The player's level when they last started a level or were invited.</summary>
    int _levelCount = User.MaxCompletedMatch3Level;

    public FacebookPromoController() => SystemController.ViewManager.SceneShown += FollowScene;

    static UserData User => SystemController.User;

    public void Dispose() => SystemController.ViewManager.SceneShown -= FollowScene;

    void FollowScene(Scene scene)
    {
        if (VersionUtility.IsMetaOffVersion()) return;
        if (scene != Scene.Match3 && !NeedToShowPromo()) return;
        _levelCount = User.MaxCompletedMatch3Level;
        if (scene == Scene.Match3) return;
        ActionSystemController.AddAction(Priority.FBPromo, static _ => SystemController.ViewManager.Show(Window.FBPromo), canInvokeWithoutDelay: true);
    }

    bool NeedToShowPromo() => SystemModel.FacebookPromo.isActive && _levelCount < User.MaxCompletedMatch3Level
        && SystemModel.FacebookPromo.promoPopUpPlayerLevels.Contains(User.MaxCompletedMatch3Level) && !User.userProfile.ServicesData.IsSynced();
}
