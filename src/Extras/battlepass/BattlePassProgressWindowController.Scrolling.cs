using engine.scene;
using engine.tasks;
using engine.tweens;

namespace battlepass;

/// <summary>Creates columns for the visible steps only. Arrows at the edges point to rewards outside the view.</summary>
partial class BattlePassProgressWindowController
{
    const float TooltipScrollTime = 0.5f, TutorialScrollTime = 2, NamesWidth = 226;

    bool _isCreating, _isClaimTooltipTweening;

    /// <summary>Whether a lesson has chosen the position, which the player's advance then leaves as it is.</summary>
    bool _isPreset;

    float ViewWidth => _progressPanel.Node.Size.X;

    public Node? GetTutorialElement(string elementName)
    {
        var first = _usedPresenters.FirstOrDefault()?.Presenter;
        return elementName switch
        {
            "win" => Node,
            "progress" => _progressBar.Node,
            "activateButton" or "activateButtonRect" => _activateButton.Node,
            "premiumCarts" => first?.PremiumItem.Node,
            "currentCart" => first?.Node,
            "currentCart_free_button" => first?.FreeItem.TakeButton.Node,
            "currentCart_premium_button" or "currentCart_premium" => first?.PremiumItem.Node,
            "currentCart_free" => first?.FreeItem.Node,
            "currentCart_center" => first?.Star.Node,
            _ => null,
        };
    }

    /// <param name="parameter">Scrolls to the start or to the next reward, or makes the track open at its start or end.</param>
    public async Task CustomTutorialAction(string parameter)
    {
        if (parameter is "presetToStart" or "presetToEnd")
        {
            _isPreset = true;
            Place(Strip, parameter == "presetToStart" ? 0 : -Math.Max(Strip.Size.X - ViewWidth, 0));
            await Wait.While(() => Exists && _isCreating);
            if (Exists) Scroll();
        }
        if (parameter is not ("scrollToStart" or "scrollToActiveItems")) return;
        await ScrollTo(parameter == "scrollToStart" ? 0 : GetCurrentScrollPosition(), TutorialScrollTime).Done;
        TriggerCustomEvent("battlePassScrollComplete");
    }

    void Scroll()
    {
        if (_isCreating) return;
        foreach (var state in _usedPresenters)
        {
            bool isVisible = IsStepVisible(state.XPos);
            if (!isVisible && state.Presenter is { } column)
            {
                column.HideInstantly();
                state.Presenter = null;
            }
            else if (isVisible && state.Presenter == null) ShowStep(state, instantly: true);
        }
        if (!_isClaimTooltipTweening) PositionClaimTooltips();
    }

    void ShowStep(BattlePassPresenterState state, bool instantly)
    {
        var column = _pool.Find(static column => !column.IsShown);
        if (column == null) _pool.Add(column = _stepPrefab.Node.Clone(Strip).Require<BattlePassProgressStepController>());
        state.Presenter = column;
        Place(column.Node, state.XPos);
        if (instantly) column.ShowInstantly();
        else column.ShowAnimated();
        column.Init(state.Index, Model.steps[state.Index], Data.passedStep >= state.Index, SetBubble);
        if (state.ButtonAppearDelay is not { } delay) return;
        column.ShowNewButtons(delay);
        state.ButtonAppearDelay = null;
    }

    void SetBubble(BattlePassRewardBubbleParams bubbleParams)
    {
        var bubble = bubbleParams.Type == BattlePassRewardBubbleType.Top ? _topBubble : _downBubble;
        bubble.BattlePassInit(bubbleParams);
        bubble.ShowAt(bubbleParams.Target);
    }

    /// <summary>Whether the step needs a column. Includes one beyond each edge, ready for scrolling.</summary>
    bool IsStepVisible(float x) => IsInView(x, margin: StepWidth);

    bool IsInView(float x, float margin = 0) =>
        x + Strip.AnchoredPosition.X is var left && left + _stepPrefab.Node.Size.X > -margin && left < ViewWidth + margin;

    /// <summary>Returns the position that centres the mark between reached steps and the others.</summary>
    /// <param name="way">Distance by which the mark will have moved.</param>
    float GetCurrentScrollPosition(float way = 0)
    {
        float left = Math.Clamp(Divider.AnchoredPosition.X + way + StepWidth / 2 - ViewWidth / 2, 0, Math.Max(Strip.Size.X - ViewWidth, 0));
        // Show the names of the two rows, at the start of the track, completely or not at all.
        return left < NamesWidth ? 0 : -left;
    }

    Sequence ScrollTo(float x, float duration) => new Sequence().WithTarget(this).Append(Strip.TweenAnchoredX(x, duration).WithEase(Ease.InOutQuad));

    static bool CanClaimAnyStepReward(BattlePassPresenterState state) =>
        Data.notReceivedFreeSteps.Contains(state.Index) || Pass.HasBoughtPass() && Data.notReceivedPremiumSteps.Contains(state.Index);

    /// <summary>Points to the side with more rewards to collect.</summary>
    void PositionClaimTooltips()
    {
        var beyond = _usedPresenters.Where(state => CanClaimAnyStepReward(state) && !IsInView(state.XPos))
            .ToLookup(state => state.XPos + Strip.AnchoredPosition.X < 0);
        int left = beyond[true].Count(), right = beyond[false].Count();
        _claimTooltipLeft.Node.ActiveSelf = left > right;
        _claimTooltipRight.Node.ActiveSelf = right > 0 && right >= left;
    }

    /// <param name="toFirst">Whether to scroll to the first reward that can be collected, instead of the last one.</param>
    void ScrollToClaim(bool toFirst)
    {
        if ((toFirst ? _usedPresenters.Find(CanClaimAnyStepReward) : _usedPresenters.FindLast(CanClaimAnyStepReward)) is not { } state) return;
        _isClaimTooltipTweening = true;
        _claimTooltipLeft.Node.ActiveSelf = _claimTooltipRight.Node.ActiveSelf = false;
        float place = -Math.Clamp(state.XPos - ViewWidth / 2 + StepWidth / 2, 0, Math.Max(Strip.Size.X - ViewWidth, 0));
        ScrollTo(place, TooltipScrollTime).OnComplete(() =>
        {
            _isClaimTooltipTweening = false;
            PositionClaimTooltips();
        });
    }
}
