using System.Diagnostics;
using core;
using engine.tasks;

namespace server;

/// <summary>
/// Reports without an answer. They may have arrived, so they are repeated with the same id, and the servers count them once. Some kinds are kept with
/// the player's progress and repeated when the servers can be reached; all others wait for the player to try again.
/// </summary>
public sealed class UnansweredReports : BaseController
{
    /// <summary>After a longer wait there is no second attempt.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    readonly Dictionary<string, string> _ids = [];
    readonly Dictionary<string, Func<string, Task>> _kept = [];
    readonly TaskQueue _queue = new();

    /// <summary>Reports that are being sent, or wait for their turn.</summary>
    readonly List<string> _sending = [];

    Task _repeating = Task.CompletedTask;
    bool _isWaiting;

    static Dictionary<string, string> KeptIds => SystemController.User.unansweredReports;

    /// <summary>Keeps reports of this kind until they are answered, even if the game is closed. Those of earlier runs are repeated soon.</summary>
    /// <param name="kind">A name without spaces, which is stored.</param>
    /// <param name="repeat">Receives the content of the report, and sends it again if that still makes sense.</param>
    public void Keep(string kind, Func<string, Task> repeat)
    {
        _kept[kind] = repeat;
        if (KeptIds.Keys.Any(report => IsOf(report, kind))) RepeatLater();
    }

    /// <summary>Tries twice. A later attempt with the same content uses the same id.</summary>
    /// <param name="send">Receives the id. Returns whether the servers have accepted the report, or null without an answer.</param>
    /// <returns>The last result of <paramref name="send"/>.</returns>
    public async Task<bool?> Send(string kind, string content, Func<string, Task<bool?>> send)
    {
        string report = $"{kind} {content}";
        _sending.Add(report);
        try
        {
            return await _queue.Enqueue(() => TryTwice(report, _kept.ContainsKey(kind), send));
        }
        finally
        {
            _sending.Remove(report);
        }
    }

    /// <summary>Forgets a report of a kept kind, because its result has become known in another way. Returns false if it is not open.</summary>
    public static bool Settle(string kind, string content) => KeptIds.Remove($"{kind} {content}");

    /// <inheritdoc cref="Settle"/>
    public static void SettleAll(string kind)
    {
        foreach (string report in KeptIds.Keys.Where(report => IsOf(report, kind)).ToArray()) KeptIds.Remove(report);
    }

    /// <summary>
    /// Repeats the kept reports. Completes when all have been tried. Two repetitions at the same time would send a report again that the first one has
    /// already settled, with a new id.
    /// </summary>
    public Task Repeat() => _repeating.IsCompleted ? _repeating = RepeatAll() : _repeating;

    async Task<bool?> TryTwice(string report, bool isKept, Func<string, Task<bool?>> send)
    {
        var ids = isKept ? KeptIds : _ids;
        if (!ids.TryGetValue(report, out string? id)) ids[report] = id = Guid.NewGuid().ToString();
        // The game may be closed before the answer arrives.
        if (isKept) SystemController.UserController.SaveUserData(sendServer: false, addDelay: false).Forget();
        long start = Stopwatch.GetTimestamp();
        bool? isTaken = await send(id);
        if (isTaken == null && Stopwatch.GetElapsedTime(start) < Patience) isTaken = await send(id);
        if (isTaken != null) ids.Remove(report);
        else if (isKept) RepeatLater();
        return isTaken;
    }

    /// <summary>Leaves out reports that are being sent or have been answered in the meantime. Sent again, they would count as new ones.</summary>
    async Task RepeatAll()
    {
        foreach (string report in KeptIds.Keys.ToArray())
        {
            if (_sending.Contains(report) || !KeptIds.ContainsKey(report)) continue;
            if (report.Split(' ', 2) is [var kind, var content] && _kept.TryGetValue(kind, out var repeat)) await repeat(content);
        }
    }

    static bool IsOf(string report, string kind) => report.StartsWith($"{kind} ", StringComparison.Ordinal);

    void RepeatLater()
    {
        if (_isWaiting) return;
        _isWaiting = true;
        SystemController.ServerController.InternetReturn += () =>
        {
            _isWaiting = false;
            Repeat().Forget();
        };
    }
}
