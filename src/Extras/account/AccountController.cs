using analytics;
using core;
using engine.tasks;
using model.config;
using model.content;
using model.user;
using popups;
using rewards;
using server;
using views;

namespace account;

/// <summary>Shows the result of linking an account, and lets the player choose if the servers have a different state of theirs.</summary>
public sealed class AccountController : BaseController, IDisposable
{
    const string Category = "stateConflict", RewardId = "fb_sync";

    public AccountController() => Conflicts.Conflicted += LetChoose;

    static StateConflictController Conflicts => SystemController.StateConflictController;
    static ViewManager Views => SystemController.ViewManager;
    static UserData User => SystemController.User;

    public void Dispose() => Conflicts.Conflicted -= LetChoose;

    /// <summary>Links an account to the player's state. If the servers cannot confirm it, the player stays signed out.</summary>
    /// <param name="id">Id of the account, as returned by the service.</param>
    public static async Task<RequestSaveStateResult> Link(IServiceController service, string id)
    {
        var users = SystemController.UserController;
        // Nothing else may reach the account before the answer. On a shared computer, it would replace another player's game.
        var result = await Conflicts.Auth(await users.SaveForServer(), start: false, force: false, id, dontRestart: true, isSigningIn: true);
        if (result.SaveStateResult == SaveStateEnum.Error)
        {
            service.Logout();
            return result;
        }
        var services = User.userProfile.ServicesData;
        services.AddServiceData(service.Type, id);
        AccountKey.Remember(services.GetServiceData(service.Type));
        users.SaveUserData(sendServer: false).Forget();
        foreach (var feature in Features.All<IFollowAccount>()) feature.TellLinked();
        return result;
    }

    /// <summary>Lets the player choose between two states now.</summary>
    /// <param name="serviceType">The account that was just linked.</param>
    public static void ShowConflict(ServiceType serviceType = ServiceType.None)
    {
        if (Views.IsShowing(Window.FBConflict) || Conflicts.TakeConflict() is not { } states) return;
        StatisticController.SendActionsEvent(Category, "conflict");
        Views.Show<BaseUIController<StateConflictWindowParams>, StateConflictWindowParams>(
            Window.FBConflict, new StateConflictWindowParams(states, serviceType), withHideCurrent: true);
    }

    /// <summary>Shows the result after an account was linked.</summary>
    public static void ShowSuccess(ServiceType serviceType, RequestSaveStateResult? result)
    {
        bool isLinked = result?.SaveStateResult != SaveStateEnum.Error;
        StatisticController.SendActionsEvent(Category, "auth_success", isLinked ? 1 : 0);
        if (result != null) Conflicts.WasConflict = result.WasConflict;
        if (isLinked)
            Views.Show<BaseUIController<FacebookSuccessWindowParameter>, FacebookSuccessWindowParameter>(
                Window.FBSuccess, new FacebookSuccessWindowParameter(serviceType), withHideCurrent: true);
        else Views.Show(Window.NoInternet, withHideCurrent: true);
    }

    /// <summary>Whether linking an account will be rewarded: it is the player's first, and they have progress worth keeping.</summary>
    public static bool PaysLink => !User.userProfile.authed && User.MaxCompletedMatch3Level >= 2;

    /// <summary>Gives the reward for the first link, unless the player loads progress from elsewhere or has none yet.</summary>
    public static void ShowReward()
    {
        if (User.userProfile.authed) return;
        bool isPaid = PaysLink;
        User.userProfile.SetAuth();
        if (Conflicts.WasConflict || !isPaid || SystemModel.FacebookPromo.reward is not { } promised) return;
        StatisticController.SendActionsEvent(Category, "reward");
        var reward = new RewardModel { id = RewardId, rewards = promised.rewards };
        Features.Get<RewardController>().ApplyReward(
            new RewardWindowParameter
            {
                RewardModel = reward, RewardSource = RewardSource.FB_SYNC, RewardTextType = RewardTextType.WellDone, RewardsWindowVFXTypes = [],
            }, needWindow: true, new RewardStatisticData(RewardId, "sync"));
    }

    void LetChoose(bool isWaiting)
    {
        if (isWaiting) ShowConflict();
        else ActionSystemController.AddAction(Priority.StateConflict, static _ => ShowConflict(), blockByLimit: false, canInvokeWithoutDelay: true);
    }
}
