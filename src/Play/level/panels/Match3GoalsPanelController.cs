using System.Collections;
using System.Globalization;
using System.Numerics;
using engine.animation.elements;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using level.kinds;
using match3.model;
using match3.view.effects;
using model.config;
using sound;
using views;

namespace level.panels;

/// <summary>
/// Shows the remaining moves and the goals of the level. Collected pieces fly here. Moves count down one by one, and added moves are presented before
/// play continues.
/// </summary>
public sealed class Match3GoalsPanelController : BaseMatch3UIController, IGoalPresenters, ITutorialWindowTarget
{
    /// <summary>The number trembles when this many moves are left.</summary>
    const int LowMovesAmount = 5;

    const float CountInterval = 0.1f, ResizeTime = 0.3f;

    /// <summary>Seconds in which all saved moves are paid for, and seconds that each coin flies.</summary>
    const float PaymentTime = 1, CoinFlightTime = 0.4f;

    /// <summary>Largest number of coins that pay for saved moves, so that only a few fly at the same time.</summary>
    const int CoinsLimit = 10;

    [Bound] Match3GoalPresenter _goalPrefab;
    [Bound] Node _goalsPanel, _turnsPanel, _frame, _addMovesAnimation, _addMovesVfx;
    [Bound] Label _movesCounter, _levelCounter, _addMovesCounter;
    [Bound] ClipPlayer _lowMovesAnimation;
    [Bound] Image _savedMove;

    /// <summary>Height of the panel, by number of goals.</summary>
    [Bound] Dictionary<int, float> _panelSizes;

    readonly List<Match3GoalPresenter> _goalPresenters = [];
    LevelData? _levelData;
    Routine? _counting;
    int _shownMoves, _targetMoves;

    /// <summary>Replaces the goals by the coins of magic time.</summary>
    public void ChangeGoalToBonusOnMagicTimeStarted(GoalData coins)
    {
        foreach (var presenter in _goalPresenters) presenter.Node.ActiveSelf = false;
        AddGoal(coins);
        if (_panelSizes.TryGetValue(1, out float height)) _frame.TweenSize(_frame.Size with { Y = height }, ResizeTime);
        _levelData?.MovesCountChange -= CountTo;
    }

    /// <summary>Sends a coin from the number of moves to the coins.</summary>
    /// <param name="move">Index of the saved move.</param>
    /// <returns>Seconds until the coin has arrived.</returns>
    public float PayForMove(int move, int count)
    {
        float start = ResizeTime + move * Math.Min(CountInterval, PaymentTime / count);
        int coins = Math.Min(count, CoinsLimit);
        Run(Pay());
        return start + CoinFlightTime;

        IEnumerator Pay()
        {
            yield return new Pause(start);
            ShowMoves(count - move - 1);
            if (move > 0 && move * coins / count == (move - 1) * coins / count) yield break;
            SoundManager.Play(AudioClipType.CoinDestruction);
            var coin = _savedMove.Node.Clone(_savedMove.Node.Parent);
            coin.ActiveSelf = true;
            coin.TweenScale(1, CoinFlightTime / 3).From(Vector2.Zero).WithEase(Ease.OutBack);
            yield return coin.Follow(GetWay, CoinFlightTime, inWorld: true).WithEase(Ease.InQuad).Done;
            coin.Destroy();
        }
    }

    public Vector2? GetGoalPresenterCoords(GoalData.GOAL_TYPE goalType, uint color) =>
        _goalPresenters.Find(presenter => presenter.Node.ActiveSelf && presenter.Goal is { } goal && goal.type == goalType
            && (goalType != GoalData.GOAL_TYPE.COLOR || goal.color == color))?.Node.Position;

    /// <summary>Finds an element for a tutorial.</summary>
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
        if (_panelSizes.TryGetValue(level.goals.Count, out float height)) _frame.Size = _frame.Size with { Y = height };
        // The level of the day has no number, so its ribbon is hidden.
        _levelCounter.Node.Parent!.ActiveSelf = LevelKind.Current.HasNumber;
        _levelCounter.Text = LevelKind.Current.Title;
        LevelKind.Current.AddToGoals(_frame);
        level.LevelWin += EndWarning;
        ShowFirstMoves(level);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        _levelData?.MovesCountChange -= CountTo;
        _levelData?.LevelWin -= EndWarning;
    }

    /// <summary>Returns a curve to the right, so that the coins are visible next to the panel.</summary>
    TweenPath GetWay(Vector2 start)
    {
        var end = GetGoalPresenterCoords(GoalData.GOAL_TYPE.BONUS, 0) ?? start;
        var aside = new Vector2(start.Y - end.Y, 0);
        return TweenPath.Bezier(start, end, start + aside, end + aside);
    }

    void AddGoal(GoalData goal) => _goalPresenters.Add(_goalPrefab.Clone(goal, _goalsPanel, Match3GoalPresenter.Format.RemainingField));

    /// <summary>Presents moves that were added since the last panel, or in addition to those of the level.</summary>
    void ShowFirstMoves(LevelData level)
    {
        var user = SystemController.User;
        int planned = level.GetPlannedMoves(), added = level.MovesCount - level.ShownMovesCount;
        if (added > 0 && level.PurchasedMovesCount > 0) PresentAddedMoves(level.PurchasedMovesCount);
        else if (level.MovesCount > planned)
        {
            level.ShownMovesCount = planned;
            PresentAddedMoves(level.MovesCount - planned);
        }
        else if (added > 0 && level.MovesCount != planned) PresentAddedMoves(added);
        else if (user.restoredMovesCount > 0)
        {
            level.MovesCount += user.restoredMovesCount;
            level.ShownMovesCount = level.MovesCount;
            Field?.LogicController.SetMovesCount(level.MovesCount);
            PresentAddedMoves(user.restoredMovesCount);
            user.restoredMovesCount = 0;
        }
        else
        {
            ShowMoves(level.MovesCount);
            level.MovesCountChange += CountTo;
        }
    }

    void PresentAddedMoves(int added)
    {
        var level = _levelData!;
        _movesCounter.Text = level.ShownMovesCount.ToString(CultureInfo.InvariantCulture);
        _addMovesCounter.Text = string.Create(CultureInfo.InvariantCulture, $"+{added}");
        EndWarning();
        new Sequence().WithTarget(this)
            .InsertCall(0.3, () => _addMovesAnimation.ActiveSelf = true)
            .Insert(0.5, _addMovesCounter.TweenAlpha(1, 0.1f))
            .InsertCall(1.15, static () => SoundManager.Play(AudioClipType.TC))
            .InsertCall(1.2, () => _addMovesVfx.ActiveSelf = true)
            .Insert(1.2, _addMovesCounter.TweenAlpha(0, 0.1f))
            .Insert(1.2, _turnsPanel.TweenScale(1.3f, 0.1f).WithEase(Ease.InQuad))
            .InsertCall(1.27, () => _movesCounter.Text = level.MovesCount.ToString(CultureInfo.InvariantCulture))
            .InsertCall(1.3, () => _addMovesAnimation.ActiveSelf = false)
            .Insert(1.3, _turnsPanel.TweenScale(1, 0.1f).WithEase(Ease.OutBack))
            .Insert(1.31, _movesCounter.Node.TweenScale(1, 0.1f).From(new Vector2(1.15f)))
            .InsertCall(1.4, () =>
            {
                ShowMoves(level.MovesCount);
                level.MovesCountChange += CountTo;
            })
            .InsertCall(2.2, () => _addMovesVfx.ActiveSelf = false);
    }

    void CountTo(int moves)
    {
        _targetMoves = moves;
        if (_counting is null or { IsDone: true }) _counting = Run(CountDown());
    }

    IEnumerator CountDown()
    {
        while (_targetMoves != _shownMoves)
        {
            ShowMoves(_targetMoves > _shownMoves ? _targetMoves : _shownMoves - 1);
            yield return new Pause(CountInterval);
        }
    }

    void ShowMoves(int moves)
    {
        _movesCounter.Text = moves.ToString(CultureInfo.InvariantCulture);
        _levelData!.ShownMovesCount = _shownMoves = moves;
        if (moves is > 0 and <= LowMovesAmount && _levelData is { LevelCompleted: false, isBonus: false })
        {
            _lowMovesAnimation.Play();
            SoundManager.Play(AudioClipType.moves_low);
        }
        else EndWarning();
    }

    /// <summary>Lets the number finish its current tremble.</summary>
    void EndWarning()
    {
        if (_lowMovesAnimation.Current is { } warning) warning.Loops = false;
    }
}
