using System.Globalization;
using System.Numerics;
using engine.scene;
using engine.text;
using engine.tweens;
using engine.ui;
using engine.ui.controls;
using model.config;
using model.content;
using model.user;
using profile;
using views;
using views.kit.frames;

namespace leaderboards;

/// <summary>The row of a player on a board: his place, picture, name and points, and what his place wins.</summary>
public class LeaderboardItemPresenter : BaseViewCoreController
{
    const float BadgeTime = 0.3f, BadgeScale = 5;

    [Bound] Label? _position;
    [Bound] Node? _placeBack;

    /// <summary>Places after it are not told; 0 when all are.</summary>
    [Bound] int _lastPlace;

    /// <summary>Badges that the best have instead of a number.</summary>
    [Bound] Node[] _firstPlaces = [];

    /// <summary>Shown while the row climbs.</summary>
    [Bound] Node? _climbEffect;

    [Bound] Button? _rewardButton;

    /// <summary>Takes the place of a prize that the player has taken.</summary>
    [Bound] Node? _checkmark;

    [Bound] ProfileTextPresenter? _textPresenter;

    [field: Bound] protected Label Value { get; private set; } = null!;
    [field: Bound] protected ProfileFramePresenter? FramePresenter { get; private set; }

    /// <summary>Null on boards that pay nothing for a place.</summary>
    [field: Bound] public LeaderboardItemRewardPresenter? RewardPresenter { get; private set; }

    /// <summary>One of the best can also be one of the best of none.</summary>
    protected virtual bool CanHaveBadge => true;

    /// <summary>The player asks what the place wins.</summary>
    public event Action<LeaderboardItemPresenter>? RewardClicked;

    public LeaderboardPlayer PlayerModel { get; private set; } = new();
    public LeaderboardEventReward? Reward { get; private set; }

    /// <summary>Where a bubble about the reward points.</summary>
    public Node BubbleAnchor => _rewardButton?.Node ?? Node;

    /// <param name="reward">What the place wins; null for nothing.</param>
    public virtual void Init(LeaderboardPlayer player, bool isUserPlayer, LeaderboardEventReward? reward)
    {
        PlayerModel = player;
        _textPresenter?.SetText(player.PlayerName ?? "");
        ChangeFrame(isUserPlayer ? SystemController.User.userProfile.GetUserFrame() : player.HasBp ? UserFrame.Golden : UserFrame.Default);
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

    public virtual void SetScore(int score) => Value.Text = score.ToString(CultureInfo.InvariantCulture);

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

    public void SetCheckmark()
    {
        if (_checkmark == null) return;
        _checkmark.ActiveSelf = true;
        _rewardButton?.Node.ActiveSelf = false;
    }

    public void ShowClimbing(bool isClimbing)
    {
        if (_climbEffect != null) _climbEffect.ActiveSelf = isClimbing;
    }

    /// <summary>The badge of a place that was just won lands on the row.</summary>
    public Tween? GetBadgeAnimation(int index)
    {
        if (index >= _firstPlaces.Length) return null;
        var badge = _firstPlaces[index];
        var group = badge.Get<CanvasGroup>() ?? badge.Add<CanvasGroup>();
        return new Sequence().WithTarget(badge)
            .AppendCall(() => SetPlayerPos(index))
            .Join(badge.TweenScale(1, BadgeTime).From(new Vector2(BadgeScale)))
            .Join(group.TweenAlpha(1, BadgeTime).From(0));
    }

    protected virtual void ChangeFrame(UserFrame frame)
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
    }
}
