using System.Globalization;
using model.config;
using model.events.server;
using model.user;

namespace backend.events;

/// <summary>
/// Dates of the configured events. Every day another one starts, and each lasts four days. The event after the last level is always active.
/// </summary>
sealed class Calendar
{
    const long Day = 24 * 60 * 60, Length = 4 * Day;

    /// <summary>The events in their order. Those with the same pictures take turns at one place, so that none seems to start again at once.</summary>
    readonly (string Id, ServerEventType Type, Contest Contest)[][] _places =
    [
        .. from configured in Configuration.Read("server_events.json")["Events"]!
           let type = Enum.Parse<ServerEventType>((string)configured["Type"]!)
           let contest = FindContest(type, (int?)configured["maxScore"] ?? (int?)configured["StagesCount"] ?? 0)
           group ((string)configured["Id"]!, type, contest) by (string)configured["ResourceGroup"]! into alike
           select alike.ToArray(),
    ];

    readonly LiveEvent _levelCap = new(
        LevelCapId, ServerEventType.None, 0, LiveEvent.Never,
        new Contest(49, TimeSpan.FromMinutes(100), 1, Session: TimeSpan.FromDays(3)));

    /// <summary>Id of the event that is always active.</summary>
    public static string LevelCapId { get; } = (string)Configuration.Read("levelCap.json")["EventId"]!;

    /// <param name="isInClan">Players without a clan get adverts instead of the clans' events.</param>
    public IEnumerable<EventRequest> GetLive(long now, bool isInClan)
    {
        for (long day = now / Day; day >= 0 && day > (now - Length) / Day; day--)
        {
            var live = Get(day);
            var description = live.Describe();
            if (live.IsForClans && !isInClan) (description.id, description.event_type) = (GetAdvert(live.Type), ServerType.Ad);
            yield return description;
        }
    }

    /// <summary>
    /// Includes events that are over, because their prizes may still be waiting, and those that an earlier version started on other days.
    /// </summary>
    public LiveEvent? Find(string? id, long now)
    {
        if (id == _levelCap.Id) return _levelCap;
        if (id?.LastIndexOf('-') is not (> 0 and var end)) return null;
        if (!long.TryParse(id[(end + 1)..], NumberStyles.None, CultureInfo.InvariantCulture, out long day) || day > now / Day) return null;
        var configured = _places.SelectMany(static place => place).FirstOrDefault(one => one.Id == id[..end]);
        return configured.Id == null ? null : Run(configured, day);
    }

    LiveEvent Get(long day)
    {
        var place = _places[day % _places.Length];
        return Run(place[day / _places.Length % place.Length], day);
    }

    static LiveEvent Run((string Id, ServerEventType Type, Contest Contest) configured, long day) =>
        new($"{configured.Id}-{day}", configured.Type, day * Day, day * Day + Length, configured.Contest);

    /// <summary>Every event for clans has an advert of the same name.</summary>
    static string GetAdvert(ServerEventType type) => ServerEventAdverts.Names[Enum.Parse<ServerEventAdType>(type.ToString())];

    static Contest FindContest(ServerEventType type, int finish) => type switch
    {
        ServerEventType.Race => new Contest(4, TimeSpan.FromMinutes(8), 1, finish),
        ServerEventType.FloralDash => new Contest(9, TimeSpan.FromMinutes(8), 10, Session: TimeSpan.FromHours(1)),
        ServerEventType.BattleRoyal => new Contest(99, TimeSpan.FromMinutes(8), 1, finish, TimeSpan.FromHours(1)),
        ServerEventType.ServerTournament => new Contest(49, TimeSpan.FromHours(2.5), 30),
        ServerEventType.ServerTournament2 or ServerEventType.AnanasTournament => new Contest(49, TimeSpan.FromHours(2.5), 30),
        // Clans have their own members.
        ServerEventType.ClanCascade => new Contest(0, default, 4),
        _ => new Contest(0, default, 1),
    };
}
