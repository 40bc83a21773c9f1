using engine.scene;
using model.content;
using model.user;

namespace events.clanevents;

/// <summary>A member in the competition between clans. Rows of members without a cup are pale.</summary>
public sealed class InterClanItemPlayerPresenter : ClanEventItemPresenter
{
    [Bound] Node _mask;

    protected override bool CanHaveBadge => PlayerModel.Score > 0;

    public override void Init(LeaderboardPlayer player, bool isUserPlayer, LeaderboardEventReward? reward)
    {
        base.Init(player, isUserPlayer, reward);
        _mask.ActiveSelf = player.Score == 0 && !isUserPlayer;
    }
}
