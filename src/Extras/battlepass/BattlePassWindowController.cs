/*
 * Fills the season's announcement and wires its two buttons. The picture comes from the user icon
 * among the rewards of the season's bank good, and the play button replaces this window with the
 * progress window named by the pass model. Both buttons send their statistic first.
 */
using core;
using engine.scene;
using engine.ui.controls;
using model.content;
using popups;
using rewards;
using views;

namespace battlepass;

/// <summary>Announces a new season.</summary>
public sealed class BattlePassWindowController : BaseUIController
{
    [Bound] Button _closeButton, _playButton;

    /// <summary>The player picture that comes with the premium track.</summary>
    [Bound] RewardItemPresenter _avatarImage;

    static BattlePassController Pass => Features.Get<BattlePassController>();

    protected override void PrepareLinks()
    {
        // A missing model, good, reward or icon makes this null, which switches the picture off
        // and skips Init.
        var icon = Pass.Model?.bankGood?.RewardModel?.GetReward<UserIconRewardItem>();
        _avatarImage.Node.ActiveSelf = icon != null;
        if (icon != null) _avatarImage.Init(icon);
        _closeButton.Clicked.Add(() =>
        {
            ReportAction("close");
            Close();
        });
        _playButton.Clicked.Add(() =>
        {
            ReportAction("continue");
            SystemController.ViewManager.Show(Pass.Model!.progressWindow, withHideCurrent: true);
        });
        // It no longer needs to open automatically.
        ActionSystemController.RemoveAction(Priority.BattlePassShowFirstWindow);
    }

    protected override void ReportAction(string action) => Pass.SendStatistic("battle_pass_preview", action);
}
