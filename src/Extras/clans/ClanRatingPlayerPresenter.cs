using System.Globalization;
using System.Numerics;
using engine.scene;
using engine.text;
using engine.ui.controls;
using leaderboards;
using model.content;
using model.user;

namespace clans;

/// <summary>A player in the ranking, with their clan and their crowns.</summary>
public sealed class ClanRatingPlayerPresenter : LeaderboardItemPresenter
{
    /// <summary>Height of the name when there is a clan below it.</summary>
    const float NameHeightWithClan = 14;

    [Bound] Node _textPresenter;
    [Bound] ClanEmblemComponent _emblemComponent;
    [Bound] Label _clanName, _crowns;
    [Bound] Node _clansContainer, _crownsContainer;
    [Bound] Button _button;

    /// <summary>Raised with the row and the id of the player's clan; empty without one.</summary>
    public event Action<LeaderboardItemPresenter, string>? Clicked;

    public override void Init(LeaderboardPlayer player, bool isUserPlayer, LeaderboardEventReward? reward)
    {
        base.Init(player, isUserPlayer, reward);
        _crownsContainer.ActiveSelf = player.Crowns > 0;
        _crowns.Text = player.Crowns.ToString(CultureInfo.InvariantCulture);
        bool hasClan = !string.IsNullOrEmpty(player.AdditionalParam);
        _clansContainer.ActiveSelf = hasClan;
        _button.Interactable = hasClan || isUserPlayer;
        _textPresenter.AnchoredPosition = new Vector2(_textPresenter.AnchoredPosition.X, hasClan ? NameHeightWithClan : 0);
        if (!hasClan) return;
        _clanName.Text = player.AdditionalParam!;
        _emblemComponent.Init(player.AdditionalParam2 ?? ClanEmblemComponent.None);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _button.Clicked.Add(() => Clicked?.Invoke(this, PlayerModel.AdditionalParam3 ?? ""));
    }
}
