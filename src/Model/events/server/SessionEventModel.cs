using MessagePack;

namespace model.events.server;

/// <summary>A competition in short sessions, each of which the player begins himself.</summary>
public abstract class SessionEventModel : TournamentEventModelBase
{
    /// <summary>Milliseconds from a lost session to the next.</summary>
    [Key(27)] public long CountdownTime;

    /// <summary>With fewer milliseconds left of the event, there is no next one.</summary>
    [Key(28)] public long FailFinishTime;

    /// <param name="series">The prefix of its levels; empty for the main one.</param>
    public bool Counts(string series, bool isBonus)
    {
        var (others, ignoresBonus) = GetIgnored();
        return !(ignoresBonus && isBonus) && !others.Exists(prefix => series.StartsWith(prefix, StringComparison.Ordinal));
    }

    /// <summary>The series whose levels do not count, and whether that holds for bonus levels, too.</summary>
    protected abstract (List<string> Series, bool Bonus) GetIgnored();
}
