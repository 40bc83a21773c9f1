using analytics;
using core;
using level.prelose;
using match3.control;
using model.config;
using model.user;
using popups;
using views.texts;

namespace level.doublewheel;

/// <summary>
/// Wins charge the crystal ball. Once charged, every crystal ball on the board is golden and works twice, until the player leaves a level without a
/// win. Only a full charge can be lost.
/// </summary>
public sealed class MetaMechanicController : BaseController, IPreloseStrikePointProvider, IHaveCheats, IAddToStatistics, IFollowWin, IDisposable
{
    /// <summary>Number of levels before the start at which the feature is announced.</summary>
    const int LevelsAhead = 4;

    readonly UserGameData _levels = SystemController.User.gameData!;

    public PreloseStrike PreloseStrike => PreloseStrike.MetaMechanic;

    public IEnumerable<Cheat> Cheats => [Cheat.Counted("charge", "NUMBER sets the charge of the crystal ball, in wins", CheatSetLevels)];

    public bool IsActive => Model.IsActive;
    public bool IsStarted => Data.isStarted;

    /// <summary>The level that unlocks the feature if the player is close to it, or null.</summary>
    public int? AnnouncedLevel => IsActive && !IsStarted && SystemController.User.MaxCompletedMatch3Level >= Model.LevelToStart - LevelsAhead
        && SystemController.ExpansionController.IsPackDownloaded(Model.ResourceGroup) ? Model.LevelToStart + 1 : null;

    /// <summary>The charge that the player last saw.</summary>
    public int AnimationOldLevel { get => Data.animLastOpenedLevel; set => Data.animLastOpenedLevel = value; }

    static MetaMechanicModel Model => SystemModel.MetaMechanicModel;
    static MetaMechanicData Data => SystemController.User.metaMechanicData;

    public void Init()
    {
        if (VersionUtility.IsMetaOffVersion()) return;
        _levels.MaxCompletedMatch3LevelChanged += OnLevelCompleted;
        SystemController.ViewManager.SceneShowing += OnSceneShowing;
        Features.Get<PreloseController>().OnQuitEvent += CheckNeedToReset;
        if (Data.isStarted) CheckNeedToReset();
        TryBegin();
    }

    public void Dispose()
    {
        _levels.MaxCompletedMatch3LevelChanged -= OnLevelCompleted;
        SystemController.ViewManager.SceneShowing -= OnSceneShowing;
    }

    public (int Completed, int Needed) GetProgress() => (Data.completedLevels, Model.CompletedLevelsToUse);

    /// <summary>Returns the charge for reports from before a level.</summary>
    public StatisticValue[] ReportCharge()
    {
        var (completed, needed) = GetProgress();
        return [0, 0, 0, IsStarted ? 1 : 0, completed == needed ? 1 : 0, completed, needed];
    }

    /// <summary>Returns a text with the number of missing wins, highlighted.</summary>
    public string DescribeCharge()
    {
        string open = TextTagsSetter.GetMaterialOpenTags(MaterialNames.MaterialDarkGreen), close = TextTagsSetter.MaterialCloseTags;
        return (Model.CompletedLevelsToUse - Data.completedLevels) switch
        {
            <= 0 => string.Format(ScriptLocalization.double_pinwheel_window_text_full, open, close),
            1 => string.Format(ScriptLocalization.double_pinwheel_window_text_not_full_1, open, close),
            var left => string.Format(ScriptLocalization.double_pinwheel_window_text_not_full, left, open, close),
        };
    }

    /// <summary>Whether the next level has golden crystal balls.</summary>
    public bool ReadyToUse() => Model.IsActive && Data.isStarted && CheckLevelStatus() && Data.completedLevels == Model.CompletedLevelsToUse;

    /// <summary>If the game is killed from now on, a full charge is kept.</summary>
    void IFollowWin.BeginCelebration() => Data.match3WasOpened = false;

    void IAddToStatistics.AddTo(BaseStatisticEvent one) => one.temp_int1 = ReadyToUse() ? 1 : 0;

    /// <param name="from">The window that reopens on closing.</param>
    public static void OpenPresenterWindow(Window from)
    {
        ActionSystemController.RemoveAction(Priority.MetaMechanicStartWindow);
        ActionSystemController.RemoveAction(Priority.MetaMechanicStartWindowReadyToUse);
        SystemController.ViewManager.Show<DoubleWheelPresenterWindowController, Window>(Window.DoubleWheelPresentationWindow, from, withHide: from);
    }

    public bool CanShowPreloseStrikePoint() =>
        Data.isStarted && Model.IsActive
            && SystemController.ViewManager.GetSceneController<GameFieldComponentController>()?.LogicController.GoldenMultiActive == true;

    public PrelosePointData GetPreloseStrikePointData(int levelDifficulty) =>
        new("prelose_double_wheel", "", LocalizationManager.GetTranslation("Match3LevelQuitConfirmWindow_double_pinwheel"));

    public void SendStatistic(string category, string action, int value = 0) =>
        StatisticController.SendActionsEvent(category, action, ReadyToUse() ? 1 : 0, Data.completedLevels, Model.CompletedLevelsToUse, value);

    /// <summary>Whether the level counts. Levels of events neither charge the ball nor use its charge.</summary>
    bool CheckLevelStatus() => !_levels.IsCustomLevel() || _levels.IsLevelCap();

    bool CheckConditions() => Model.IsActive && SystemController.User.MaxCompletedMatch3Level >= Model.LevelToStart
        && SystemController.ExpansionController.IsPackDownloaded(Model.ResourceGroup);

    void OnSceneShowing(Scene scene)
    {
        if (scene == Scene.Match3) Data.match3WasOpened |= CheckLevelStatus();
        else
        {
            CheckNeedToReset();
            Data.match3WasOpened = false;
        }
    }

    /// <summary>Called when a level was left without a win.</summary>
    void CheckNeedToReset()
    {
        if (!Data.match3WasOpened || !ReadyToUse()) return;
        SendStatistic("double_pinwheel", "lose");
        Data.completedLevels = 0;
        Data.readyToUseShown = false;
    }

    void OnLevelCompleted(int oldValue, int newValue)
    {
        if (!CheckLevelStatus()) return;
        Data.match3WasOpened = false;
        if (newValue <= oldValue || !Model.IsActive) return;
        if (Data.isStarted)
        {
            SendStatistic("double_pinwheel", "fill", 1);
            Charge(Data.completedLevels + newValue - oldValue);
        }
        TryBegin();
    }

    void Charge(int wins)
    {
        Data.completedLevels = Math.Clamp(wins, 0, Model.CompletedLevelsToUse);
        Data.canAdjustLevel |= !Data.readyToUseShown && ReadyToUse();
    }

    /// <summary>Presents the ball when it is unlocked, and whenever it is charged.</summary>
    void TryBegin()
    {
        if (!CheckConditions()) return;
        Data.isStarted = true;
        SystemController.ResourceManager.LoadGroup(Model.ResourceGroup, ResourceSource.MetaMechanic);
        if (!Data.mainWinShown) ActionSystemController.AddAction(Priority.MetaMechanicStartWindow, static _ =>
        {
            Data.mainWinShown = true;
            OpenPresenterWindow(Window.Empty);
        }, blockByLimit: false);
        else if (!Data.readyToUseShown && ReadyToUse()) ActionSystemController.AddAction(Priority.MetaMechanicStartWindowReadyToUse, static _ =>
        {
            Data.readyToUseShown = true;
            OpenPresenterWindow(Window.Empty);
        }, blockByLimit: false);
    }

    void CheatSetLevels(int wins)
    {
        TryBegin();
        Charge(wins);
        TryBegin();
    }
}
