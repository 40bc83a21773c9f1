/*
 * Presents the tower's top prizes and passes the player on to it. The window keeps no reference to
 * the event but looks it up at each use, so it can still be closed if the event goes away
 * meanwhile. PrepareLinks fills the prize row, MakeShowAnimation brings the elements in, and the
 * click handler ends the window.
 */
using core;
using engine.input;
using engine.scene;
using engine.tweens;
using engine.ui;
using model.config;
using rewards;
using views;

namespace events.skill;

/// <summary>Invites the player to the tower. Its elements slide in, and a tap anywhere opens the tower.</summary>
public sealed class SkillEventSplashScreenWindowController : BaseUIController, IPointerClick, ITutorialWindowTarget
{
    const float SideDistance = 1000, HintDistance = 70;

    [Bound] Node _reward, _tapToContinue, _vuz;

    /// <summary>The rewards at the top.</summary>
    [Bound] Node _prizes;
    [Bound] RewardItemPresenter _rewardPrefab;
    [Bound] CanvasGroup _chest, _titleText;
    [Bound] float _animTime = 0.6f;

    static SkillEventController? Tower => Features.Find<SkillEventController>();

    public void OnPointerClick(PointerEvent pointer)
    {
        // A tap while the window is locked or already hiding is dropped before it is reported, so
        // it can't count or open the tower again.
        if (LocalLock || HideInProcess) return;
        ReportAction("click");
        if (Tower == null) Close();
        else SystemController.ViewManager.Show(Window.SkillEventWindow, withHide: ThisWindow);
    }

    /// <summary>Returns the whole window for every name.</summary>
    public Node? GetTutorialElement(string elementName) => Node;

    protected override void PrepareLinks()
    {
        if (Tower is not { } tower) return;
        // Asks for the reward of the final level: with 10 levels that is index 9. A missing reward
        // counts as an empty list.
        foreach (var reward in tower.GetReward(tower.Proto.Levels.Count - 1)?.rewards ?? [])
            if (reward.IsView && reward.CanDisplay(SystemController)) _rewardPrefab.Clone(reward, _prizes);
    }

    protected override void ReportAction(string action) => Tower?.SendStatistic("skill_event_start_window", action);

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        var chest = _chest.Node;
        // The tweens all start at time 0 and end at the positions read here, so the elements must
        // already stand at their final places.
        sequence
            .Insert(
                0, _tapToContinue.TweenAnchoredY(_tapToContinue.AnchoredPosition.Y, _animTime).From(_tapToContinue.AnchoredPosition.Y - HintDistance).WithEase(
                    Ease.OutBack))
            .Insert(0, _reward.TweenAnchoredX(_reward.AnchoredPosition.X, _animTime).From(SideDistance).WithEase(Ease.OutBack))
            .Insert(0, _vuz.TweenAnchoredX(_vuz.AnchoredPosition.X, _animTime).From(-SideDistance).WithEase(Ease.OutBack))
            .Insert(0, chest.TweenAnchoredY(chest.AnchoredPosition.Y, _animTime).From(SideDistance).WithEase(Ease.OutBack))
            .Insert(0, _chest.TweenAlpha(1, _animTime).From(0))
            .Insert(0, _titleText.TweenAlpha(1, _animTime).From(0));
    }
}
