using core;
using engine;
using events;
using events.server;
using server;

namespace cheats;

/// <summary>Starts, stops and hurries events of every family.</summary>
sealed class EventCheats : BaseController
{
    public static Cheat[] All { get; } =
    [
        new("start", "ID of an event that begins whatever its conditions say; the clock moves on to a day on which the servers have it", static words => Start(words[0])),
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

    static async Task Start(string id)
    {
        foreach (var family in Families)
        {
            if (!await family.ForceStart(id)) continue;
            bool isShared = family is ServerEventsController && SystemController.ServerController.CheckInternet();
            for (int day = 0; day < SystemModel.ServerEventsModel.Events.Count && isShared && !family.ActiveEvents.ContainsKey(id); day++)
            {
                await GeneralCheats.MoveClock(["+1d"]);
                await family.ForceStart(id);
            }
            return;
        }
        throw new InvalidOperationException($"No event is called {id}");
    }

    static (BaseEventsController Family, IEventController Running) Find(string[] words)
    {
        foreach (var family in Families)
            if (family.ActiveEvents.TryGetValue(words[0], out var running)) return (family, running);
        throw new InvalidOperationException($"{words[0]} does not run");
    }
}
