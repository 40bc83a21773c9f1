using analytics;
using core;
using match3.model;
using match3.rules.board;
using model.user;
using tutorial;
using BoosterType = model.content.boosters.TYPE;

namespace match3.control;

/// <summary>
/// Guides the player through the scripted tutorial of a level. After every step, the board ignores input until everything has stopped moving.
/// </summary>
public sealed class GameFieldTutorialController(GameFieldComponentController screen) : BaseController
{
    const string IdPrefix = "level_tutor_";

    readonly List<GameFieldUserBoosterData> _watchedBoosters = [];
    LevelData? _levelData;

    /// <summary>The steps for this player, chosen before the first one, because the steps themselves have the player make specials.</summary>
    List<GameFieldTutorialStepData> _steps = [];

    BoosterType _tutorialBoosterType;
    int _stepIndex;

    /// <summary>Raised after the last step.</summary>
    public event Action? TutorialComplete;

    static string Id => $"{IdPrefix}{SystemController.User.MaxCompletedMatch3Level + 1}";

    /// <summary>Whether the player has completed this tutorial before losing the level.</summary>
    static bool IsKnown => SystemController.User.gameData!.LevelAttempts > 1 && TutorialController.IsKnown(Id);

    /// <summary>Null outside a tutorial.</summary>
    public GameFieldTutorialStepData? CurrentStep => _levelData == null ? null : _steps.ElementAtOrDefault(_stepIndex);

    /// <summary>Whether the level teaches this booster, which is free there.</summary>
    public bool HasTutorialForBooster(BoosterType booster) => booster != BoosterType.NONE && _tutorialBoosterType == booster;

    /// <summary>Prepares the tutorial. Its first step is shown when the game begins.</summary>
    public void Init(LevelData level)
    {
        Dispose();
        _tutorialBoosterType = level.tutorial?.GetBoosterTutorial() ?? BoosterType.NONE;
        if (level.tutorial is not { steps.Count: > 0 }) return;
        (_levelData, _stepIndex) = (level, 0);
        // Each authored step is followed by one of the game's own.
        _steps = [.. level.tutorial.steps.Chunk(2).Where(static pair => pair[0].IsFor(SystemController.User.madeSpecials)).SelectMany(static pair => pair)];
        screen.CheckTutorialNextStep += ShowFirst;
    }

    public void Dispose()
    {
        if (_levelData == null) return;
        HideStep();
        Features.Get<TutorialController>().SetInputActive(true);
        _levelData = null;
    }

    void ShowFirst()
    {
        screen.CheckTutorialNextStep -= ShowFirst;
        if (IsKnown || _steps.Count == 0) End();
        else Show();
    }

    void Show()
    {
        Report("show");
        var tutorial = Features.Get<TutorialController>();
        var step = CurrentStep!;
        if (step.tutorialMechanic != LevelData.Mechanics.COLOR)
            tutorial.ShowGamefieldMechanicTutorial(step.tutorialMechanic, screen.LogicController.LogicCore.FindMechanic(step.tutorialMechanic), Skip);
        else if (step.helper || step.soft) tutorial.ShowGamefieldStep(step, Skip);
        else
        {
            if (step.boosterId != BoosterType.NONE) screen.ActivateGameFieldBooster += EndWithBoosterChoice;
            else if (step.boosterIndexes != null) WatchBoosters();
            else _levelData!.MovesCountChange += EndWithMove;
            tutorial.ShowGamefieldStep(step, null);
        }
    }

    /// <summary>Called when the player has read the step.</summary>
    void Skip()
    {
        if (_levelData != null) GoTo(_stepIndex + 2);
    }

    /// <summary>Shows at once where to use the booster.</summary>
    void EndWithBoosterChoice(BoosterType booster)
    {
        if (booster == CurrentStep!.boosterId) GoTo(_stepIndex + 2);
    }

    void EndWithMove(int moves) => WaitForBoard();

    void EndWithBooster(BoosterType booster, int oldValue, int newValue)
    {
        // An increase is a purchase, not a use. The booster being taught is free.
        if (newValue <= oldValue) WaitForBoard();
    }

    void WaitForBoard()
    {
        HideStep();
        _stepIndex++;
        screen.CheckTutorialNextStep += ShowNext;
    }

    void ShowNext()
    {
        screen.CheckTutorialNextStep -= ShowNext;
        GoTo(_stepIndex + 1);
    }

    void GoTo(int step)
    {
        HideStep();
        if (step < _steps.Count)
        {
            _stepIndex = step;
            Show();
            return;
        }
        TutorialController.MarkLevelKnown(Id, IdPrefix);
        Report("hide");
        End();
    }

    void End()
    {
        Dispose();
        TutorialComplete?.Invoke();
    }

    static void Report(string action)
    {
        StatisticController.SendActionsEvent("tutorial", action, Id);
        SystemController.ExternalController.Report(static follower => follower.OnLevelTutorial());
    }

    void HideStep()
    {
        Features.Get<TutorialController>().HideGamefieldStep();
        screen.CheckTutorialNextStep -= ShowFirst;
        screen.CheckTutorialNextStep -= ShowNext;
        screen.ActivateGameFieldBooster -= EndWithBoosterChoice;
        _levelData!.MovesCountChange -= EndWithMove;
        foreach (var booster in _watchedBoosters) booster.ValueChanged -= EndWithBooster;
        _watchedBoosters.Clear();
    }

    void WatchBoosters()
    {
        _watchedBoosters.AddRange(SystemController.User.boosters);
        foreach (var booster in _watchedBoosters) booster.ValueChanged += EndWithBooster;
    }
}
