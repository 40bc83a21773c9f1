/*
 * Reports the tap and asks TerritoriesController to open the map, naming the organizer as the
 * window to hide for it.
 */
using analytics;
using core;
using engine.scene;
using engine.tweens;
using engine.ui.controls;
using model.config;
using views;

namespace world.territories;

/// <summary>Opens the map from the list of tasks.</summary>
public sealed class TerritoriesButton : BaseUIController
{
    [Bound] Button _clickButton;

    protected override void PrepareLinks() => _clickButton.Clicked.Add(static () =>
    {
        StatisticController.SendActionsEvent("qm_organizer", "map");
        Features.Get<TerritoriesController>().OpenTerritoriesWindow(Window.QuestsOrganizerWindow);
    });

    protected override void MakeShowAnimation(Sequence sequence)
    {
        base.MakeShowAnimation(sequence);
        // Runs when the show animation ends, so the node is raised only then.
        sequence.OnComplete(Node.MoveToFront);
    }
}
