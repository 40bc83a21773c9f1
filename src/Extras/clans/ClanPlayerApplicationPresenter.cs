/*
 * Shows an application to join the clan as a leaderboard row with two answer buttons. Init maps
 * the applicant to the base row and keeps the player and callback, which the handlers from
 * OnCreate read at the tap.
 */
using System.Globalization;
using engine.scene;
using engine.text;
using engine.ui.controls;
using leaderboards;
using model.config;
using model.user;

namespace clans;

/// <summary>A player who wants to join the clan.</summary>
public sealed class ClanPlayerApplicationPresenter : LeaderboardItemPresenter
{
    [Bound] Button _acceptButton, _cancelButton;
    [Bound] Node _crownsContainer;
    [Bound] Label _crowns;
    Action<ClanPlayerModel, bool> _onAnswer = static (_, _) => { };
    ClanPlayerModel _player = new();

    /// <param name="onAnswer">Receives whether the player is accepted.</param>
    public void Init(ClanPlayerModel player, Action<ClanPlayerModel, bool> onAnswer)
    {
        (_player, _onAnswer) = (player, onAnswer);
        // The number of levels is passed as the score, and HasBp is derived from the two golden
        // frames.
        base.Init(new LeaderboardPlayer
        {
            PlayerName = player.Name, PlayerIcon = player.Icon, Score = player.Levels, SkillLevel = player.SkillLevel,
            HasBp = player.UserFrame is UserFrame.Golden or UserFrame.GoldenSkillEvent,
        }, isUserPlayer: false, reward: null);
        // Without crowns the whole container is hidden, so a 0 is not shown.
        _crownsContainer.ActiveSelf = player.Crowns > 0;
        _crowns.Text = player.Crowns.ToString(CultureInfo.InvariantCulture);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        _acceptButton.Clicked.Add(() => _onAnswer(_player, true));
        _cancelButton.Clicked.Add(() => _onAnswer(_player, false));
    }
}
