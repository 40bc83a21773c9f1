using analytics;
using core;
using engine;
using engine.tasks;
using model.config;
using model.user;
using Newtonsoft.Json;
using views;

namespace server;

/// <summary>
/// Decides what it means for the running game when the game server has other states of the player. If this computer has nothing that the
/// server lacks, the game restarts with the newer state; otherwise the player chooses. Neither happens in the middle of a level.
/// </summary>
public sealed class StateConflictController : BaseController
{
    const string Category = "stateConflict";

    /// <summary>Seconds between two restarts, and from the launch to the first.</summary>
    const double RestartCountdown = 5;

    bool _needRestart, _needConflict;
    List<string> _states = [];
    double _restartTime;

    static UserData User => SystemController.User;
    static SyncRequestController Server => ServerController.RequestController.SyncRequestController;
    static ViewManager Views => SystemController.ViewManager;

    /// <summary>
    /// Raised when the player has to choose between states, which <see cref="TakeConflict"/> gives. True when he waits for it; else
    /// there is time until nothing else is open.
    /// </summary>
    public event Action<bool>? Conflicted;

    /// <summary>The linked account had another state: the player brings progress from elsewhere.</summary>
    public bool WasConflict { get; set; }

    /// <summary>A player who has unlinked the accounts keeps to this computer.</summary>
    /// <param name="start">The game is starting: it takes a newer state at once. A choice waits for the first scene.</param>
    /// <param name="waiting">The player waits for it.</param>
    public async Task<RequestSaveStateResult> SendState(string state, bool force, bool start, bool waiting)
    {
        if (User.userProfile is { authed: true } profile && !profile.ServicesData.IsSynced())
            return new RequestSaveStateResult { SaveStateResult = SaveStateEnum.Done };
        return CheckResult(await Server.SendState(state, force, waiting), start, dontRestart: false);
    }

    /// <summary>Ties the player's state to an account.</summary>
    /// <param name="dontRestart">The caller sees to that.</param>
    public async Task<RequestSaveStateResult> Auth(string state, bool start, bool force, string? authId, bool dontRestart)
    {
        StatisticController.SendActionsEvent(Category, "auth");
        return CheckResult(await Server.Auth(state, force, authId), start, dontRestart);
    }

    /// <summary>False while another state may take the place of this one. A server that does not answer soon holds nobody up.</summary>
    public async Task<bool> CanContinue(string? state)
    {
        if (state == null || !User.userProfile.ServicesData.IsSynced()) return true;
        var result = await SendState(state, force: false, start: false, waiting: true);
        if (result.SaveStateResult is SaveStateEnum.Done or SaveStateEnum.Error) return true;
        if (_needConflict) Conflicted.Tell(true);
        else Settle();
        return false;
    }

    /// <summary>Lets happen what the server's last answer asks for, unless the player is in a level or on the way.</summary>
    public void Settle()
    {
        if (!Views.CurrentSceneIsMeta || SystemController.LoaderController.IsShowed) return;
        NeedRestart(_states, force: false).Forget();
        if (_needConflict) Conflicted.Tell(false);
    }

    /// <summary>Begins anew with the newest of the states.</summary>
    /// <param name="force">Whether or not the server's answer asked for it.</param>
    public async Task NeedRestart(IReadOnlyList<string> states, bool force)
    {
        if (!_needRestart && !force) return;
        _needRestart = false;
        double now = Engine.Current.Clock.Time;
        if (now < _restartTime + RestartCountdown) return;
        _restartTime = now;
        await SystemController.Restart(GetLastState(states));
    }

    /// <summary>The states to choose from, as JSON; null when there is nothing to choose any more. They are given once.</summary>
    public IReadOnlyList<string>? TakeConflict()
    {
        if (!_needConflict) return null;
        _needConflict = false;
        return _states;
    }

    RequestSaveStateResult CheckResult(RequestSaveStateResult result, bool start, bool dontRestart)
    {
        // What an earlier answer asked for may be wrong by now, even if there is no new one: the player may have won something since.
        _needRestart = _needConflict = false;
        if (result.SaveStateResult == SaveStateEnum.Error) return result;
        bool isOnlyBehind = result.States.Count == 1;
        foreach (string state in result.States.Where(static state => !StoredState.IsWhole(state)).ToArray())
        {
            Log.Error("The server's state is not whole and is refused");
            StatisticController.SendActionsEvent(Category, "error", Guid.NewGuid().ToString(), state);
            result.States.Remove(state);
        }
        if (result.WasConflict && result.States.Count > (isOnlyBehind ? 0 : 1))
        {
            WasConflict = true;
            // Only players with a linked account play on several computers and expect the game to follow them.
            result.SaveStateResult = isOnlyBehind && User.userProfile.ServicesData.IsSynced() ? SaveStateEnum.NeedRestart : SaveStateEnum.Conflict;
        }
        if (result.SaveStateResult == SaveStateEnum.Done) return result;
        Log.Info($"server {result.SaveStateResult}");
        _states = result.States;
        if (result.SaveStateResult == SaveStateEnum.Conflict) _needConflict = true;
        else if (start) TakeOver(GetLastState(result.States));
        else if (!dontRestart)
        {
            StatisticController.SendActionsEvent(Category, "restart");
            _needRestart = true;
        }
        return result;
    }

    static void TakeOver(UserData state)
    {
        UserController.KeepAside();
        state.userProfile.deviceId = User.userProfile.deviceId;
        SystemController.User = state;
    }

    /// <summary>The player's own when there is something wrong with the others.</summary>
    static UserData GetLastState(IReadOnlyList<string> states)
    {
        try
        {
            return states.Select(RecordJson.Read<UserData>).MaxBy(static state => state.saveTime) ?? User;
        }
        catch (JsonException failure)
        {
            Log.Failure(failure, "Reading the server's states");
            foreach (string state in states) StatisticController.SendActionsEvent(Category, "error", Guid.NewGuid().ToString(), state);
            return User;
        }
    }
}
