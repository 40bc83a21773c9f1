/*
 * Maps the names of samples to actions that open the matching account window in a running game.
 * Some windows are shown through the ViewManager with a parameter object, others through the
 * controller that owns the question. The actions return nothing, so where a controller gives back
 * a task, the opener returns while that task still runs.
 */
using account;
using core;
using engine.tasks;
using model.config;
using model.user;
using shop;

namespace samples;

/// <summary>The windows about the player's account, which show the result of an action.</summary>
static class AccountSamples
{
    public static Dictionary<string, Action<ISystemController>> Openers { get; } = new()
    {
        ["FBSuccess"] = static _ => AccountController.ShowSuccess(ServiceType.Google, result: null),
        ["FBDisconnect"] = static game => game.ViewManager.Show<ServicesDisconnectWindowController, ServicesDisconnectWindowParameter>(
            Window.FBDisconnect, new ServicesDisconnectWindowParameter(ServiceType.Google)),
        ["HelpDesk"] = static game => game.ExternalController.SupportDesk.ShowFaq(),
        ["TestLogin"] = static _ => TestSheetController.Ask("TestLogin").Forget(),
        ["CodeLogin"] = static _ => CodeLoginController.Ask().Forget(),
        ["ServicesError"] = static game => game.ViewManager.Show<ServicesErrorWindowController, ServicesErrorWindowParameter>(
            Window.ServicesError, new ServicesErrorWindowParameter(ServiceErrorType.Connect, ServiceType.Google)),
        ["ConfirmSyncWindow"] = static game => game.ViewManager.Show<ConfirmSyncWindowController, ConfirmSyncWindowModel>(
            UiPanel.ConfirmSyncWindow, new ConfirmSyncWindowModel { ServiceType = ServiceType.Google }),
        ["FBConflict"] = static game =>
        {
            // Writing the user as JSON and reading it back gives a separate copy, so the changes
            // below leave the player's own state alone. They must come before the copy is written
            // again for the window, which gets both states as text: the player's first, the
            // changed one second.
            var other = RecordJson.Read<UserData>(RecordJson.Write(game.User));
            (other.userProfile.deviceId, other.MaxCompletedMatch3Level, other.saveTime) = ("another-computer", 31, 1_798_000_000);
            other.stars.Add(6, RewardSource.NONE);
            game.ViewManager.Show<StateConflictWindowController, StateConflictWindowParams>(
                Window.FBConflict, new StateConflictWindowParams([RecordJson.Write(game.User), RecordJson.Write(other)], ServiceType.None));
        },
    };
}
