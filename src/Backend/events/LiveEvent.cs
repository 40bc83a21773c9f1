using model.config;
using model.user;

namespace backend.events;

/// <summary>One run of a configured event.</summary>
/// <param name="Id">Names it in every request.</param>
/// <param name="Start">Unix seconds, like the end.</param>
sealed record LiveEvent(string Id, ServerEventType Type, long Start, long End, Contest Contest)
{
    /// <summary>The end of an event that is always live.</summary>
    public const long Never = long.MaxValue / 2;

    public bool IsForClans => Type is ServerEventType.ClanCascade or ServerEventType.ClanRuler or ServerEventType.InterClan;

    /// <summary>An event that never ends has a time of its own for everybody who joins it.</summary>
    public LiveEvent During(Session session) =>
        End == Never ? this with { Start = session.Begun, End = session.Begun + (long)Contest.Session.TotalSeconds } : this;

    public EventRequest Describe() => new()
    {
        id = Id, eventId = Id, startTime = Start, duration = End - Start, endAt = End, event_type = Type.GetServerType(),
    };
}

/// <summary>Against whom a player plays.</summary>
/// <param name="Others">Players whom the servers make up.</param>
/// <param name="PerLevel">How long the best of them take for a level, breaks included.</param>
/// <param name="Points">For each level.</param>
/// <param name="Most">Points at the finish; 0 where there is none.</param>
/// <param name="Session">How long a session lasts; zero for the whole event.</param>
sealed record Contest(int Others, TimeSpan PerLevel, int Points, int Most = 0, TimeSpan Session = default);
