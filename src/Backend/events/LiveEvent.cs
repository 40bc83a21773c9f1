using model.config;
using model.user;

namespace backend.events;

/// <summary>One run of a configured event.</summary>
/// <param name="Id">Identifies it in every request.</param>
/// <param name="Start">Unix seconds, like the end.</param>
sealed record LiveEvent(string Id, ServerEventType Type, long Start, long End, Contest Contest)
{
    /// <summary>The end of an event that is always active.</summary>
    public const long Never = long.MaxValue / 2;

    public bool IsForClans => Type is ServerEventType.ClanCascade or ServerEventType.ClanRuler or ServerEventType.InterClan;

    /// <summary>Returns the event with the dates of the player's session, if it has no end of its own.</summary>
    public LiveEvent During(Session session) =>
        End == Never ? this with { Start = session.Begun, End = session.Begun + (long)Contest.Session.TotalSeconds } : this;

    public EventRequest Describe() => new()
    {
        id = Id, eventId = Id, startTime = Start, duration = End - Start, endAt = End, event_type = Type.GetServerType(),
    };
}

/// <summary>The opponents and rules of an event.</summary>
/// <param name="Others">Number of simulated players.</param>
/// <param name="PerLevel">Time that the best of them need for a level, including breaks.</param>
/// <param name="Points">Points per level.</param>
/// <param name="Most">Points at the finish; 0 if there is none.</param>
/// <param name="Session">Duration of a session; zero for the whole event.</param>
sealed record Contest(int Others, TimeSpan PerLevel, int Points, int Most = 0, TimeSpan Session = default);
