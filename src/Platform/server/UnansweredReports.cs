using System.Diagnostics;

namespace server;

/// <summary>Reports without a successful answer. They may have arrived, so they are repeated with the same id, and the servers count them once.</summary>
public sealed class UnansweredReports
{
    /// <summary>After a longer wait there is no second attempt.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    readonly Dictionary<string, string> _ids = [];

    /// <summary>Tries twice. If the player tries again later, the same id is used.</summary>
    /// <param name="report">Description of the report. Equal texts mean the same report.</param>
    /// <param name="send">Receives the id. Returns whether the servers have accepted the report.</param>
    public async Task<bool> Send(string report, Func<string, Task<bool>> send)
    {
        string id = _ids.Remove(report, out string? before) ? before : Guid.NewGuid().ToString();
        long start = Stopwatch.GetTimestamp();
        bool isTaken = await send(id) || Stopwatch.GetElapsedTime(start) < Patience && await send(id);
        if (!isTaken) _ids[report] = id;
        return isTaken;
    }
}
