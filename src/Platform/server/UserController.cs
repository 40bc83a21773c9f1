using analytics;
using content;
using core;
using engine;
using engine.tasks;
using model.config;
using model.user;

namespace server;

/// <summary>
/// Saves the player's state on this computer, and then on the game server. Every change requests a save. Requests during a save or a transaction are
/// handled afterwards.
/// </summary>
public sealed class UserController : BaseController, IDisposable
{
    const float SecondsToNextTry = 5, SecondsForAnswers = 10;

    static readonly PerGame<bool> IsSavingOver = new(static () => false);

    /// <summary>Seconds without a question to the server, after which the player may have been at another computer.</summary>
    const double QuietTime = 30;

    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("user_logger");
    readonly UserData _user = SystemController.User;
    readonly StateFile _file = OpenFile();
    readonly SaveWarning _warning = new();
    Task? _saving;
    string? _lastSavedState;

    /// <summary>Time of the game at which the last state was sent.</summary>
    double _lastUpload;
    bool _isWanted, _isInTransaction, _isUploading, _isDisposed;

    /// <summary>Whether to send the next saved state to the server, and whether the last one still has to be sent.</summary>
    bool _sendsNext, _needsUpload;

    public UserController()
    {
        _user.Change += SaveLater;
        _user.userProfile.Change += SaveLater;
        _user.money.MoneyAmountChanged += SaveMoney;
        _user.stars.StarsAmountChanged += SaveStars;
        SystemController.ViewManager.SceneShown += SaveScene;
        SystemController.ViewManager.WindowShowing += AskServer;
        SystemController.LoaderController.FullHidden += Settle;
    }

    /// <summary>Whether saving is disabled for the rest of this run, because progress must not change or was deleted.</summary>
    public static bool DEPRECATE_SAVE_USER { get => IsSavingOver.Value; set => IsSavingOver.Value = value; }

    /// <summary>Whether the disk refuses the player's state, and the player has been warned.</summary>
    public bool IsRefused => _warning.IsShown;

    /// <summary>
    /// Whether the state is still the player's progress. A test level's, a deleted player's or one that a restart has replaced reaches neither the disk
    /// nor the servers.
    /// </summary>
    bool IsProgress => !_isDisposed && !DEPRECATE_SAVE_USER;

    /// <summary>Loads the newest intact state of the player, from this computer or the server, or else that of a new player.</summary>
    /// <param name="defaultState">The state of a new player.</param>
    public static async Task<(UserData User, StateLoss Loss)> LoadState(string defaultState, int contentVersion)
    {
        var found = OpenFile().Read(defaultState);
        var kept = found.Loss == StateLoss.None ? null : await ServerController.RequestController.SyncRequestController.FindLostState(found.Texts);
        if (kept != null && (found.Loss == StateLoss.Parts || kept.saveTime >= found.User!.saveTime))
            found = new FoundState(kept, StateLoss.Latest, []);
        var user = found.User ?? CreatePlayer(defaultState, contentVersion);
        // The servers refuse players without an id.
        if (string.IsNullOrEmpty(user.userProfile.deviceId)) user.userProfile.deviceId = Guid.NewGuid().ToString();
        if (string.IsNullOrEmpty(user.statisticData.userId)) user.statisticData.userId = Guid.NewGuid().ToString();
        return (user, found.Loss);
    }

    /// <summary>Keeps a copy of the saved state, before the player continues with another one.</summary>
    public static void KeepAside() => OpenFile().KeepAside();

    /// <summary>Keeps the state that the player has not chosen, until the next choice.</summary>
    public static void KeepUnchosen(string state) => OpenFile().KeepUnchosen(state);

    /// <summary>Saves a state from elsewhere, with which the player continues on this computer. Returns false if the disk refuses it.</summary>
    public static Task<bool> Adopt(UserData user)
    {
        var file = OpenFile();
        string state = RecordJson.Write(user);
        long saveTime = user.saveTime;
        return TaskFacade.Run(() => file.Write(state, saveTime));
    }

    /// <summary>Completes when the current state has been written.</summary>
    /// <param name="sendServer">Whether to send it to the game server, without waiting for that.</param>
    /// <param name="addDelay">Whether to include all other changes of this frame.</param>
    public async Task SaveUserData(bool sendServer = true, bool addDelay = true)
    {
        _isWanted = true;
        _sendsNext |= sendServer;
        if (addDelay) await Wait.NextFrame();
        if (_saving is not { IsCompleted: false }) _saving = SaveWhileWanted();
        await _saving;
    }

    /// <summary>Delays saving until the transaction is closed, so that related changes are saved together.</summary>
    public void StartTransaction() => _isInTransaction = true;

    public Task CloseTransaction()
    {
        _isInTransaction = false;
        return SaveUserData();
    }

    /// <summary>Saves at once, even during a transaction, because there is no later chance. Briefly waits for the server.</summary>
    public async Task SaveBeforeQuit()
    {
        _isInTransaction = false;
        await SaveUserData(sendServer: false, addDelay: false);
        ServerController.RequestController.SyncRequestController.Dispose();
        if (IsProgress && _lastSavedState is { } state)
            await SystemController.StateConflictController.SendState(state, force: false, start: false, waiting: true);
    }

    /// <summary>Completes when nothing is being written any more. Later changes are not saved.</summary>
    public async Task EndSaving()
    {
        while (_saving is { IsCompleted: false } saving) await saving;
        DEPRECATE_SAVE_USER = true;
    }

    /// <summary>Returns the last state that was written in this run.</summary>
    public string? GetLastSavedState() => _lastSavedState;

    /// <summary>Saves, and returns the state for a request to the server. If the disk has refused every save in this run, that is the current one.</summary>
    public async Task<string> SaveForServer()
    {
        await SaveUserData(sendServer: false, addDelay: false);
        return _lastSavedState ?? RecordJson.Write(_user);
    }

    /// <summary>Deletes all data of the player, first on the servers and then on this computer.</summary>
    /// <param name="deleteOnline">Returns false if the servers cannot be reached. The player then keeps everything.</param>
    public async Task<bool> DeleteState(Func<Task<bool>> deleteOnline)
    {
        (bool wasOver, var servers) = (DEPRECATE_SAVE_USER, ServerAddresses.Current);
        // Anything that reaches the servers after the request would register the player again.
        DEPRECATE_SAVE_USER = true;
        ServerAddresses.Current = servers == null ? null : servers with { Game = "", Events = "", Clans = "" };
        double limit = Engine.Current.Clock.Time + SecondsForAnswers;
        await Wait.While(() => _saving is { IsCompleted: false } || ServerExchange.IsWaiting && Engine.Current.Clock.Time < limit);
        if (await deleteOnline())
        {
            ClearState();
            return true;
        }
        (DEPRECATE_SAVE_USER, ServerAddresses.Current) = (wasOver, servers);
        SaveLater();
        return false;
    }

    /// <summary>Deletes all data of the player on this computer.</summary>
    public static void ClearState()
    {
        OpenFile().Delete();
        StatisticController.Forget();
        CustomDebug.Forget();
        LanguageFiles.Clear();
        SystemController.ExpansionController.DeletePacksCache(Enum.GetValues<ResourceGroup>());
        Engine.Current.Preferences.DeleteAll();
        Engine.Current.Preferences.Save();
    }

    /// <summary>Stops saving, because the game has another state now. Until it has started with that, it may still ask this controller to save.</summary>
    public void Dispose()
    {
        _isDisposed = true;
        _warning.Hide();
        _user.Change -= SaveLater;
        _user.userProfile.Change -= SaveLater;
        _user.money.MoneyAmountChanged -= SaveMoney;
        _user.stars.StarsAmountChanged -= SaveStars;
        SystemController.ViewManager.SceneShown -= SaveScene;
        SystemController.ViewManager.WindowShowing -= AskServer;
        SystemController.LoaderController.FullHidden -= Settle;
    }

    async Task SaveWhileWanted()
    {
        while (_isWanted && !_isInTransaction && IsProgress)
        {
            _isWanted = false;
            (bool sends, _sendsNext) = (_sendsNext, false);
            long saveTime = _user.saveTime = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
            string state = RecordJson.Write(_user);
            _file.KeepNames(SyncRequestController.GetNames(_user));
            if (await TaskFacade.Run(() => _file.Write(state, saveTime)))
            {
                _lastSavedState = state;
                _needsUpload |= sends;
                _warning.Hide();
                if (!Engine.Current.Preferences.IsSaved) Engine.Current.Preferences.Save();
                if (_needsUpload && !_isUploading) Upload().Forget();
                continue;
            }
            if (!IsProgress) return;
            _logger.LogError("The player's state could not be saved");
            (_isWanted, _sendsNext) = (true, _sendsNext || sends);
            _warning.Show().Forget();
            TryAgain().Forget();
            return;
        }
    }

    /// <summary>Saves again later, when the disk may have space.</summary>
    async Task TryAgain()
    {
        await Wait.Seconds(SecondsToNextTry);
        if (_isWanted) await SaveUserData(sendServer: false, addDelay: false);
    }

    /// <summary>Sends one state at a time, always the newest.</summary>
    async Task Upload()
    {
        _isUploading = true;
        try
        {
            while (_needsUpload && IsProgress)
            {
                _needsUpload = false;
                _lastUpload = Engine.Current.Clock.Time;
                await SystemController.StateConflictController.SendState(_lastSavedState!, force: false, start: false, waiting: false);
            }
        }
        finally
        {
            _isUploading = false;
        }
        Settle();
    }

    /// <summary>Handles the server's last answer. If there is progress that the server has not received yet, waits for its next answer instead.</summary>
    void Settle()
    {
        if (!_isWanted && !_needsUpload && !_isUploading && _saving is not { IsCompleted: false }) SystemController.StateConflictController.Settle();
    }

    /// <summary>
    /// Players who come from another computer first open a window. The game then learns of their progress there, before anything here could count as
    /// progress, too.
    /// </summary>
    void AskServer(Window window)
    {
        if (SystemController.ViewManager.CurrentSceneIsMeta && _user.userProfile.ServicesData.IsSynced() && Engine.Current.Clock.Time > _lastUpload + QuietTime)
            SaveLater();
    }

    void SaveLater() => SaveUserData().Forget();

    void SaveMoney(MoneyData.Types type, int old, int now)
    {
        if (type == MoneyData.Types.Hard && now < old) _user.statisticData.transactionHard++;
        if (now < old) SystemController.ExternalController.Report(follower => follower.OnMoneySpent(_user.statisticData.transactionHard));
        if (now > old) SystemController.ExternalController.Report(static follower => follower.OnMoneyEarned());
        SaveLater();
    }

    void SaveStars(int old, int now) => SaveLater();

    /// <summary>
    /// Saves that a level has begun, along with the consequences of closing the game during it. Also asks the server again about anything that had to
    /// wait for the end of a level.
    /// </summary>
    void SaveScene(Scene scene) => SaveLater();

    static UserData CreatePlayer(string defaultState, int contentVersion)
    {
        int version = VersionOrigin.GetIntAppVersion();
        var user = RecordJson.Read<UserData>(defaultState);
        user.statisticData.installVersion = user.version = version;
        user.ContentVersion = contentVersion;
        user.languagesData.LocaleVersion = VersionOrigin.GetReleaseVersion();
        return user;
    }

    static StateFile OpenFile() => new(Engine.Current.Application.DataFolder);
}
