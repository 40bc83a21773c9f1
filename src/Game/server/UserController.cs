using core;
using engine;
using engine.tasks;
using model.config;
using model.user;

namespace server;

/// <summary>
/// Keeps the player's state on this computer. Every change in it asks for a save; what is asked for during a save or a
/// transaction is done afterwards.
/// </summary>
public sealed class UserController : BaseController, IDisposable
{
    readonly CustomDebug.Logger _logger = CustomDebug.RegisterLogger("user_logger");
    readonly UserData _user = SystemController.User;
    readonly StateFile _file = OpenFile();
    Task? _saving;
    bool _isWanted, _isInTransaction;

    public UserController()
    {
        _user.Change += SaveLater;
        _user.userProfile.Change += SaveLater;
        _user.money.MoneyAmountChanged += SaveMoney;
        _user.stars.StarsAmountChanged += SaveStars;
        SystemController.ViewManager.ScenePreShown += EnterScene;
    }

    /// <summary>Nothing is saved any more in this run: the player's progress is not meant to change, or was deleted.</summary>
    public static bool DEPRECATE_SAVE_USER { get; set; }

    /// <summary>The saved state, or that of a new player.</summary>
    /// <param name="defaultState">What a new player begins with.</param>
    public static UserData LoadState(string defaultState, int contentVersion)
    {
        if (OpenFile().Read(defaultState) is { } saved) return saved;
        int version = VersionOrigin.GetIntAppVersion();
        var user = RecordJson.Read<UserData>(defaultState);
        user.userProfile.deviceId = Guid.NewGuid().ToString();
        user.statisticData.userId = Guid.NewGuid().ToString();
        user.statisticData.installVersion = user.version = version;
        user.ContentVersion = contentVersion;
        user.languagesData.LocaleVersion = VersionOrigin.GetReleaseVersion();
        return user;
    }

    /// <summary>Ends when the state as it is now has been written.</summary>
    /// <param name="sendServer">The game server is to get it too, once there is one.</param>
    /// <param name="addDelay">Everything else that changes in this frame is saved along with it.</param>
    public async Task SaveUserData(bool sendServer, bool addDelay)
    {
        _isWanted = true;
        if (addDelay) await Wait.NextFrame();
        if (_saving is not { IsCompleted: false }) _saving = SaveWhileWanted();
        await _saving;
    }

    /// <summary>Until it is closed nothing is written: changes that belong together are saved together.</summary>
    public void StartTransaction() => _isInTransaction = true;

    public Task CloseTransaction()
    {
        _isInTransaction = false;
        return SaveUserData(sendServer: true, addDelay: true);
    }

    /// <summary>Saves at once, also in the middle of a transaction: there is no later.</summary>
    public Task SaveBeforeQuit()
    {
        _isInTransaction = false;
        return SaveUserData(sendServer: true, addDelay: false);
    }

    /// <summary>The state is no longer the game's.</summary>
    public void Dispose()
    {
        _isWanted = false;
        _user.Change -= SaveLater;
        _user.userProfile.Change -= SaveLater;
        _user.money.MoneyAmountChanged -= SaveMoney;
        _user.stars.StarsAmountChanged -= SaveStars;
        SystemController.ViewManager.ScenePreShown -= EnterScene;
    }

    async Task SaveWhileWanted()
    {
        while (_isWanted && !_isInTransaction && !DEPRECATE_SAVE_USER)
        {
            _isWanted = false;
            _user.saveTime = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
            string state = RecordJson.Write(_user);
            if (await Task.Run(() => _file.Write(state))) continue;
            _logger.LogError("The player's state could not be saved; the next change tries again");
            _isWanted = true;
            return;
        }
    }

    void SaveLater() => SaveUserData(sendServer: true, addDelay: true).Forget();
    void SaveMoney(MoneyData.Types type, int old, int now) => SaveLater();
    void SaveStars(int old, int now) => SaveLater();

    static void EnterScene(Scene scene) => LifeController.WasLifePanelShowed = LifeController.LifePanel.NotShown;

    static StateFile OpenFile() => new(Engine.Current.Application.DataFolder);
}
