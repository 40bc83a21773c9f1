namespace server;

/// <summary>
/// Reports that no good answer came to. They may have arrived all the same: when the player tries again they go by the same id, and the servers
/// count them once.
/// </summary>
public sealed class UnansweredReports
{
    readonly Dictionary<string, string> _ids = [];

    /// <param name="report">What is reported. The same text is the same report.</param>
    /// <param name="send">Is given the id, and tells whether the servers have taken the report.</param>
    public async Task<bool> Send(string report, Func<string, Task<bool>> send)
    {
        string id = _ids.Remove(report, out string? before) ? before : Guid.NewGuid().ToString();
        bool isTaken = await send(id);
        if (!isTaken) _ids[report] = id;
        return isTaken;
    }
}
