using analytics;
using core;
using match3.model;
using match3.rules.board;
using model.user;
using tutorial;
using BoosterType = model.content.boosters.TYPE;

namespace match3.control;

/// <summary>
/// Leads the player through the scripted tutorial of a level. After every authored step comes one of the system's own, during
/// which the board takes no input: it lasts as long as what the player did still moves.
/// </summary>
public sealed class GameFieldTutorialController(GameFieldComponentController screen) : BaseController
{
    readonly List<GameFieldUserBoosterData> _watchedBoosters = [];
    LevelData? _levelData;
    BoosterType _tutorialBoosterType;
    int _stepIndex;

    /// <summary>Every step has been done.</summary>
    public event Action? TutorialComplete;

    /// <summary>Null when nothing is being taught.</summary>
    public GameFieldTutorialStepData? CurrentStep => _levelData?.tutorial!.steps[_stepIndex];

    /// <summary>The level teaches this booster, which costs nothing there.</summary>
    public bool HasTutorialForBooster(BoosterType booster) => booster != BoosterType.NONE && _tutorialBoosterType == booster;

    /// <summary>The first step is shown when play begins.</summary>
    public void Init(LevelData level)
    {
        Dispose();
        _tutorialBoosterType = level.tutorial?.GetBoosterTutorial() ?? BoosterType.NONE;
        if (level.tutorial is not { steps.Count: > 0 }) return;
        (_levelData, _stepIndex) = (level, 0);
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
        Show();
    }

    void Show()
    {
        // What is new is presented at the first try; who plays the level again knows it.
        if (CurrentStep!.tutorialMechanic != LevelData.Mechanics.COLOR && SystemController.User.gameData!.LevelAttempts > 1)
        {
            Skip();
            return;
        }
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

    /// <summary>The player has read it.</summary>
    void Skip()
    {
        if (_levelData != null) GoTo(_stepIndex + 2);
    }

    /// <summary>Where to use the booster is shown at once.</summary>
    void EndWithBoosterChoice(BoosterType booster)
    {
        if (booster == CurrentStep!.boosterId) GoTo(_stepIndex + 2);
    }

    void EndWithMove(int moves) => WaitForBoard();

    void EndWithBooster(BoosterType booster, int oldValue, int newValue)
    {
        // One that was bought meanwhile was not used, and the one that is being taught costs nothing.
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
        if (step < _levelData!.tutorial!.steps.Count)
        {
            _stepIndex = step;
            Show();
            return;
        }
        Dispose();
        Report("hide");
        TutorialComplete?.Invoke();
    }

    static void Report(string action)
    {
        StatisticController.SendActionsEvent("tutorial", action, $"level_tutor_{SystemController.User.MaxCompletedMatch3Level + 1}");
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
