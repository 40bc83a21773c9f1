using analytics;
using engine.scene;
using engine.tasks;
using engine.text;
using engine.ui.controls;
using model.config;
using model.events;
using popups;
using views;

namespace events;

/// <summary>Tells the player that an event ended while they were taking part.</summary>
public sealed class EventTimesUpWindowController : BaseUIController<EventTimesUpWindowParams>
{
    [Bound] Button _closeButton, _okButton;
    [Bound] Label _title;

    EventTimesUpWindowParams _params = new(Window.EventTimesUp, "");

    static List<EndedEventData> Untold => SystemController.User.newEvents.Untold;

    /// <summary>Queues the window. It waits for a return to the town in which nothing else opens, even if that is in a later run of the game.</summary>
    public static void Announce(string title, string eventId)
    {
        Untold.RemoveAll(ended => ended.Id == eventId);
        Untold.Add(new EndedEventData { Id = eventId, Title = title });
        AnnounceNext();
    }

    /// <summary>Queues the window for the first event whose end the player does not know yet.</summary>
    public static void AnnounceNext()
    {
        if (Untold.Count > 0) ActionSystemController.AddAction(Priority.EventTimesUp, static _ => Show(Untold[0]), isWanted: static () => Untold.Count > 0);
    }

    static void Show(EndedEventData ended) => SystemController.ViewManager.Show<EventTimesUpWindowController, EventTimesUpWindowParams>(
        Window.EventTimesUp, new EventTimesUpWindowParams(Window.EventTimesUp, ended.Title, ended.Id));

    public override Task Hide()
    {
        Report("hide");
        TellReceiver();
        AnnounceNext();
        return base.Hide();
    }

    protected override void HandleArguments(EventTimesUpWindowParams? argument)
    {
        _params = argument ?? _params;
        if (_params.title != "") _title.Text = _params.title;
        Report("show");
        if (Untold.RemoveAll(ended => ended.Id == _params.eventId) > 0) SystemController.UserController.SaveUserData().Forget();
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
