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

    readonly (string Id, ServerEventType Type, Contest Contest)[] _events =
    [
        .. from configured in Configuration.Read("server_events.json")["Events"]!
           let type = Enum.Parse<ServerEventType>((string)configured["Type"]!)
           select ((string)configured["Id"]!, type, FindContest(type, (int?)configured["maxScore"] ?? (int?)configured["StagesCount"] ?? 0)),
    ];

    readonly LiveEvent _levelCap = new(
        (string)Configuration.Read("levelCap.json")["EventId"]!, ServerEventType.None, 0, LiveEvent.Never,
        new Contest(49, TimeSpan.FromMinutes(100), 1, Session: TimeSpan.FromDays(3)));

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

    /// <summary>Includes events that are over, because their prizes may still be waiting.</summary>
    public LiveEvent? Find(string? id, long now) =>
        id == null ? null
        : id == _levelCap.Id ? _levelCap
        : long.TryParse(id[(id.LastIndexOf('-') + 1)..], NumberStyles.None, CultureInfo.InvariantCulture, out long day)
        && day <= now / Day && Get(day) is var found && found.Id == id ? found : null;

    LiveEvent Get(long day)
    {
        var (id, type, contest) = _events[day % _events.Length];
        return new LiveEvent($"{id}-{day}", type, day * Day, day * Day + Length, contest);
    }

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
