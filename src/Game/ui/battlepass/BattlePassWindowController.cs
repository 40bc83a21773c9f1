/*
 * Presents the new season: PrepareLinks fills in the avatar, wires both buttons and takes the
 * first showing out of the action queue, while showing, hiding and taps are reported as
 * "battle_pass_preview".
 */
using engine.scene;
using engine.tasks;
using engine.ui.controls;
using game.battlepass;
using game.flow;
using model.content;
using ui.shop;
using views;

namespace ui.battlepass;

/// <summary>A new season has begun.</summary>
public sealed class BattlePassWindowController : BaseUIController
{
    [Bound] Button _closeButton, _playButton;

    /// <summary>The picture for the player that comes with the premium track.</summary>
    [Bound] RewardItemPresenter _avatarImage;

    static BattlePassController Pass => SystemController.GameController.BattlePassController;

    public override Task Show()
    {
        Report("show");
        return base.Show();
    }

    public override Task Hide()
    {
        Report("hide");
        return base.Hide();
    }

    protected override void PrepareLinks()
    {
        // Any link of this chain may be null. If the bank good brings no user icon, _avatarImage
        // is not initialised and stays as the prefab has it.
        if (Pass.Model?.bankGood?.RewardModel?.GetReward<UserIconRewardItem>() is { } icon) _avatarImage.Init(icon);
        _closeButton.Clicked.Add(() =>
        {
            Report("close");
            Close();
        });
        _playButton.Clicked.Add(() =>
        {
            Report("continue");
            // The model is looked up at the tap, not when the button is wired, and has to be there
            // by then.
            SystemController.ViewManager.Show(Pass.Model!.progressWindow, withHideCurrent: true);
        });
        // It need not open by itself any more.
        ActionSystemController.RemoveAction(Priority.BattlePassShowFirstWindow);
    }

    static void Report(string action) => Pass.SendStatistic("battle_pass_preview", action);
}
