using clans;
using engine.scene;
using engine.ui.controls;
using leaderboards;
using model.content;
using model.user;

namespace events.clanevents;

/// <summary>The row of a clan, with its emblem. A tap opens the clan's page.</summary>
public sealed class InterClanItemClanPresenter : LeaderboardItemPresenter
{
    [Bound] ClanEmblemComponent _emblem;
    [Bound] Button _trigger;

    public void SetOnTap(Action onTap) => _trigger.Clicked.Set(onTap);

    public override void Init(LeaderboardPlayer player, bool isUserPlayer, LeaderboardEventReward? reward)
    {
        base.Init(player, isUserPlayer, reward);
        _emblem.Init(player.PlayerIcon ?? "");
    }
}
