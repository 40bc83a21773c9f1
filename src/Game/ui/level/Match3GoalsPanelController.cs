/*
 * Shows the goals of a level and the moves that are left. OnFirstFrame makes a presenter for each
 * goal and calls ShowFirstMoves, which subscribes CountTo to the level at once or, when moves were
 * added, after presenting them. From then on CountTo sets a target and the CountDown routine
 * brings the number to it. ShowMoves alone writes the number; it also keeps it in a static field
 * for the next panel and switches the warning.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using core;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using game.tutorial;
using match3.model;
using match3.view.effects;
using model.config;
using sound;
using ui.hud;
using views;

namespace ui.level;

/// <summary>
/// The moves that are left and the goals of the level. Collected pieces fly here. The moves count down one by one, and moves that
/// were added are presented before play goes on.
/// </summary>
public sealed class Match3GoalsPanelController : BaseMatch3UIController, IGoalPresenters, ITutorialWindowTarget
{
    /// <summary>From here on the number trembles.</summary>
    const int LowMovesAmount = 5;

    /// <summary>
    /// Seconds for each step: a drop from 12 to 9 shows 11, 10 and 9 at 0, 0.1 and 0.2 s.
    /// </summary>
    const float CountInterval = 0.1f;

    /// <summary>What the last panel showed: the next one may have to tell of what was added since.</summary>
    static int _previousMovesCount;

    [Bound] Match3GoalPresenter _goalPrefab;
    [Bound] Node _goalsPanel, _turnsPanel, _frame;
    [Bound] Label _movesCounter, _levelCounter, _addMovesCounter;

    /// <summary>Height of the panel by number of goals.</summary>
    [Bound] Dictionary<int, float> _panelSizes;

    readonly List<Match3GoalPresenter> _goalPresenters = [];
    LevelData? _levelData;
    Routine? _counting;
    Tween? _warning;
    /// <summary>
    /// The number on the label and the one last reported by the level. CountDown runs until they
    /// are equal.
    /// </summary>
    int _shownMoves, _targetMoves;

    /// <summary>Coins are what counts now.</summary>
    public void ChangeGoalToBonusOnMagicTimeStarted(GoalData coins)
    {
        // The old presenters are hidden and stay in the list, which is why GetGoalPresenterCoords
        // checks that a presenter is active.
        foreach (var presenter in _goalPresenters) presenter.Node.ActiveSelf = false;
        AddGoal(coins);
        // Later changes no longer reach the label, though a countdown that is running still goes
        // on to its last target.
        _levelData?.MovesCountChange -= CountTo;
    }

    /// <summary>
    /// Colour matters only for goals of type COLOR. When nothing matches, the result is
    /// Vector2.Zero, which a caller can't tell from a real position.
    /// </summary>
    public Vector2 GetGoalPresenterCoords(GoalData.GOAL_TYPE goalType, uint color) =>
        _goalPresenters.Find(presenter => presenter.Node.ActiveSelf && presenter.Goal is { } goal && goal.type == goalType
            && (goalType != GoalData.GOAL_TYPE.COLOR || goal.color == color))?.Node.Position ?? Vector2.Zero;

    /// <summary>What a tutorial points at.</summary>
    public Node? GetTutorialElement(string target) => target switch
    {
        "movesCounter" => _turnsPanel,
        "goalsPanel" => _goalsPanel,
        _ => _frame,
    };

    protected override void PrepareLinks() => _addMovesCounter.Alpha = 0;

    protected override void OnFirstFrame()
    {
        if (SystemController.User.LevelData is not { } level) return;
        _levelData = level;
        foreach (var goal in level.goals) AddGoal(goal);
        // A number of goals without an entry keeps the height that the frame has.
        if (_panelSizes.TryGetValue(level.goals.Count, out float height)) _frame.Size = _frame.Size with { Y = height };
        _levelCounter.Node.ActiveSelf = !level.isDaily;
        _levelCounter.Text = string.Format(CultureInfo.InvariantCulture, ScriptLocalization.Match3GoalsPanel_CurrentLevel, SystemController.User.gameData!.MaxCompletedMatch3Level + 1);
        level.LevelWin += StopWarning;
        ShowFirstMoves(level);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The handler may not be subscribed, as before the added moves are presented or after the
        // change to coins; removing it then does nothing.
        _levelData?.MovesCountChange -= CountTo;
        _levelData?.LevelWin -= StopWarning;
    }

    void AddGoal(GoalData goal) => _goalPresenters.Add(_goalPrefab.Clone(goal, _goalsPanel, Match3GoalPresenter.Format.RemainingField));

    void ShowFirstMoves(LevelData level)
    {
        int added = SystemController.User.restoredMovesCount;
        if (added > 0)
        {
            // Restored moves are not yet in the level's count. They are cleared here so that the
            // next panel does not add them again, then go to the level and the field: 20 and 5
            // restored make 25, and the label starts from 20. Purchased moves are already counted,
            // so for them the difference to the last shown number is taken.
            SystemController.User.restoredMovesCount = 0;
            level.MovesCount += added;
            Field?.LogicController.SetMovesCount(level.MovesCount);
        }
        else if (level.PurchasedMovesCount > 0) added = level.MovesCount - _previousMovesCount;
        if (added > 0)
        {
            ShowMoves(level.MovesCount - added);
            PresentAddedMoves(added);
            return;
        }
        ShowMoves(level.MovesCount);
        level.MovesCountChange += CountTo;
    }

    void PresentAddedMoves(int added)
    {
        _addMovesCounter.Text = string.Create(CultureInfo.InvariantCulture, $"+{added}");
        new Sequence().WithTarget(this)
            .Insert(0.5, _addMovesCounter.TweenAlpha(1, 0.1f))
            .Insert(0.5, _addMovesCounter.Node.TweenScale(1, 0.3f).From(Vector2.Zero).WithEase(Ease.OutBack))
            .InsertCall(1.15, static () => SoundManager.Play(AudioClipType.TC))
            .Insert(1.2, _addMovesCounter.TweenAlpha(0, 0.1f))
            .Insert(1.2, _turnsPanel.TweenScale(1.3f, 0.1f).WithEase(Ease.InQuad))
            .InsertCall(1.27, () => ShowMoves(_levelData!.MovesCount))
            .Insert(1.3, _turnsPanel.TweenScale(1, 0.1f).WithEase(Ease.OutBack))
            .InsertCall(1.4, () =>
            {
                // Changes since the call at 1.27 s reached no handler, so the number is brought up
                // to date once more before CountTo takes over.
                ShowMoves(_levelData!.MovesCount);
                _levelData.MovesCountChange += CountTo;
            });
    }

    void CountTo(int moves)
    {
        _targetMoves = moves;
        // A running countdown reads the new target by itself; a second one beside it would step
        // twice as fast.
        if (_counting is null or { IsDone: true }) _counting = Run(CountDown());
    }

    IEnumerator CountDown()
    {
        while (_targetMoves != _shownMoves)
        {
            // A rise is shown in one leap, a fall one move at a time.
            ShowMoves(_targetMoves > _shownMoves ? _targetMoves : _shownMoves - 1);
            yield return new Pause(CountInterval);
        }
    }

    void ShowMoves(int moves)
    {
        _movesCounter.Text = moves.ToString(CultureInfo.InvariantCulture);
        _previousMovesCount = _shownMoves = moves;
        // The tween is kept while the number stays low, so the trembling does not start afresh at
        // each step. Zero, more than five, a bonus level or a completed one ends it.
        if (moves is > 0 and <= LowMovesAmount && _levelData is { LevelCompleted: false, isBonus: false }) _warning ??= _movesCounter.Node.TweenScale(1.25f, 0.3f).Looped(yoYo: true);
        else StopWarning();
    }

    void StopWarning()
    {
        _warning?.Kill();
        _warning = null;
        // Killing the tween can leave the number at any size between 1 and 1.25, so it is led back
        // to 1.
        _movesCounter.Node.TweenScale(1, 0.1f);
    }
}
