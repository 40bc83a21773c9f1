namespace model.requests;

/// <summary>
/// A question or a report that the game sends to its servers. Both sides use the same record: each public field is a parameter of the same
/// name, and null is not sent. The servers refuse a request in which a <c>required</c> field is missing or empty.
/// </summary>
/// <remarks>Names stay as they are: older games and servers know them.</remarks>
public abstract class Request
{
    /// <summary>Whether a game that is not a released one asks.</summary>
    public bool? dev;

    /// <summary>Proves that a tester asks.</summary>
    public string? testers_key;

    /// <summary>Seconds by which a tester has moved the clock.</summary>
    public int? offset;

    /// <summary>The last part of the address. The first is the same for all requests of a <c>BaseRequestController</c>.</summary>
    public abstract string Path { get; }

    /// <summary>Whether it is sent as a web form instead of plain text.</summary>
    public virtual bool IsForm => false;
}

/// <summary>Says which record answers a request.</summary>
public interface IAnsweredBy<T>;
