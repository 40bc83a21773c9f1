using analytics;
using core;
using level.kinds;
using level.prelose;
using model.config;
using model.user;
using static match3.model.RuntimeModel;

namespace level.difficulty;

/// <summary>Makes levels harder when the player wins several in a row.</summary>
public sealed class GlobalRuntimeController : BaseController, ICanAdjustMatch3Difficult, IFollowWin, IDisposable
{
    const string SourceName = "GlobalRuntime";

    readonly PreloseController _prelose;
    readonly UserData _user = SystemController.User;

    public GlobalRuntimeController(PreloseController prelose)
    {
        _prelose = prelose;
        _prelose.OnQuitEvent += Lose;
        _user.gameData!.MaxCompletedMatch3LevelChanged += Win;
        SystemController.ViewManager.SceneShown += FollowScene;
    }

    static GlobalRuntimeModel Model => SystemModel.GlobalRuntimeModel;

    UserGlobalRuntimeData Data => _user.userGlobalRuntimeData;

    /// <summary>The stage of the winning streak: 0 changes nothing, 1 and 2 have their own difficulty.</summary>
    int Stage => Data.completedLevelsWithoutLoose >= Model.secondAdjustmentAfterCompletedLevels ? 2
        : Data.completedLevelsWithoutLoose >= Model.firstAdjustmentAfterCompletedLevels ? 1
        : 0;

    Adjustment CurrentAdjustment => Stage switch
    {
        2 => SystemModel.Match3Levels.GlobalRuntimeAdjustment_2,
        1 => SystemModel.Match3Levels.GlobalRuntimeAdjustment_1,
        _ => Adjustment.OFF,
    };

    /// <summary>Restores the series of wins from the previous run of the game.</summary>
    public void Init()
    {
        if (!Model.available) return;
        // A level that was still open when the game closed counts as lost, and a player who has begun all over again has no wins yet.
        if (Data.levelIsOpened || Data.completedLevelsWithoutLoose > 0 && _user.MaxCompletedMatch3Level < Model.availableAtLevel) DropProgress();
        Data.levelIsOpened = false;
        if (Stage > 0 && CheckCondition()) StatisticController.SendActionsEvent("global_runtime", "activate", Stage);
        StatisticController.SendActionsEvent("global_runtime", "init");
    }

    void IFollowWin.BeginCelebration() => Data.levelIsOpened = false;

    /// <summary>Sets the number of consecutive wins.</summary>
    public void SetCompletedLevels(int value)
    {
        var before = CurrentAdjustment;
        Data.completedLevelsWithoutLoose = value;
        if (Stage > 0 && CurrentAdjustment != before) StatisticController.SendActionsEvent("global_runtime", "activate", Stage);
    }

    public bool CanAdjust() => CheckCondition() && CurrentAdjustment != Adjustment.OFF;

    public string GetSourceName() => SourceName;

    public (Adjustment Adjustment, int Priority) GetAdjustmentAndPriority() => (CurrentAdjustment, Runtime.GetPriority(SourceName));

    public void Activated() => StatisticController.SendActionsEvent("global_runtime", "activated", (int)CurrentAdjustment);

    public void Dispose()
    {
        _prelose.OnQuitEvent -= Lose;
        _user.gameData!.MaxCompletedMatch3LevelChanged -= Win;
        SystemController.ViewManager.SceneShown -= FollowScene;
    }

    /// <summary>Whether the level counts for consecutive wins. Challenges do not.</summary>
    bool CheckCondition() => Model.available && !VersionUtility.IsMetaOffVersion()
        && _user.LevelData is null or { isBonus: false, tutorial: null }
        && _user.MaxCompletedMatch3Level >= Model.availableAtLevel
        && LevelKind.Current.HasHelp;

    void FollowScene(Scene scene)
    {
        if (CheckCondition()) Data.levelIsOpened = scene == Scene.Match3;
    }

    void Win(int before, int after)
    {
        if (!CheckCondition()) return;
        Data.levelIsOpened = false;
        SetCompletedLevels(Data.completedLevelsWithoutLoose + 1);
    }

    /// <summary>Resets the wins, even while lives are unlimited.</summary>
    void Lose()
    {
        if (CheckCondition() && LevelKind.Current.CostsLife) DropProgress();
    }

    void DropProgress()
    {
        Data.completedLevelsWithoutLoose = 0;
        StatisticController.SendActionsEvent("global_runtime", "lose");
    }
}
