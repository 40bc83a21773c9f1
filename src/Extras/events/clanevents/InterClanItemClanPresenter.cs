using clans;
using engine.scene;
using engine.ui.controls;
using leaderboards;
using model.content;
using model.user;
using rewards;

namespace events.clanevents;

/// <summary>The row of a clan, with its emblem. A tap opens the clan's page.</summary>
public sealed class InterClanItemClanPresenter : LeaderboardItemPresenter
{
    [Bound] ClanEmblemComponent _emblem;
    [Bound] Button _trigger;

    /// <summary>The first thing in the chest, with its amount.</summary>
    [Bound] RewardItemPresenter _rewardItemPresenter;

    public void SetOnTap(Action onTap) => _trigger.Clicked.Set(onTap);

    public override void Init(LeaderboardPlayer player, bool isUserPlayer, LeaderboardEventReward? reward)
    {
        base.Init(player, isUserPlayer, reward);
        _emblem.Init(player.PlayerIcon ?? "");
        _rewardItemPresenter.Node.ActiveSelf = FirstReward != null;
        if (FirstReward is { } first) _rewardItemPresenter.Init(first);
    }

    public override void SetScore(int score)
    {
        base.SetScore(score);
        // A climbing row shows the chest of its old place until it has counted up to its new score.
        _rewardItemPresenter.Node.ActiveSelf = FirstReward != null && score == PlayerModel.Score;
    }

    public override void SetCheckmark()
    {
        base.SetCheckmark();
        _rewardItemPresenter.Node.ActiveSelf = false;
    }
}
