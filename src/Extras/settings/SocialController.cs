using core;
using model.config;
using popups;

namespace settings;

/// <summary>Invites players to the game's pages on other sites after certain levels, as long as there is a reward for it.</summary>
public sealed class SocialController : BaseController, IDisposable
{
    readonly NewLevelFollower _levels = new(Offer, Scene.World);

    static SocialPromoModel Model => SystemModel.SocialPromoModel;

    public void Dispose() => _levels.Dispose();

    static void Offer(int level)
    {
        var taken = SystemController.User.userProfile.SocialRewardsGet;
        if (Model.ShowLevels.Contains(level) && !Model.Social.Keys.All(taken.Contains))
            ActionSystemController.AddAction(Priority.Social,
                static _ => SystemController.ViewManager.Show<SocialWindowController, bool>(Window.SocialWindow, true), canInvokeWithoutDelay: true);
    }
}
