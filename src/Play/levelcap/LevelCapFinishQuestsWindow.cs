using analytics;
using engine.scene;
using engine.ui.controls;
using popups;
using views;

namespace levelcap;

/// <summary>Tells players who have won all levels that there are still tasks, and what follows them.</summary>
public sealed class LevelCapFinishQuestsWindow : BaseUIController
{
    [Bound] Button _playButton, _closeButton;

    protected override void PrepareLinks()
    {
        ActionSystemController.RemoveAction(Priority.LevelCapFinish);
        _playButton.Clicked.Add(() => Leave("continue"));
        _closeButton.Clicked.Add(() => Leave("close"));
    }

    protected override void ReportAction(string action) => StatisticController.SendActionsEvent("complete_quests", action);

    void Leave(string how)
    {
        ReportAction(how);
        Close();
    }
}
