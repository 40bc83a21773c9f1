using core;
using engine.tasks;
using level;
using model.config;
using model.content;
using model.user;
using popups;
using profile;
using server;
using views;
using views.dialogs;
using views.resources;

namespace levelcap;

/// <summary>
/// The high road, for players who have completed all levels and tasks. Levels repeat in a separate place, each win gives a crown, and crowns decide
/// the player's place. When a run ends, the place is rewarded and the next run begins. New levels or tasks lead back to the world.
/// </summary>
public sealed partial class LevelCapController : BaseController, IHomeScene, IHaveLevels, IFollowLastLevel, IFollowWin, IGlobalUpdatable, IDisposable
{
    public static readonly ResourceGroup[] RequiredResourceGroups = [ResourceGroup.expansion_21_levelcap, ResourceGroup.expansion_21_levelcap_gui];

    readonly UserGameData _levels = SystemController.User.gameData!;
    readonly LevelCapRequestsController _requests;
    Task<bool>? _starting;
    Task? _ending, _syncing;
    LocalResources? _guiResources;

    /// <summary>Whether the player has been told, or will be, that the time of the run is up.</summary>
    bool _isEndNoticed;

    /// <summary>Whether a win that came before the end of the run is being celebrated, and still brings a crown.</summary>
    bool _isWonInTime;

    public LevelCapController()
    {
        _requests = new LevelCapRequestsController(ServerController.RequestController, LevelCapLogger);
        Views.SceneShown += OnSceneShown;
        _levels.MaxCompletedMatch3LevelChanged += OnLevelCompleted;
        SystemController.ServerController.InternetStateChanged += InternetChanged;
        CoroutineHelper.Instance.AddToGlobalUpdate(this);
        ResetCurrentRating();
        _isWonInTime = WinController.IsCatchingUpInTime(GetRemainingTime());
    }

    public CustomDebug.Logger LevelCapLogger { get; } = CustomDebug.RegisterLogger("level_cap_logger");
    public LevelCapData Data { get; } = SystemController.User.levelCapData;

    public static LevelCapModel Model => SystemModel.LevelCapModel;

    static ViewManager Views => SystemController.ViewManager;
    static UserData User => SystemController.User;
    static bool IsOnline => SystemController.ServerController.CheckInternet();

    public void Dispose()
    {
        Views.SceneShown -= OnSceneShown;
        _levels.MaxCompletedMatch3LevelChanged -= OnLevelCompleted;
        SystemController.ServerController.InternetStateChanged -= InternetChanged;
        CoroutineHelper.Instance.RemoveFromGlobalUpdate(this);
        SystemController.ServerController.InternetReturn -= StartLater;
        ReleaseGuiResources();
    }

    /// <summary>Shows the result of a run that ends while the player is on the high road.</summary>
    public void GlobalUpdate()
    {
        bool isOver = Views.CurrentScene == Scene.LevelCap && !CheckLevelCapEnd() && IsTimeOut();
        if (isOver && !_isEndNoticed) ShowBoard().Forget();
        _isEndNoticed = isOver;
    }

    /// <summary>Whether no run is in progress.</summary>
    public bool CheckLevelCapEnd() => string.IsNullOrEmpty(Data.sessionId);

    Scene? IHomeScene.Home => CheckLevelCapEnd() ? null : Scene.LevelCap;
    Scene IHaveLevels.Place => Scene.LevelCap;

    public bool AreLevelsDone => LevelsConditionsCompleted();

    public static bool LevelsConditionsCompleted() => User.MaxCompletedMatch3Level >= SystemModel.Match3Levels.Quantity;

    /// <summary>Whether the player has completed all levels and tasks.</summary>
    public static bool StartConditionsCompleted() => User.quests.activeQuests.Count == 0 && LevelsConditionsCompleted();

    /// <summary>Returns milliseconds; negative when the run is over.</summary>
    public long GetRemainingTime() => Data.StartTimestamp + Data.Duration - ServerController.GetServerTimeInMilliseconds().ServerTime;

    public bool IsTimeOut() => GetRemainingTime() <= 0;

    /// <summary>Whether a run is in progress and its conditions still hold.</summary>
    public bool IsRunning() => !CheckLevelCapEnd() && !IsTimeOut() && StartConditionsCompleted();

    /// <summary>Starts a run unless one is in progress. Returns false if there is none afterwards, because the server cannot be reached.</summary>
    /// <param name="restart">Whether to continue with the levels of the previous run.</param>
    public Task<bool> TryStartLevelCap(bool restart) => _starting is { IsCompleted: false } ? _starting : _starting = StartLevelCap(restart);

    /// <summary>Returns the high road for players who were there before, and invites others as soon as they qualify.</summary>
    public async Task<Scene> ChooseFirstScene()
    {
        if (!StartConditionsCompleted() && CheckLevelCapEnd()) return Scene.World;
        await TryStartLevelCap(restart: false);
        if (Data.previewShown && !CheckLevelCapEnd() && HasPacks) return Scene.LevelCap;
        OpenPreviewWindow();
        return Scene.World;
    }

    /// <summary>Continues the player's levels on the high road.</summary>
    public void SetupLevels() => _levels.SetCustom(Model.PseudoPostfix, Data.levelCapUserGameData);

    /// <summary>Invites the player, or goes there directly if they know the place.</summary>
    public void OpenPreviewWindow() => ActionSystemController.AddAction(Priority.LevelCapShowPreviewWindow, _ => OpenPreview(), blockByLimit: false);

    public void ShowLevelsCompletedWindow()
    {
        if (StartConditionsCompleted()) OpenPreview();
        else if (HasPacks) Views.Show(Window.LevelCapFinishAllQuestsWindow, withHideCurrent: true);
        else DownloadPacks(Window.Empty, () =>
        {
            if (HasPacks) ShowLevelsCompletedWindow();
        });
    }

    public static bool HasPacks => Array.TrueForAll(RequiredResourceGroups, SystemController.ExpansionController.IsPackDownloaded);

    /// <param name="withHide">Hidden for the download.</param>
    /// <param name="next">Called when the player closes the download, even if it is not complete.</param>
    public static void DownloadPacks(Window withHide, Action next) => Views.Show<AssetsLoaderPanelController, AssetsLoaderPanelControllerParams>(
        Window.AssetsLoader, new AssetsLoaderPanelControllerParams(RequiredResourceGroups, (_, _) => next(), BackgroundLoading: false), withHide: withHide);

    public Task LoadGuiResources()
    {
        _guiResources ??= SystemController.ResourceManager.LoadGroup(ResourceGroup.expansion_21_levelcap_gui, ResourceSource.LevelCapScene);
        return _guiResources.LoadingTask;
    }

    public void ReleaseGuiResources()
    {
        SystemController.ResourceManager.ReleaseGroup(ResourceGroup.expansion_21_levelcap_gui, ResourceSource.LevelCapScene);
        _guiResources = null;
    }

    async Task<bool> StartLevelCap(bool restart)
    {
        // The prize was taken, but the game was closed before the server was notified.
        if (!CheckLevelCapEnd() && Data.GetReward) EndLevelCap();
        if (_ending != null) await _ending;
        if (CheckLevelCapEnd())
        {
            if (!restart) Data.levelCapUserGameData.maxCompletedMatch3Level = 0;
            Reset();
            if (await _requests.StartLevelCapAsync() is { session_id: { Length: > 0 } session } row)
            {
                (Data.sessionId, Data.BotComplexity, Data.Crowns, Data.Player) = (session, row.bot_complexity, row.score, row);
                Data.StartTimestamp = row.start_time * TimeUtility.MillisecondsInSecond;
                Data.Duration = (row.end_time - row.start_time) * TimeUtility.MillisecondsInSecond;
            }
            else
            {
                // The connection may return before anyone has noticed that it was lost.
                SystemController.ServerController.InternetReturn -= StartLater;
                SystemController.ServerController.InternetReturn += StartLater;
            }
            Save();
        }
        SyncProgress().Forget();
        return !CheckLevelCapEnd();
    }

    void OpenPreview()
    {
        if (!Data.previewShown || CheckLevelCapEnd() || !HasPacks)
        {
            Data.previewShown = true;
            Views.Show(Window.LevelCapStartWindow, withHideCurrent: true);
        }
        else Views.SwitchScene(Scene.LevelCap);
    }

    void IFollowWin.BeginCelebration() => _isWonInTime = !IsTimeOut();

    void OnSceneShown(Scene scene)
    {
        _isWonInTime = false;
        ResetCurrentRating();
        if (ViewManager.IsSceneIsMeta(scene) && LevelsConditionsCompleted()) LoadGuiResources().Forget();
        if (scene != Scene.LevelCap) return;
        _isEndNoticed = true;
        ShowBoard().Forget();
    }

    /// <summary>Shows the player's place on their first visit, and again when the run is over.</summary>
    async Task ShowBoard()
    {
        // The server may not have answered after the prize, when the next run should have begun.
        if (CheckLevelCapEnd() && StartConditionsCompleted()) await TryStartLevelCap(restart: true);
        await GetLeaderboard();
        if (IsOnline && Views.CurrentScene == Scene.LevelCap && !CheckLevelCapEnd() && (!Data.IsLeaderboardShown || !IsRunning()))
            ActionSystemController.AddAction(
                Priority.LevelCapShowLeaderBoard, static _ => Views.Show(Window.LevelCapLeaderboard), blockByLimit: false, canInvokeWithoutDelay: true);
    }

    void OnLevelCompleted(int oldValue, int newValue)
    {
        if (!_levels.IsCustomLevel())
        {
            if (CheckLevelCapEnd() && LevelsConditionsCompleted())
                ActionSystemController.AddAction(Priority.LevelCapFinish, _ => ShowLevelsCompletedWindow(), blockByLimit: false);
        }
        else if (_levels.IsLevelCap() && !CheckLevelCapEnd()) CountLevel();
    }

    void InternetChanged(bool active)
    {
        if (active && !CheckLevelCapEnd()) TellProgress().Forget();
    }

    /// <summary>Starts the next run for players who are on the high road without one.</summary>
    void StartLater()
    {
        if (CheckLevelCapEnd() && Views.CurrentScene == Scene.LevelCap) ShowBoard().Forget();
    }

    /// <summary>Sends crowns that were won without a connection.</summary>
    async Task TellProgress()
    {
        await SyncProgress();
        await Features.Get<ProfileController>().SendProfile();
    }

    static void Save() => SystemController.UserController.SaveUserData().Forget();
}
