using System.Numerics;
using core;
using engine;
using engine.draw;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using model.content;
using rewards;
using views;
using views.kit.recipes;

namespace events.clanevents;

/// <summary>The clan's reward for a stage. A tap shows the content, or takes the reward once the stage is reached.</summary>
public sealed class ClanEventPresentPresenter : BaseViewCoreController, IPlayPresenterTakeAnimation
{
    const float ChangeTime = 0.3f, SmallScale = 0.8f, JumpSpeed = 1.5f;

    [Bound] Button _rewardButton, _buttonGet;
    [Bound] RewardBubblePresenter _rewardBubble;
    [Bound] Node _glow, _activeGift;
    [Bound] Image _gift, _checkmark;
    [Bound] Label _text;
    [Bound] Material _grayScale;

    /// <summary>Raised when the player wants to see the content.</summary>
    public event Action? Tapped;

    /// <summary>Raised when the player takes the reward.</summary>
    public event Action? Taken;

    /// <summary>Whether the player has taken it.</summary>
    public bool IsRewardReceived { get; private set; }

    /// <param name="place">Position along the bar, from 0 to 1.</param>
    /// <param name="isGrey">Whether this player cannot have it yet, whatever the clan has reached.</param>
    public void Init(LeaderboardEventReward stage, float place, bool isTaken, bool isGrey)
    {
        IsRewardReceived = isTaken;
        (Node.AnchorMin, Node.AnchorMax) = (new Vector2(place, Node.AnchorMin.Y), new Vector2(place, Node.AnchorMax.Y));
        _rewardBubble.Init(stage.rewardModel, autoHide: true);
        _text.Text = LocalizationManager.FormatNumber(stage.min);
        _text.Node.ActiveSelf = _rewardButton.Interactable = !isTaken;
        _checkmark.Node.ActiveSelf = isTaken;
        _buttonGet.Node.ActiveSelf = _glow.ActiveSelf = false;
        _gift.Material = _checkmark.Material = isGrey ? _grayScale : null;
    }

    /// <summary>Shows that the player can take the reward.</summary>
    /// <param name="isNews">Whether to animate the change.</param>
    public void Open(bool isNews)
    {
        _glow.ActiveSelf = true;
        if (!isNews)
        {
            ShowButton();
            return;
        }
        ReadyToUseAnimations.DoJumpingSequence(_activeGift).TimeScale = JumpSpeed;
        new Sequence().WithTarget(this)
            .Append(_text.Node.TweenScale(SmallScale, ChangeTime))
            .AppendCall(ShowButton)
            .Append(_buttonGet.Node.TweenScale(1, ChangeTime).From(new Vector2(SmallScale)).WithEase(Ease.OutBack));
    }

    public void ShowBubble() => _rewardBubble.Show();
    public void HideBubble() => _rewardBubble.Hide();

    public void PlayCollectAnimation(Node? vfxToPlay, out float animationDuration)
    {
        _buttonGet.Node.ActiveSelf = false;
        ReadyToUseAnimations.PlayPresentCollectAnimation(_gift.Node, vfxToPlay, out animationDuration, () => _glow.ActiveSelf = false);
    }

    protected override void OnCreate()
    {
        _rewardButton.Clicked.Add(() =>
        {
            Tapped.Tell();
            ShowBubble();
        });
        _buttonGet.Clicked.Add(() => Taken.Tell());
    }

    void ShowButton()
    {
        _text.Node.ActiveSelf = false;
        _buttonGet.Node.ActiveSelf = true;
    }
}
