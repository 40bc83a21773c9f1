/*
 * Opens one page on a tap and tells its subscriber when the player comes back. Init finds the link
 * and the reward by key, HandlerClick remembers the visit in _clicked, and FollowFocus turns the
 * next return of focus into a report and the FocusAfterClick event. Until Init has run, there is
 * no link and no tap handler.
 */
using analytics;
using engine;
using engine.scene;
using engine.ui;
using engine.ui.controls;
using model.content;
using rewards;
using views;

namespace settings;

/// <summary>One of the game's pages on other sites. The first visit is rewarded when the player returns.</summary>
public sealed class SocialItemPresenter : BaseViewCoreController
{
    [Bound] string _key = "";
    [Bound] RewardItemPresenter _rewardPresenter;
    [Bound] CanvasGroup _canvasGroup;
    string _link = "";
    bool _clicked;

    /// <summary>Raised once, when the player returns from a page with a reward.</summary>
    public event Action<SocialItemPresenter>? FocusAfterClick;

    public string Key => _key;

    /// <summary>Null once it is taken.</summary>
    public RewardModel? Reward { get; private set; }

    public void Init()
    {
        _canvasGroup.Alpha = 0;
        Node.Require<Button>().Clicked.Set(HandlerClick);
        // A key without a page leaves the link empty and the reward invisible, so a tap does
        // nothing.
        if (!SystemController.SystemModel.SocialPromoModel.Social.TryGetValue(_key, out var page)) return;
        _link = page.Link;
        // The link is already set here, so a page whose reward is taken or empty still opens, just
        // without showing a reward.
        if (SystemController.User.userProfile.SocialRewardsGet.Contains(_key) || page.SocialRewards is not { rewards: [var first, ..] } reward) return;
        Reward = reward;
        _rewardPresenter.Init(first);
        _canvasGroup.Alpha = 1;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Engine.Current.Application.FocusChanged += FollowFocus;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Engine.Current.Application.FocusChanged -= FollowFocus;
    }

    void HandlerClick()
    {
        if (_link == "") return;
        Engine.Current.Application.OpenAddress(_link);
        _clicked = true;
    }

    void FollowFocus(bool hasFocus)
    {
        if (!hasFocus || !_clicked || Reward == null) return;
        StatisticController.SendActionsEvent("social_window", "subscribe", 1, _key);
        _clicked = false;
        FocusAfterClick?.Invoke(this);
        // Dropping the subscribers keeps a second visit from granting the same reward again.
        FocusAfterClick = null;
    }
}
