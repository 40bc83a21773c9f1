using core;
using engine;
using model.config;
using model.user;
using Newtonsoft.Json;
using popups;
using server;
using views;

namespace account;

/// <summary>Resolves a conflict between the player's local state and the one on the server.</summary>
/// <param name="states">The states on the server, as JSON.</param>
public sealed class StateConflictGUIController(IReadOnlyList<string> states) : BaseController
{
    public static UserData GetUserState() => SystemController.User;

    /// <summary>Returns the newest state that was saved on another device, or else the newest; null if none can be read.</summary>
    public UserData? GetServerState()
    {
        try
        {
            var all = states.Select(RecordJson.Read<UserData>).ToArray();
            return all.LastOrDefault(static state => state.userProfile.deviceId != GetUserState().userProfile.deviceId) ?? all.LastOrDefault();
        }
        catch (JsonException failure)
        {
            Log.Failure(failure, "Reading the server's states");
            return null;
        }
    }

    /// <summary>
    /// Returns the server's state as it is now, because the player may have continued on the other computer since they were asked to choose.
    /// Null if there is no longer a conflict, or no answer.
    /// </summary>
    public static async Task<UserData?> AskAgain()
    {
        var result = await SystemController.StateConflictController.Auth(
            await SystemController.UserController.SaveForServer(), start: false, force: false, authId: null, dontRestart: true);
        return result.SaveStateResult is SaveStateEnum.Conflict or SaveStateEnum.NeedRestart
            ? new StateConflictGUIController(result.States).GetServerState()
            : null;
    }

    /// <summary>Replaces the server's state by the local one. Returns false if the server did not accept it.</summary>
    public static async Task<bool> SelectDeviceState(UserData unchosen)
    {
        var result = await SystemController.StateConflictController.Auth(
            await SystemController.UserController.SaveForServer(), start: false, force: true, authId: null, dontRestart: false);
        if (result.SaveStateResult != SaveStateEnum.Done) return false;
        var profile = GetUserState().userProfile;
        // If the player restores it, this computer must not be confused with the other one.
        unchosen.userProfile.deviceId = profile.deviceId;
        UserController.KeepUnchosen(RecordJson.Write(unchosen));
        if (profile.ServicesData.IsSynced()) profile.SetAuth();
        return true;
    }

    /// <summary>Restarts the game with the server's state.</summary>
    /// <param name="state">The state that the player has seen. If they have continued on the other computer since, the game restarts from there.</param>
    public static async Task SelectServerState(UserData state, ServiceType serviceType)
    {
        state = await AskAgain() ?? state;
        UserController.KeepUnchosen(await SystemController.UserController.SaveForServer());
        await SystemController.Restart(state);
        if (serviceType == ServiceType.None) return;
        ActionSystemController.AddAction(Priority.ConnectSuccess, _ =>
            SystemController.ViewManager.Show<BaseUIController<FacebookSuccessWindowParameter>, FacebookSuccessWindowParameter>(
                Window.FBSuccess, new FacebookSuccessWindowParameter(serviceType)), blockByLimit: false, canInvokeWithoutDelay: true);
    }
}
