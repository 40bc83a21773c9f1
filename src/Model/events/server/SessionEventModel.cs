using MessagePack;

namespace model.events.server;

/// <summary>A competition in short sessions, each of which the player starts.</summary>
public abstract class SessionEventModel : TournamentEventModelBase
{
    /// <summary>Milliseconds between a lost session and the next.</summary>
    [Key(27)] public long CountdownTime;

    /// <summary>Minimum number of milliseconds that the event must still last for another session.</summary>
    [Key(28)] public long FailFinishTime;

    /// <param name="series">The prefix of its levels; empty for the main series.</param>
    public bool Counts(string series, bool isBonus)
    {
        var (others, ignoresBonus) = GetIgnored();
        return !(ignoresBonus && isBonus) && !others.Exists(prefix => series.StartsWith(prefix, StringComparison.Ordinal));
    }

    /// <summary>Returns the series whose levels do not count, and whether bonus levels are ignored, too.</summary>
    protected abstract (List<string> Series, bool Bonus) GetIgnored();
}
