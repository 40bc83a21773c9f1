/*
 * Shows the number of the next level and tries to start it when the play button is tapped.
 * PrepareLinks sets up both, and MakeShowAnimation lets the lives panel add its timer to the
 * sequence with which this panel appears.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.tweens;
using engine.ui.controls;
using views;

namespace ui.hud;

/// <summary>Leads from the world to the next level.</summary>
public sealed class PlayButtonController : BaseUIController
{
    [Bound] Button _playButton;
    [Bound] Label _level;
    [Bound] LivesPanelController _livesPanelController;

    protected override void PrepareLinks()
    {
        _level.Text = string.Format(CultureInfo.InvariantCulture, ScriptLocalization.Match3GoalsPanel_CurrentLevel, SystemController.User.gameData!.GetNextLevel());
        // The click does not wait for the attempt to start to end.
        _playButton.Clicked.Add(() => SystemController.GameController.StartPlayController.TryStartMatch3().Forget());
    }

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        _livesPanelController.ShowTimer(sequence);
    }
}
