/*
 * Turns the state of one step's reward into a picture, a button and a checkmark, and handles taps
 * on them. Init binds the item to a step and may run again for another one; Refresh then derives
 * everything visible from the season's data, so nothing about collection is stored here. A tap
 * goes through the controller's Claim, and only its success leads to a new Refresh and, for
 * rewards not shown elsewhere, to the animation.
 */
using System.Numerics;
using core;
using engine;
using engine.draw;
using engine.scene;
using engine.tasks;
using engine.tweens;
using engine.ui.controls;
using model.config;
using model.content;
using rewards;
using sound;
using views;

namespace battlepass;

/// <summary>The free reward of a step. The player collects it here, with the button or by tapping the picture.</summary>
public class BattlePassItem : BaseViewCoreController
{
    const float PopTime = 0.3f;

    [Bound] Button _takeBtn, _rewardBubbleBtn;
    [Bound] Node _checkmarkImage, _bubbleTarget, _claimVfx;
    [Bound] Image _back, _rewardImage;
    [Bound] RewardItemPresenter _rewardItemPresenter;

    /// <summary>Lets the rewards rise when they are collected.</summary>
    [Bound] FastRewardsController _rewards;

    [Bound] Color _inactiveColor = Color.White;

    Action<BattlePassRewardBubbleParams> _setBubble = static _ => { };

    /// <summary>Whether there is a reward to collect.</summary>
    public bool IsTakeAvailable => _takeBtn.Node.ActiveSelf;

    public Button TakeButton => _takeBtn;

    protected static BattlePassController Pass => Features.Get<BattlePassController>();

    protected virtual BattlePassRewardBubbleType BubbleType => BattlePassRewardBubbleType.Down;
    /// <summary>
    /// Selects both the reward shown and the one claimed, so a subclass that changes it needs the
    /// matching NotReceivedSteps too.
    /// </summary>
    protected virtual bool IsPremium => false;
    protected virtual List<int> NotReceivedSteps => Pass.Data.notReceivedFreeSteps;

    protected int Index { get; private set; }
    protected BattlePassStepModel Step { get; private set; } = new();
    /// <summary>
    /// Includes the current step: with passedStep 3, indexes 0 to 3 are passed.
    /// </summary>
    protected bool IsPassed => Pass.Data.passedStep >= Index;

    RewardModel Reward => (IsPremium ? Step.RewardModelPremium : Step.RewardModelFree) ?? new RewardModel();

    public virtual void Init(int index, BattlePassStepModel step, Action<BattlePassRewardBubbleParams> setBubble)
    {
        (Index, Step, _setBubble) = (index, step, setBubble);
        // Several rewards are shown as one picture.
        string picture = IsPremium ? step.PremiumImage : step.FreeImage;
        _rewardImage.Node.ActiveSelf = picture != "";
        // With neither a picture nor rewards, both views stay hidden.
        _rewardItemPresenter.Node.ActiveSelf = picture == "" && Reward.rewards.Count > 0;
        if (picture != "") _rewardImage.Sprite = SystemController.ResourceManager.GetSpriteByName(picture, ResourceGroup.gui);
        else if (Reward.rewards is [var first, ..]) _rewardItemPresenter.Init(first);
        _takeBtn.Node.Scale = _rewardItemPresenter.Node.Scale = Vector2.One;
        Refresh();
    }

    /// <summary>Shows whether the reward is locked, ready or collected.</summary>
    public void Refresh()
    {
        // A passed step missing from the list counts as collected; CanHave keeps a reward that the
        // player cannot have from getting a checkmark.
        bool isTaken = IsPassed && !NotReceivedSteps.Contains(Index) && CanHave();
        _takeBtn.Node.ActiveSelf = IsAvailable();
        _checkmarkImage.ActiveSelf = isTaken;
        _checkmarkImage.Scale = Vector2.One;
        _back.Color = isTaken ? _inactiveColor : Color.White;
    }

    /// <summary>Animates the button of a step that has just been reached.</summary>
    public void AnimateClaimButtonAppear(Sequence sequence, float startDelay)
    {
        // Relies on an earlier Refresh, which decides whether the button is active.
        if (!IsTakeAvailable) return;
        sequence.Insert(startDelay, _takeBtn.Node.TweenScale(1, PopTime).From(Vector2.Zero).WithEase(Ease.OutBack));
        sequence.Insert(startDelay, _rewardItemPresenter.Node.PunchScale(new Vector2(0.2f), PopTime + 0.1f, vibrato: 2));
    }

    protected virtual bool CanHave() => true;

    /// <summary>
    /// The locked case comes first, because a step not yet reached is unavailable too and would
    /// otherwise read as claimed.
    /// </summary>
    protected virtual string GetBubbleLocalization() =>
        !IsPassed ? LocalizationManager.GetTranslation("bp_window_any_stage_purchased_locked")
        : !IsAvailable() ? LocalizationManager.GetTranslation("bp_window_reward_claimed")
        : "";

    protected virtual void OnRewardsTap()
    {
        // Several rewards open the bubble even when ready, so only the button collects them.
        if (IsAvailable() && Reward.rewards.Count == 1) OnTap();
        else _setBubble(new BattlePassRewardBubbleParams(BubbleType, Reward, _bubbleTarget, GetBubbleLocalization()));
    }

    protected override void OnCreate()
    {
        // Handlers read Index when tapped, so a later Init needs no new ones.
        _takeBtn.Clicked.Add(OnTap);
        _rewardBubbleBtn.Clicked.Add(OnRewardsTap);
    }

    bool IsAvailable() => IsPassed && CanHave() && NotReceivedSteps.Contains(Index);

    void OnTap()
    {
        if (!Pass.Claim(Index, IsPremium)) return;
        // Comes before Celebrate, whose tweens restart the colour and checkmark from their initial
        // values and end where Refresh put them.
        Refresh();
        if (!BattlePassController.IsShownElsewhere(Step, Reward)) Celebrate();
        BaseUIController.TriggerCustomEvent("cartPress");
    }

    void Celebrate()
    {
        SoundManager.Play(AudioClipType.gold);
        _rewards.Init(Reward, _rewardItemPresenter);
        _rewards.Rise().Forget();
        // Switching it off first restarts an effect that is still active from an earlier claim.
        _claimVfx.ActiveSelf = false;
        _claimVfx.ActiveSelf = true;
        // The checkmark finishes last, at 0.15 + 0.3 = 0.45 seconds.
        new Sequence().WithTarget(Node)
            .Insert(0, Node.TweenScale(0.92f, 0.1f))
            .Insert(0.1, Node.TweenScale(1, 0.25f).WithEase(Ease.OutBack))
            .Insert(0, _back.TweenColor(_inactiveColor, 0.3f).From(Color.White))
            .Insert(0.15, _checkmarkImage.TweenScale(1, PopTime).From(Vector2.Zero).WithEase(Ease.OutBack));
    }
}
