using core;
using engine;
using events;
using server;

namespace cheats;

/// <summary>Starts, stops and hurries events of every family.</summary>
sealed class EventCheats : BaseController
{
    public static Cheat[] All { get; } =
    [
        new("start", "ID of an event that begins whatever its conditions say", static async words =>
        {
            foreach (var family in Families)
                if (await family.ForceStart(words[0])) return;
            throw new InvalidOperationException($"No event is called {words[0]}");
        }),
        new("stop", "ID of a running event that is forgotten", static words => Find(words).Family.Drop(words[0])),
        new("skip", "ID of a running event whose time runs out now", static words => Find(words).Running.SkipToEnd()),
        new("calendar", "writes what the servers have on into the log; \"clock\" leads to other days", static async _ =>
        {
            foreach (var live in await ServerController.RequestController.EventsRequestController.GetEventsAsync() ?? [])
                Log.Info($"{live.event_type} from {DateTimeOffset.FromUnixTimeSeconds(live.startTime):u}, for {TimeSpan.FromSeconds(live.duration).TotalHours} hours");
        }),
        new("events", "writes the running events into the log", static _ =>
        {
            foreach (var running in SystemController.GameController.All<IEventController>())
                Log.Info($"{running.GetEventId()} ({running.Kind}){(running.OnPause() ? " on pause" : "")}");
        }),
    ];

    static IEnumerable<BaseEventsController> Families => SystemController.GameController.All<BaseEventsController>();

    static (BaseEventsController Family, IEventController Running) Find(string[] words)
    {
        foreach (var family in Families)
            if (family.ActiveEvents.TryGetValue(words[0], out var running)) return (family, running);
        throw new InvalidOperationException($"{words[0]} does not run");
    }
}
