using System.Numerics;
using core;
using engine.draw;
using engine.scene;
using engine.tweens;
using engine.ui;
using model.content;
using views.texts;

namespace battlepass;

/// <summary>The premium reward of a step. Locked for players without the premium track.</summary>
public sealed class PremiumBattlePassItem : BattlePassItem
{
    const float ShakeTime = 0.4f, FallTime = 0.45f;

    [Bound] Image _back;
    [Bound] CanvasGroup _lock;
    [Bound] Node _lockParticles;
    Vector2 _lockPlace;

    protected override BattlePassRewardBubbleType BubbleType => BattlePassRewardBubbleType.Top;
    protected override bool IsPremium => true;
    protected override List<int> NotReceivedSteps => Pass.Data.notReceivedPremiumSteps;

    public override void Init(int index, BattlePassStepModel step, Action<BattlePassRewardBubbleParams> setBubble)
    {
        base.Init(index, step, setBubble);
        // The first reward comes with the pass itself, not with a step.
        _back.Enabled = index > 0;
        (_lock.Alpha, _lock.Node.Angle, _lock.Node.AnchoredPosition) = (1, 0, _lockPlace);
        _lock.Node.ActiveSelf = !CanHave();
        _lockParticles.ActiveSelf = false;
    }

    /// <summary>Shakes the lock, opens it and lets it fall.</summary>
    public Sequence Unlock()
    {
        Refresh();
        _lock.Node.ActiveSelf = true;
        var unlocking = new Sequence().WithTarget(Node)
            .Insert(0, _lock.Node.PunchScale(new Vector2(0.25f), ShakeTime, vibrato: 6))
            .InsertCall(ShakeTime, () => _lockParticles.ActiveSelf = true)
            .Insert(ShakeTime, _lock.Node.TweenAnchoredY(-150, FallTime).WithEase(Ease.InBack))
            .Insert(ShakeTime, _lock.Node.TweenAngle(50, FallTime).WithEase(Ease.InQuad))
            .Insert(ShakeTime + FallTime / 2, _lock.TweenAlpha(0, FallTime / 2));
        AnimateClaimButtonAppear(unlocking, ShakeTime);
        return unlocking;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _lockPlace = _lock.Node.AnchoredPosition;
    }

    /// <summary>Whether the reward is available. After the purchase it stays locked until the player has seen the locks open.</summary>
    protected override bool CanHave() => Pass.HasBoughtPass() && !Pass.NeedAnimatePremiumUnlock;

    protected override string GetBubbleLocalization() => Pass.HasBoughtPass() ? base.GetBubbleLocalization() : TextTagsSetter.GetFormattedMaterialText(
        LocalizationManager.GetTranslation(IsPassed ? "bp_window_premium_stage_unpurchased_unlocked" : "bp_window_premium_stage_unpurchased_locked"),
        MaterialNames.MaterialDarkGreen);

    /// <summary>Opens the offer if the reward is locked. The first step represents the whole track.</summary>
    protected override void OnRewardsTap()
    {
        if (Index > 0 || !Pass.IsOnSale())
        {
            base.OnRewardsTap();
            return;
        }
        Pass.SendStatistic("battle_pass_main", "premium_tap");
        Pass.ShowBuyWindow();
    }
}
