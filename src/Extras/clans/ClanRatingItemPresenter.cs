/*
 * Fills a ranking row for a clan from a LeaderboardPlayer, and passes clicks on through an event.
 */
using engine.scene;
using engine.text;
using engine.ui.controls;
using leaderboards;
using model.content;
using model.user;

namespace clans;

/// <summary>A clan in the ranking.</summary>
public sealed class ClanRatingItemPresenter : LeaderboardItemPresenter
{
    [Bound] ClanEmblemComponent _emblemComponent;
    [Bound] Label _members;
    [Bound] Button _button;

    /// <summary>Raised with the row and the clan's id.</summary>
    public event Action<LeaderboardItemPresenter, string>? Clicked;

    public override void Init(LeaderboardPlayer player, bool isUserPlayer, LeaderboardEventReward? reward)
    {
        base.Init(player, isUserPlayer, reward);
        _emblemComponent.Init(player.PlayerIcon ?? ClanEmblemComponent.None);
        // The two fields share one label: a SkillLevel of 12 and an AdditionalParam3 of "50" show
        // as 12/50.
        _members.Text = $"{player.SkillLevel}/{player.AdditionalParam3}";
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        // PlayerModel is read at the click, not here, so one handler serves later contents too.
        _button.Clicked.Add(() => Clicked?.Invoke(this, PlayerModel.UserID ?? ""));
    }
}
