using System.Diagnostics;

namespace server;

/// <summary>
/// Reports to which no good answer came. They may have arrived all the same: sent again they have the same id, and the servers count them once.
/// </summary>
public sealed class UnansweredReports
{
    /// <summary>Whoever has waited longer for nothing is not kept waiting for a second try.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    readonly Dictionary<string, string> _ids = [];

    /// <summary>Tries twice, and goes on with the same id when the player tries later.</summary>
    /// <param name="report">What is reported. The same text is the same report.</param>
    /// <param name="send">Is given the id, and tells whether the servers have taken the report.</param>
    public async Task<bool> Send(string report, Func<string, Task<bool>> send)
    {
        string id = _ids.Remove(report, out string? before) ? before : Guid.NewGuid().ToString();
        long start = Stopwatch.GetTimestamp();
        bool isTaken = await send(id) || Stopwatch.GetElapsedTime(start) < Patience && await send(id);
        if (!isTaken) _ids[report] = id;
        return isTaken;
    }
}
