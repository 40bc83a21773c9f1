/*
 * Lays out the strip and animates the player's advance. CreateTrack makes one state per step in
 * _usedPresenters, which holds the positions, and starts CreateItems, which gives columns from
 * _pool to the states near the view. When that is done and there are new steps, ShowProgress moves
 * the divider, the strip and the new steps together. Scroll pairs states with columns again on
 * each update of that animation, so positions must be changed in the state, not just on the
 * column.
 */
using System.Collections;
using engine.scene;
using engine.tweens;
using model.config;
using sound;

namespace battlepass;

/// <summary>Creates the columns one by one, and shows how the player advances to new steps.</summary>
partial class BattlePassProgressWindowController
{
    const float ElementsAnimationDelayDelta = 0.05f, ClaimButtonsStartDelay = 0.2f, WindowShowDelay = 1.15f;
    /// <summary>
    /// The divider starts to fold 0.3 seconds before it moves.
    /// </summary>
    const float FoldAt = 0.6f, MoveAt = 0.9f, MoveTime = 1, ContainerScrollTime = 1.2f;

    [Bound] float _spacing = 16, _offsetLeft = 244;

    /// <summary>
    /// Kept in step order, which ScrollToClaim relies on to find the first and last reward.
    /// </summary>
    readonly List<BattlePassPresenterState> _usedPresenters = [];
    readonly List<BattlePassProgressStepController> _pool = [];
    /// <summary>
    /// Stays null unless ShowProgress has run, so its users must allow for an opening without an
    /// advance.
    /// </summary>
    Sequence? _moveAnim;

    /// <summary>The visible columns.</summary>
    protected IEnumerable<BattlePassProgressStepController> ShownSteps => _pool.Where(static column => column.IsShown);

    /// <summary>
    /// Distance from one step to the next, including the gap, not the width of a column alone.
    /// </summary>
    float StepWidth => _stepPrefab.Node.Size.X + _spacing;
    Node Divider => _dividerController.Node;
    float DividerWidth => Divider.Size.X + _spacing;
    Node Strip => _itemsContainer.Node;

    /// <param name="reached">Position on the strip up to which the player has advanced.</param>
    protected virtual void OnTrackCreated(float reached) { }

    /// <param name="moving">The animation of the player's advance.</param>
    /// <param name="way">The distance.</param>
    protected virtual void OnMovingOn(Sequence moving, float start, float duration, float way) { }

    /// <summary>
    /// Call it once per window, because a second call would append the same steps to
    /// _usedPresenters again.
    /// </summary>
    void CreateTrack()
    {
        // A saved step beyond the passed one is cut back to it, so the advance is never negative.
        int old = Math.Min(Data.oldStepAnimation, Data.passedStep), last = Model.steps.Count - 1;
        // Steps after the old one leave room for the divider. With an offset of 244, a spacing of
        // 16 and columns 200 wide, old = 2 puts step 2 at 676, the divider at 892, and step 3 at
        // 892 + DividerWidth.
        for (int i = 0; i <= last; i++) _usedPresenters.Add(new BattlePassPresenterState(i, _offsetLeft + i * StepWidth + (i > old ? DividerWidth : 0)));
        Place(Divider, _offsetLeft + (old + 1) * StepWidth);
        Divider.ActiveSelf = old < last;
        OnTrackCreated(Divider.AnchoredPosition.X);
        float end = _offsetLeft + (last + 1) * StepWidth + DividerWidth;
        Place(_moneyBox.Node, end);
        _moneyBox.Init(Pass, () => ShowOffer("buy_safe"));
        Strip.SizeDelta = Strip.SizeDelta with { X = end + _moneyBox.Node.Size.X + _spacing };
        // Needs the divider's place and the strip's width from above, and must precede
        // CreateItems, which tests visibility against the strip's position.
        Place(Strip, GetCurrentScrollPosition());
        Run(CreateItems(old));
    }

    /// <summary>Creates one column per frame, so that the window opens smoothly.</summary>
    IEnumerator CreateItems(int old)
    {
        // Blocks Scroll, which could otherwise give a column to a state before this loop reaches
        // it and gives it a second one.
        _isCreating = true;
        float delay = ClaimButtonsStartDelay;
        foreach (var state in _usedPresenters)
        {
            // Set before the visibility test, so that a new step outside the view keeps its delay
            // until ShowStep uses it. The first new step gets 0.25 seconds, the second 0.3.
            if (state.Index > old && state.Index <= Data.passedStep) state.ButtonAppearDelay = delay += ElementsAnimationDelayDelta;
            if (!IsStepVisible(state.XPos)) continue;
            ShowStep(state, instantly: false);
            yield return null;
        }
        _isCreating = false;
        PositionClaimTooltips();
        if (old != Data.passedStep) ShowProgress(old);
        Data.oldStepAnimation = Data.passedStep;
        // Waits for the advance if there is one: its scroll alone ends at 0.9 + 1.2 = 2.1 seconds,
        // later than the minimum of 1.15.
        if (Pass.NeedAnimatePremiumUnlock) To.Call((float)Math.Max(WindowShowDelay, _moveAnim?.Duration ?? 0), UnlockPremium).WithTarget(this);
    }

    /// <summary>Closes the gaps between the reached steps, moves the mark behind them, and scrolls the strip.</summary>
    void ShowProgress(int old)
    {
        bool isEnd = Data.passedStep == Model.steps.Count - 1;
        float way = StepWidth * (Data.passedStep - old);
        _moveAnim = new Sequence().WithTarget(this).OnUpdate(Scroll)
            .InsertCall(FoldAt, _dividerController.PlayMinimize)
            .Insert(MoveAt, Divider.TweenAnchoredX(Divider.AnchoredPosition.X + way, MoveTime).WithEase(Ease.InOutQuad))
            .Insert(MoveAt, Strip.TweenAnchoredX(_isPreset ? Strip.AnchoredPosition.X : GetCurrentScrollPosition(way), ContainerScrollTime).WithEase(Ease.InOutQuad))
            .InsertCall(MoveAt, static () => SoundManager.Play(AudioClipType.reward_fly))
            .InsertCall(MoveAt + MoveTime, () =>
            {
                // After the last step there is nothing left to divide.
                if (isEnd) Divider.ActiveSelf = false;
                else _dividerController.PlayMaximize();
            });
        OnMovingOn(_moveAnim, MoveAt, MoveTime, way);
        foreach (var state in _usedPresenters.FindAll(state => state.Index > old && state.Index <= Data.passedStep))
        {
            // Dropping the divider's width puts the step where CreateTrack would place it if it
            // had been reached before.
            float start = state.XPos, end = start - DividerWidth;
            _moveAnim.Insert(MoveAt, To.Value(() => start, x => Move(state, x), end, MoveTime, this).WithEase(Ease.InOutQuad));
        }
    }

    static void Move(BattlePassPresenterState state, float x)
    {
        // Updated even without a column, since visibility and the place of a later column come
        // from it.
        state.XPos = x;
        if (state.Presenter != null) Place(state.Presenter.Node, x);
    }

    static void Place(Node node, float x) => node.AnchoredPosition = node.AnchoredPosition with { X = x };

    /// <summary>Opens the locks of visible steps one by one, and removes all others.</summary>
    void UnlockPremium()
    {
        Pass.MarkPremiumUnlockAnimated();
        float delay = 0;
        var unlocking = new Sequence().WithTarget(this);
        // Columns are reused in any order, so the pool must be sorted by step for the locks to
        // open from left to right.
        foreach (var column in _pool.FindAll(static column => column.IsShown).OrderBy(static column => column.Index))
            unlocking.Insert(delay += ElementsAnimationDelayDelta, column.PremiumItem.Unlock());
    }

    /// <summary>Called when the player skips the animation.</summary>
    void SkipAnimation()
    {
        // OnUpdate calls this only while the animation is active, so it is not null here.
        _moveAnim!.Kill(complete: true);
        foreach (var column in _pool) column.SkipButtonSequence();
    }
}
