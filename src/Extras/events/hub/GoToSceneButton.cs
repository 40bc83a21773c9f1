/*
 * Leaves an event's scene on a tap. The report comes before the switch, because the event is
 * looked up by the current scene; without one, only the switch happens.
 */
using core;
using engine.scene;
using engine.ui.controls;
using views;

namespace events.hub;

/// <summary>Returns to the town.</summary>
public sealed class GoToSceneButton : BaseUIController
{
    [Bound] Button _button;

    protected override void PrepareLinks() => _button.Clicked.Add(static () =>
    {
        var views = SystemController.ViewManager;
        Features.Get<HubEventsController>().GetEventOf(views.CurrentScene)?.ReportPlace("back");
        views.SwitchScene(ViewManager.BaseMetaScene);
    });
}
