using System.Globalization;
using System.Numerics;
using core;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using model.content;
using model.user;
using profile;
using rewards;
using views;
using views.kit.flares;
using views.kit.frames;
using views.kit.recipes;

namespace leaderboards;

/// <summary>A player's row on a board, with their place, picture, name, points and reward.</summary>
public class LeaderboardItemPresenter : BaseViewCoreController
{
    const float BadgeTime = 0.3f, BadgeScale = 5;

    [Bound] Label? _position;
    [Bound] Node? _placeBack;

    /// <summary>The last place that is shown as a number; 0 for no limit.</summary>
    [Bound] int _lastPlace;

    /// <summary>Badges that replace the number for the best places.</summary>
    [Bound] Node[] _firstPlaces = [];

    /// <summary>Shown during the climb.</summary>
    [Bound] Node? _climbEffect;

    [Bound] Button? _rewardButton;

    /// <summary>The first item of the reward with its amount, below the chest or in its place.</summary>
    [Bound] RewardItemPresenter? _rewardItemPresenter;

    /// <summary>Replaces a prize that the player has taken.</summary>
    [Bound] Node? _checkmark;

    [Bound] ProfileTextPresenter? _textPresenter;

    [field: Bound] protected Label Value { get; private set; } = null!;
    [field: Bound] protected ProfileFramePresenter? FramePresenter { get; private set; }

    /// <summary>Null on boards without rewards.</summary>
    [field: Bound] public LeaderboardItemRewardPresenter? RewardPresenter { get; private set; }

    /// <summary>Whether the row may have a badge. Without points, even the first place has none.</summary>
    protected virtual bool CanHaveBadge => true;

    /// <summary>Raised when the player taps the reward.</summary>
    public event Action<LeaderboardItemPresenter>? RewardClicked;

    public LeaderboardPlayer PlayerModel { get; private set; } = new();
    public LeaderboardEventReward? Reward { get; private set; }

    /// <summary>The node that a bubble about the reward points at.</summary>
    public Node BubbleAnchor => _rewardButton?.Node ?? Node;

    /// <summary>The shine of the reward; null without a reward.</summary>
    public UIFlare? Flare => Reward == null ? null : (Chest?.Node ?? _rewardItemPresenter?.Node)?.GetBelow<UIFlare>();

    /// <summary>Null if only the first item is shown.</summary>
    LeaderboardItemRewardPresenter? Chest => RewardPresenter is { Node.ActiveSelf: true } chest ? chest : null;

    /// <param name="reward">The reward of the place, or null.</param>
    public virtual void Init(LeaderboardPlayer player, bool isUserPlayer, LeaderboardEventReward? reward)
    {
        PlayerModel = player;
        _textPresenter?.SetText(player.PlayerName ?? "");
        ChangeFrame(isUserPlayer ? SystemController.User.userProfile.GetUserFrame() : GetFrame(player));
        if (FramePresenter != null)
        {
            var resources = SystemController.ResourceManager;
            FramePresenter.ProfileImage.Sprite = resources.GetSpritePlayerIconByName(player.PlayerIcon ?? "", ResourceGroup.profile_icons);
            FramePresenter.ChangeSkillLevel(isUserPlayer ? SystemController.User.newEvents.SkillLevel : player.SkillLevel);
        }
        SetScore(player.Score);
        SetPlayerPos(player.Index);
        InitReward(player.Index, reward);
    }

    /// <summary>Shows the row as it was at an earlier place. The amount of the reward only returns with the new place.</summary>
    public void ShowBefore(int index, int score)
    {
        SetScore(score);
        RewardPresenter?.Init(index);
        _rewardItemPresenter?.Node.ActiveSelf = false;
    }

    public virtual void SetScore(int score) => Value.Text = LocalizationManager.FormatNumber(score);

    /// <param name="index">From 0.</param>
    public void SetPlayerPos(int index)
    {
        bool hasBadge = index < _firstPlaces.Length && CanHaveBadge;
        for (int i = 0; i < _firstPlaces.Length; i++) _firstPlaces[i].ActiveSelf = hasBadge && i == index;
        if (_placeBack != null) _placeBack.ActiveSelf = !hasBadge;
        if (_position == null) return;
        _position.Node.ActiveSelf = !hasBadge;
        _position.Text = _lastPlace > 0 && index >= _lastPlace ? "--" : (index + 1).ToString(CultureInfo.InvariantCulture);
    }

    public virtual void SetCheckmark()
    {
        if (_checkmark == null) return;
        _checkmark.ActiveSelf = true;
        _rewardButton?.Node.ActiveSelf = false;
        _rewardItemPresenter?.Node.ActiveSelf = false;
    }

    /// <summary>Makes the reward disappear in an effect, because the player takes it.</summary>
    /// <inheritdoc cref="ReadyToUseAnimations.PlayPresentCollectAnimation"/>
    public void PlayCollectAnimation(Node? vfxToPlay, out float animationDuration)
    {
        animationDuration = 0;
        if (Chest is { } chest) chest.PlayCollectAnimation(vfxToPlay, out animationDuration);
        else if (_rewardItemPresenter is { } item)
            ReadyToUseAnimations.PlayPresentCollectAnimation(
                item.RewardImage.Node, vfxToPlay, out animationDuration, () => item.RewardCountText.Node.ActiveSelf = false);
    }

    public void ShowClimbing(bool isClimbing)
    {
        if (_climbEffect != null) _climbEffect.ActiveSelf = isClimbing;
    }

    /// <summary>Shows a badge landing on the row, for a place that was just won.</summary>
    public Tween? GetBadgeAnimation(int index)
    {
        if (index >= _firstPlaces.Length) return null;
        var badge = _firstPlaces[index];
        var group = badge.GetOrAdd<CanvasGroup>();
        return new Sequence().WithTarget(badge)
            .AppendCall(() => SetPlayerPos(index))
            .Join(badge.TweenScale(1, BadgeTime).From(new Vector2(BadgeScale)))
            .Join(group.TweenAlpha(1, BadgeTime).From(0));
    }

    /// <summary>Returns the frame of another player.</summary>
    protected virtual UserFrame GetFrame(LeaderboardPlayer player) => player.HasBp ? UserFrame.Golden : UserFrame.Default;

    void ChangeFrame(UserFrame frame)
    {
        FramePresenter?.ChangeFrame(frame);
        _textPresenter?.ChangeTextStyle(frame);
    }

    protected override void OnCreate() => _rewardButton?.Clicked.Add(() => RewardClicked?.Invoke(this));

    void InitReward(int index, LeaderboardEventReward? reward)
    {
        Reward = reward;
        _checkmark?.ActiveSelf = false;
        if (_rewardButton != null) _rewardButton.Node.ActiveSelf = reward != null;
        RewardPresenter?.Init(index);
        if (_rewardItemPresenter == null) return;
        var first = reward?.rewardModel?.rewards.FirstOrDefault();
        _rewardItemPresenter.Node.ActiveSelf = first != null;
        if (first != null) _rewardItemPresenter.Init(first);
    }
}
