/*
 * Builds a text table with a row for each event and a column for each day. Local events are judged
 * on this device, by asking their rules about a shifted time. Server events need a request for
 * each day, made while the servers' clock is moved ahead, so they are collected first and written
 * afterwards by type.
 */
using core;
using events;
using model.config;
using model.events.local;
using model.user;
using server;
using System.Globalization;

namespace cheats;

/// <summary>Shows on which of the next days each event is active, by the testers' clock.</summary>
sealed class EventCalendar : BaseController
{
    const string Name = "{0,-28}";

    static EventsRequestController Servers => ServerController.RequestController.EventsRequestController;

    /// <summary>Returns a line for each event, with a mark for every day on which it is active.</summary>
    public static async Task<string> Write(int days)
    {
        var lines = new List<string>
        {
            Line("", day => (DateTimeOffset.FromUnixTimeMilliseconds(GetTime(day)).Day % 100).ToString("00", CultureInfo.InvariantCulture)),
        };
        // Events whose conditions do not depend on the server time are left out.
        foreach (var model in SystemModel.EventsModel.Events)
            if (model.Conditions?.IsByServerTime() == true)
                lines.Add($"{Line(model.Id, day => LocalEventsController.IsInRun(model, GetTime(day)) ? " #" : " .")}  {Explain(model)}");
        var live = new List<HashSet<ServerType>>();
        long offset = GeneralCheats.ClockOffset;
        try
        {
            for (int day = 0; day < days; day++)
            {
                // The servers take seconds: with an offset of 3600, day 2 asks for 3600 + 172800.
                await Servers.SetTimeOffset(offset + day * TimeUtility.MillisecondsInDay / 1000);
                live.Add([.. (await Servers.GetEventsAsync() ?? []).Select(static one => one.event_type)]);
            }
        }
        finally
        {
            // Also runs after a failed request; otherwise the servers would go on answering for a
            // day of the calendar.
            await Servers.SetTimeOffset(offset);
        }
        // The index in the list is the day, because the loop adds one set for each day, even an
        // empty one.
        foreach (var type in live.SelectMany(static day => day).Distinct().Order()) lines.Add(Line($"{type}", day => live[day].Contains(type) ? " #" : " ."));
        return string.Join('\n', lines);

        string Line(string name, Func<int, string> mark) =>
            string.Format(CultureInfo.InvariantCulture, Name, name) + string.Join(' ', Enumerable.Range(0, days).Select(mark));
    }

    static long GetTime(int day) => SystemModel.ServerTime + day * TimeUtility.MillisecondsInDay;

    static string Explain(BaseLocalEventModel model) =>
        Features.Get<LocalEventsController>().ActiveEvents.ContainsKey(model.Id)
            ? "is active"
            : Features.Get<LocalEventsController>().Explain(model);
}
