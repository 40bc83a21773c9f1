using analytics;
using core;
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
    [Bound] Label _title, _text;

    EventTimesUpWindowParams _params = new(Window.EventTimesUp, "");

    static List<EndedEventData> Untold => SystemController.User.newEvents.Untold;

    /// <summary>Whether the player still needs to hear of the end of an event. After a day, only its prizes matter.</summary>
    /// <param name="timeLeft">Milliseconds until the end; negative after it.</param>
    public static bool IsNews(long timeLeft) => timeLeft > -TimeUtility.MillisecondsInDay;

    /// <summary>Queues the window. It waits for a return to the town in which nothing else opens, even if that is in a later run of the game.</summary>
    /// <param name="timeLeft">Milliseconds until the end; negative after it.</param>
    /// <param name="text">Replaces the usual text.</param>
    public static void Announce(string title, string eventId, long timeLeft, string text = "")
    {
        Untold.RemoveAll(ended => ended.Id == eventId);
        Untold.Add(new EndedEventData { Id = eventId, Title = title, Text = text, EndTimestamp = SystemController.SystemModel.ServerTime + timeLeft });
        AnnounceNext();
    }

    /// <summary>Queues the window for the first event whose end the player does not know yet.</summary>
    public static void AnnounceNext()
    {
        if (FindNext() == null) return;
        ActionSystemController.AddAction(Priority.EventTimesUp, static _ => Show(FindNext()!), isWanted: static () => FindNext() != null);
    }

    static EndedEventData? FindNext()
    {
        Untold.RemoveAll(static ended => !IsNews(ended.EndTimestamp - SystemController.SystemModel.ServerTime));
        return Untold.FirstOrDefault();
    }

    static void Show(EndedEventData ended) => SystemController.ViewManager.Show<EventTimesUpWindowController, EventTimesUpWindowParams>(
        Window.EventTimesUp, new EventTimesUpWindowParams(Window.EventTimesUp, ended.Title, ended.Id, ended.Text));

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
        if (_params.text != "") _text.Text = _params.text;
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
