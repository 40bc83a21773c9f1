namespace model.requests;

/// <summary>
/// A question or a report that the game sends to its servers. Both sides use the same record: each public field is a parameter of the same
/// name, and null is not sent. The servers refuse a request in which a <c>required</c> field is missing or empty.
/// </summary>
/// <remarks>Never change the names, because older games and servers use them.</remarks>
public abstract class Request
{
    /// <summary>Whether an unreleased game sends it.</summary>
    public bool? dev;

    /// <summary>Proves that a tester sends it.</summary>
    public string? testers_key;

    /// <summary>Seconds by which a tester has moved the clock.</summary>
    public int? offset;

    /// <summary>The last part of the address. The first is the same for all requests of a <c>BaseRequestController</c>.</summary>
    public abstract string Path { get; }

    /// <summary>Whether it is sent as a web form instead of plain text.</summary>
    public virtual bool IsForm => false;
}

/// <summary>Defines the type of the answer to a request.</summary>
public interface IAnsweredBy<T>;
