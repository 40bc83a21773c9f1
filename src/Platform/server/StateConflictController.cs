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

    /// <summary>Seconds from the launch after which the game may have been left open.</summary>
    const double TimeOfStart = 60;

    /// <summary>Most seconds by which a gift is delayed in a game that was left open.</summary>
    const int LongestDelay = 60;

    /// <summary>Seconds until the next attempt to give something to a player who has to choose between two games.</summary>
    const float ChoiceTime = 10;

    bool _needRestart, _needConflict;
    List<string> _states = [];
    double _restartTime;

    /// <summary>The computer from which the player's state was taken over, and the time when it was saved there.</summary>
    (string? Device, long SaveTime) _origin;

    static UserData User => SystemController.User;
    static SyncRequestController Server => ServerController.RequestController.SyncRequestController;
    static ViewManager Views => SystemController.ViewManager;

    /// <summary>Whether the player is neither in a level nor about to start one.</summary>
    static bool CanBeInterrupted => Views.CurrentSceneIsMeta && !SystemController.LoaderController.IsShowed;

    /// <summary>
    /// Raised when the player has to choose between states, which <see cref="TakeConflict"/> returns. True if the player is waiting for it; otherwise
    /// the choice can wait until no window is open.
    /// </summary>
    public event Action<bool>? Conflicted;

    /// <summary>Whether the linked account had another state, so that the player brings progress from elsewhere.</summary>
    public bool WasConflict { get; set; }

    /// <summary>Sends the state. Players who have unlinked all accounts only use this computer's state.</summary>
    /// <param name="start">Whether the game is starting. It then uses a newer state at once, and a choice waits for the first scene.</param>
    /// <param name="waiting">Whether the player is waiting.</param>
    public async Task<RequestSaveStateResult> SendState(string state, bool force, bool start, bool waiting)
    {
        if (User.userProfile is { authed: true } profile && !profile.ServicesData.IsSynced())
            return new RequestSaveStateResult { SaveStateResult = SaveStateEnum.Done };
        return CheckResult(await SendToAccounts(account => Server.SendState(state, force, waiting, account)), start, dontRestart: false);
    }

    /// <summary>Links the player's state to an account.</summary>
    /// <param name="dontRestart">Whether the caller handles a restart.</param>
    /// <param name="isSigningIn">Whether the player has just entered the account. A new game then gives way to the one that is stored there.</param>
    public async Task<RequestSaveStateResult> Auth(string state, bool start, bool force, string? authId, bool dontRestart, bool isSigningIn = false)
    {
        StatisticController.SendActionsEvent(Category, "auth");
        var result = force && authId == null
            ? await SendToAccounts(account => Server.Auth(state, force, account))
            : await Server.Auth(state, force, authId, isSigningIn);
        // The server only has what was taken over from there. The player has since made progress without a connection.
        if (start && result.States is [.., var newest] && GetTimeSinceOrigin(newest) <= 0) result = await Server.Auth(state, force: true, authId);
        return CheckResult(result, start, dontRestart, isSigningIn);
    }

    /// <summary>
    /// Returns false if the player's progress on another computer may replace this one. Must be asked before anything that counts as progress, or that
    /// the player pays for. Does not wait long for the server.
    /// </summary>
    public Task<bool> CanContinue() => CanContinue(SystemController.UserController.GetLastSavedState());

    /// <inheritdoc cref="CanContinue()"/>
    public async Task<bool> CanContinue(string? state)
    {
        if (state == null || !User.userProfile.ServicesData.IsSynced()) return true;
        var result = await SendState(state, force: false, start: false, waiting: true);
        if (result.SaveStateResult is SaveStateEnum.Done or SaveStateEnum.Error) return true;
        if (_needConflict) Conflicted.Tell(true);
        // The player is waiting, perhaps in the window of a lost level.
        else NeedRestart(_states, force: false).Forget();
        return false;
    }

    /// <summary>
    /// The same for what players are given without asking. Those with a linked account may have received it on another computer, so this first waits for
    /// a connection, and then until the player has chosen between the two games. Returns false if the game continues with the other one.
    /// </summary>
    public async Task<bool> CanGive()
    {
        var user = User;
        if (!user.userProfile.ServicesData.IsSynced()) return true;
        // Players who have played a level without a connection have made progress here anyway, and need not wait for the other computer.
        await Wait.Until(() => User != user || SystemController.ServerController.CheckInternet() || Views.CurrentScene == Scene.Match3);
        // At midnight, two computers on which the game was left open would ask at the same moment, and both give.
        if (Engine.Current.Clock.SinceLaunch > TimeOfStart && SystemController.ServerController.CheckInternet())
            await Wait.Seconds(Chance.Play.Next(LongestDelay));
        while (true)
        {
            // The answer must not take the player out of a level.
            await Wait.Until(() => User != user || CanBeInterrupted);
            if (User != user || await CanContinue()) return User == user;
            await Wait.Seconds(ChoiceTime);
        }
    }

    /// <summary>Handles the server's last answer, unless the player is in a level or about to start one.</summary>
    public void Settle()
    {
        if (!CanBeInterrupted) return;
        NeedRestart(_states, force: false).Forget();
        if (_needConflict) Conflicted.Tell(false);
    }

    /// <summary>Restarts with the newest of the states.</summary>
    /// <param name="force">Whether to restart even if the server did not ask for it.</param>
    public async Task NeedRestart(IReadOnlyList<string> states, bool force)
    {
        if (!_needRestart && !force) return;
        _needRestart = false;
        double now = Engine.Current.Clock.Time;
        if (now < _restartTime + RestartCountdown) return;
        _restartTime = now;
        await SystemController.Restart(GetLastState(states));
    }

    /// <summary>Returns the states to choose from, as JSON, or null if there is no longer a choice. Only returns them once.</summary>
    public IReadOnlyList<string>? TakeConflict()
    {
        if (!_needConflict) return null;
        _needConflict = false;
        return _states;
    }

    /// <summary>
    /// Called at start-up. Gives this computer an id of its own if the player's files were copied from another one. Otherwise the server would confuse
    /// the two.
    /// </summary>
    public void RecogniseComputer(UserData state)
    {
        var profile = state.userProfile;
        string own = ComputerCode.Get();
        if (profile.computer != null && profile.computer != own)
        {
            _origin = (profile.deviceId, state.saveTime);
            profile.deviceId = Guid.NewGuid().ToString();
        }
        profile.computer = own;
    }

    /// <summary>Prepares a state from elsewhere for this computer, which keeps its id and its linked accounts.</summary>
    public void Adapt(UserData state)
    {
        var profile = state.userProfile;
        _origin = (profile.deviceId, state.saveTime);
        var own = User.userProfile;
        (profile.deviceId, profile.computer, profile.ServicesData) = (own.deviceId, own.computer, own.ServicesData);
    }

    RequestSaveStateResult CheckResult(RequestSaveStateResult result, bool start, bool dontRestart, bool isSigningIn = false)
    {
        // An earlier answer may be outdated even without a new one, because the player may have made progress since.
        _needRestart = _needConflict = false;
        if (result.SaveStateResult == SaveStateEnum.Error) return result;
        bool isOnlyBehind = result.States.Count == 1;
        foreach (string state in result.States.Where(static state => !StoredState.IsWhole(state)).ToArray())
        {
            Log.Error("The server's state is not whole and is refused");
            StatisticController.SendActionsEvent(Category, "error", Guid.NewGuid().ToString(), StoredState.HideAccounts(state));
            result.States.Remove(state);
        }
        if (result.WasConflict && result.States.Count > (isOnlyBehind ? 0 : 1))
        {
            WasConflict = true;
            // Only players with a linked account use several computers, and expect their progress on all of them. They may also have continued on the other
            // one while this one was still starting with the progress from there. Nothing has been won here since. If fewer levels have been won there, the
            // player may have replaced this game by mistake, and is asked.
            string newest = result.States[^1];
            bool isLinked = isSigningIn || User.userProfile.ServicesData.IsSynced();
            // On a new computer, the player has to win the first level before they can sign in.
            bool isNewGame = isSigningIn && User is { MaxCompletedMatch3Level: < 2, statisticData.ltv: 0 };
            bool catchesUp = !IsFurtherThan(newest) && (isNewGame || isOnlyBehind && isLinked || start && GetTimeSinceOrigin(newest) > 0);
            result.SaveStateResult = catchesUp ? SaveStateEnum.NeedRestart : SaveStateEnum.Conflict;
            if (catchesUp) result.States = [newest];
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

    /// <summary>Whether the player has won more levels here.</summary>
    static bool IsFurtherThan(string state) => User.MaxCompletedMatch3Level > RecordJson.Read<UserData>(state).MaxCompletedMatch3Level;

    /// <summary>
    /// Returns how many seconds later the state was saved than the one that this computer has taken over from there; null if it is from another computer.
    /// </summary>
    long? GetTimeSinceOrigin(string state)
    {
        if (_origin.Device == null || !StoredState.IsWhole(state)) return null;
        var other = RecordJson.Read<UserData>(state);
        return other.userProfile.deviceId == _origin.Device ? other.saveTime - _origin.SaveTime : null;
    }

    /// <summary>Sends the state to all linked accounts, because the player may use only one of them on another computer. Stops at the first conflict.</summary>
    static async Task<RequestSaveStateResult> SendToAccounts(Func<string?, Task<RequestSaveStateResult>> send)
    {
        // Without an account, the server knows the player by this computer.
        var accounts = User.userProfile.ServicesData.ServicesDictionary.Values.Select(static account => account.ServiceId).Reverse().DefaultIfEmpty().ToArray();
        var result = new RequestSaveStateResult();
        foreach (string? account in accounts)
        {
            result = await send(account);
            if (result.WasConflict || result.SaveStateResult == SaveStateEnum.Error) break;
        }
        return result;
    }

    void TakeOver(UserData state)
    {
        UserController.KeepAside();
        Adapt(state);
        SystemController.User = state;
    }

    /// <summary>Returns the player's own state if the others are invalid.</summary>
    static UserData GetLastState(IReadOnlyList<string> states)
    {
        try
        {
            return states.Select(RecordJson.Read<UserData>).MaxBy(static state => state.saveTime) ?? User;
        }
        catch (JsonException failure)
        {
            Log.Failure(failure, "Reading the server's states");
            foreach (string state in states)
                StatisticController.SendActionsEvent(Category, "error", Guid.NewGuid().ToString(), StoredState.HideAccounts(state));
            return User;
        }
    }
}
