using System.Numerics;
using clans;
using engine.scene;
using engine.ui.controls;
using leaderboards;
using model.config;
using model.content;
using model.user;

namespace events.clanevents;

/// <summary>A member of the clan on the board of an event. A tap offers actions for them.</summary>
public class ClanEventItemPresenter : LeaderboardItemPresenter
{
    /// <summary>Height of the name when there is a role below it.</summary>
    const float NameHeightWithRole = 14;

    [Bound] ClanPlayerRoleTextPresenter _rolePresenter;
    [Bound] Node _textPresenter;
    [Bound] Button _trigger;

    public event Action<ClanEventItemPresenter>? Clicked;

    public override void Init(LeaderboardPlayer player, bool isUserPlayer, LeaderboardEventReward? reward)
    {
        base.Init(player, isUserPlayer, reward);
        _rolePresenter.ChangeRole(player.Role);
        _textPresenter.AnchoredPosition = new Vector2(_textPresenter.AnchoredPosition.X, _rolePresenter.HasActiveText ? NameHeightWithRole : 0);
    }

    protected override UserFrame GetFrame(LeaderboardPlayer player) => player.UserFrame;

    protected override void OnCreate()
    {
        base.OnCreate();
        _trigger.Clicked.Add(() => Clicked?.Invoke(this));
    }
}
