using analytics;
using engine.scene;
using engine.text;
using engine.ui.controls;
using model.config;
using popups;
using views;

namespace events;

/// <summary>Tells the player that an event ended while they were taking part.</summary>
public sealed class EventTimesUpWindowController : BaseUIController<EventTimesUpWindowParams>
{
    [Bound] Button _closeButton, _okButton;
    [Bound] Label _title;

    EventTimesUpWindowParams _params = new(Window.EventTimesUp, "");

    /// <summary>Queues the window. It waits for a return to the town in which nothing else opens.</summary>
    public static void Announce(string title, string eventId) => ActionSystemController.AddAction(Priority.EventTimesUp, _ =>
        SystemController.ViewManager.Show<EventTimesUpWindowController, EventTimesUpWindowParams>(
            Window.EventTimesUp, new EventTimesUpWindowParams(Window.EventTimesUp, title, eventId)));

    public override Task Hide()
    {
        Report("hide");
        ClosedCallbackReceiver?.OnWindowClosed(_params.window, true);
        return base.Hide();
    }

    protected override void HandleArguments(EventTimesUpWindowParams? argument)
    {
        _params = argument ?? _params;
        if (_params.title != "") _title.Text = _params.title;
        Report("show");
        _closeButton.Clicked.Set(() => Leave("close"));
        _okButton.Clicked.Set(() => Leave("ok"));
    }

    void Leave(string action)
    {
        Report(action);
        SystemController.ViewManager.Hide(_params.window);
    }

    void Report(string action) => StatisticController.SendActionsEvent("event_times_up", action, _params.eventId);
}
