using engine.scene;
using engine.text;
using engine.ui.controls;
using leaderboards;
using model.content;
using model.user;

namespace clans;

/// <summary>A clan among the best.</summary>
public sealed class ClanRatingItemPresenter : LeaderboardItemPresenter
{
    [Bound] ClanEmblemComponent _emblemComponent;
    [Bound] Label _members;
    [Bound] Button _button;

    /// <summary>The player wants to know more of the clan.</summary>
    public event Action<string>? Clicked;

    public override void Init(LeaderboardPlayer player, bool isUserPlayer, LeaderboardEventReward? reward)
    {
        base.Init(player, isUserPlayer, reward);
        _emblemComponent.Init(player.PlayerIcon ?? ClanEmblemComponent.None);
        _members.Text = $"{player.SkillLevel}/{player.AdditionalParam3}";
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _button.Clicked.Add(() => Clicked?.Invoke(PlayerModel.UserID ?? ""));
    }
}
