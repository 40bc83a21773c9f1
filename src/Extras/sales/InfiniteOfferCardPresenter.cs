using System.Numerics;
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using model.content;
using model.events.local;
using rewards;
using shop;
using sound;
using views;

namespace sales;

/// <summary>A parcel of the endless offer: a gift, or a pack with its price. All but the first are locked.</summary>
public class InfiniteOfferCardPresenter : BaseViewCoreController
{
    const float FadeTime = 0.4f, UnlockTime = 0.5f, MoveTime = 0.3f;

    [Bound] CanvasGroup _rewardsContainer;
    [Bound] Button _buyButton;

    /// <summary>Covers a locked parcel.</summary>
    [Bound] Button _cardButton;

    [Bound] Label _priceText;

    /// <summary>The styles of a gift and of a pack, the string around a locked parcel, and the effect behind an unlocked one.</summary>
    [Bound] Node _freeCardVisual, _premiumCardVisual, _lock, _activeCardParticle;

    [Bound] Node _checkIcon;
    [Bound] RewardItemPresenter _rewardItemPrefab;
    [Bound] FastRewardsController _fastRewardsController;
    RewardModel _rewards = new();

    /// <param name="explain">Explains why a locked parcel cannot be taken.</param>
    public void Init(EndlessSaleStepModel step, Action buy, Action explain)
    {
        _rewards = (step.IsFree() ? step.RewardModel : step.BankGood?.RewardModel) ?? new RewardModel();
        _priceText.Text = step.IsFree() ? ScriptLocalization.StartMatch3LevelWindow_Button_Free
            : step.BankGood != null ? BankItemPresenter.GetPriceText(step.BankGood)
            : ScriptLocalization.Moneybox_window_button_unavailable;
        _freeCardVisual.ActiveSelf = step.IsFree();
        _premiumCardVisual.ActiveSelf = !step.IsFree();
        _rewardsContainer.Node.DestroyChildren();
        ShowRewards(_rewards, step.IsFree());
        _rewardsContainer.Alpha = 1;
        _buyButton.Node.Scale = Vector2.One;
        _buyButton.Clicked.Set(buy);
        _cardButton.Clicked.Set(explain);
        _checkIcon.ActiveSelf = false;
        SetBuyable(false);
    }

    /// <summary>Lists the rewards that do not fit on the card; null if all do.</summary>
    public virtual RewardBubblePresenter? Bubble => null;

    /// <summary>Sets whether it can be taken now.</summary>
    public void SetBuyable(bool isBuyable)
    {
        _buyButton.Interactable = _activeCardParticle.ActiveSelf = isBuyable;
        _lock.ActiveSelf = _cardButton.Node.ActiveSelf = !isBuyable;
        _lock.Scale = Vector2.One;
    }

    /// <summary>Removes the string from the parcel, which can then be taken.</summary>
    public void AnimateUnlock()
    {
        SoundManager.Play(AudioClipType.gold);
        _lock.PunchAngle(16, UnlockTime, vibrato: 6);
        _lock.TweenScale(0, UnlockTime).WithEase(Ease.InBack).OnComplete(() =>
        {
            SetBuyable(true);
            _buyButton.Node.PunchScale(new Vector2(0.15f), 0.4f, vibrato: 2);
        });
    }

    /// <summary>Gives the content at once. Completes when the player has seen it.</summary>
    public virtual Task Collect(RewardStatisticData statistics)
    {
        _buyButton.Interactable = _activeCardParticle.ActiveSelf = false;
        _buyButton.Node.TweenScale(0, FadeTime).WithEase(Ease.InBack);
        _rewardsContainer.TweenAlpha(0, FadeTime);
        _fastRewardsController.Init(_rewards, _rewardItemPrefab);
        return _fastRewardsController.Collect(statistics);
    }

    /// <summary>Marks the empty parcel.</summary>
    public void ShowTaken()
    {
        _checkIcon.ActiveSelf = true;
        _checkIcon.TweenScale(1, FadeTime).From(Vector2.Zero).WithEase(Ease.OutBack);
    }

    /// <summary>Returns an animation in which the card jumps to its new place.</summary>
    public Sequence MoveAnimated(Vector2 place) => new Sequence().WithTarget(this)
        .Append(Node.TweenScale(new Vector2(1.05f, 0.95f), MoveTime / 5))
        .Append(Node.TweenScale(new Vector2(0.95f, 1.1f), MoveTime / 5))
        .Insert(MoveTime / 5, Node.TweenLocal(place, MoveTime * 4 / 5))
        .Insert(MoveTime * 2 / 5, Node.TweenScale(1, MoveTime / 5));

    protected virtual void ShowRewards(RewardModel rewards, bool isFree)
    {
        foreach (var reward in GetVisible(rewards)) _rewardItemPrefab.Clone(reward, _rewardsContainer.Node);
    }

    protected static IEnumerable<IReward> GetVisible(RewardModel rewards) =>
        rewards.rewards.Where(static reward => reward.IsView && reward.CanDisplay(SystemController));
}
