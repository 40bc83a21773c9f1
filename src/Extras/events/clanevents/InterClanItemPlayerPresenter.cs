using engine.scene;
using engine.ui.controls;
using model.content;
using model.user;
using views.kit.bubbles;

namespace events.clanevents;

/// <summary>A member in the contest of the clans. Those who have brought no cup yet stand apart, below a line that says so.</summary>
public sealed class InterClanItemPlayerPresenter : ClanEventItemPresenter
{
    [Bound] Node _mask, _divider;
    [Bound] Button _infoButton;
    [Bound] TextBubblePresenter _infoBubble;

    protected override bool CanHaveBadge => PlayerModel.Score > 0;

    public override void Init(LeaderboardPlayer player, bool isUserPlayer, LeaderboardEventReward? reward)
    {
        base.Init(player, isUserPlayer, reward);
        _mask.ActiveSelf = player.Score == 0 && !isUserPlayer;
    }

    /// <param name="isFirst">Nobody above has no cup.</param>
    public void ShowDivider(bool isFirst) => _divider.ActiveSelf = isFirst;

    protected override void OnCreate()
    {
        base.OnCreate();
        _infoBubble.Init(autoHide: true);
        _infoButton.Clicked.Add(_infoBubble.Show);
    }
}
