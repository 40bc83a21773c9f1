/*
 * Works through a queue of levels, one at a time, and has several threads play the attempts at
 * each. Run takes the paths, PlayLevel starts the threads and collects their records, and
 * PlayAttempts claims attempt ids from a shared counter until none are left. WriteResults then
 * appends a summary to the results file and, depending on SaveRecords, writes the records to a
 * file of their own. A level that fails is logged, and the batch goes on with the next.
 */
using System.Globalization;
using match3.model;

namespace match3.rules.autoplay;

/// <summary>Lets bots play each level a number of times on several threads, and writes the results. Bots share only the tuning.</summary>
public sealed class BatchAutoplay(IAutoplayHost host, AutoplayController controller)
{
    readonly CancellationTokenSource _stopped = new();
    /// <summary>
    /// Counts claims, not attempts: each thread makes one claim too many before it stops, so with
    /// Total 10 and Parallel 4 it ends at 14. Hence the cap in LevelAutoplaysStarted.
    /// </summary>
    int _levelAutoplaysStarted;

    /// <summary>Probability of random moves.</summary>
    public required float Random { get; init; }

    /// <summary>Attempts at each level.</summary>
    public required int Total { get; init; }

    /// <summary>Attempts at a time.</summary>
    public required int Parallel { get; init; }

    /// <summary>
    /// ErrorOnly and All make attempts record everything instead of only log lines. Off writes no
    /// file of records, but the summary is still appended.
    /// </summary>
    public required SaveRecordsLevel SaveRecords { get; init; }

    /// <summary>Where the summary is appended.</summary>
    public required string ResultsPath { get; init; }

    /// <summary>Paths of the levels that are still to be played.</summary>
    public required Queue<string> Levels { get; init; }

    public required Match3Levels Match3Config { get; init; }
    public required bool SendStatistics { get; init; }

    /// <summary>Attempts with more reshuffles are kept among the errors.</summary>
    public required int ReshuffleLimit { get; init; }

    /// <summary>Logic seconds of an attempt.</summary>
    public required float PlaytimeLimit { get; init; }

    public required float StateLoopInterval { get; init; }

    /// <summary>Attempts started at the current level.</summary>
    public int LevelAutoplaysStarted => Math.Min(_levelAutoplaysStarted, Total);

    /// <summary>The current level and its attempts.</summary>
    public BatchAutoplayRecord? LevelBatchRecord { get; private set; }

    /// <summary>
    /// Reaches the attempts through the token that each bot receives; the loops here do not test
    /// it. A cancelled token cannot be reset, so another batch needs a new object.
    /// </summary>
    public void Stop() => _stopped.Cancel();

    /// <summary>
    /// The argument appears only in the title; the levels come from the queue.
    /// </summary>
    public async Task Run(string levelPath)
    {
        var culture = CultureInfo.InvariantCulture;
        var title = string.Create(culture, $"Autoplay results {TimeProvider.System.GetLocalNow().DateTime} path '{levelPath}'");
        var settings = string.Create(culture, $"runs {Total}/{Parallel} timelimit {PlaytimeLimit}s reshuffleLimit {ReshuffleLimit} random {Random:F2} ")
            + string.Create(culture, $"save {SaveRecords} sendStat {SendStatistics} stateLoopInterval {StateLoopInterval:F3}s");
        await File.AppendAllTextAsync(ResultsPath, $"{title}\r\n{settings}\r\n\r\n");

        var levels = 0;
        var spent = TimeSpan.Zero;
        while (Levels.TryDequeue(out var path))
            try
            {
                var record = await PlayLevel(path);
                levels++;
                spent += record.Finished - record.Started;
            }
            catch (Exception failure)
            {
                host.Error($"Error starting autoplay at level '{path}': {failure.Message}\r\n{failure.StackTrace}");
            }
        // Real time per attempt, which parallel attempts share: 2 levels of 50 attempts in 100 s
        // together give 1 s. Failed levels are not counted.
        var average = levels == 0 ? 0 : spent.TotalSeconds / levels / Total;
        host.Log(string.Create(culture, $@"BatchAutoplay finished. Levels total: {levels}, time spent: {spent:hh\:mm\:ss}={spent.TotalSeconds:F1}s, ")
            + string.Create(culture, $"average time per attempt {average:F2}s"));
    }

    async Task<BatchAutoplayRecord> PlayLevel(string path)
    {
        host.Log($"Autoplay next level '{path}'");
        if (SendStatistics) host.Statistics.SendActionsEvent("bot", "start", 0, 0, 0, path, "");
        var record = new BatchAutoplayRecord
        {
            Started = TimeProvider.System.GetLocalNow().LocalDateTime,
            BuildVersion = host.BuildVersion,
            LevelName = path,
            LevelData = await controller.ReadLevelData(path),
            Random = Random,
            Total = Total,
            Parallel = Parallel,
        };
        // Must be reset before the threads start, or they would find all ids of this level already
        // claimed.
        _levelAutoplaysStarted = 0;
        LevelBatchRecord = record;
        // Each thread writes only to the slots of the ids it has claimed, so no lock is needed and
        // the records end up in the order of their ids.
        var attempts = new AutoplayRecord[Total];
        // Waits for all threads even if one fails. The failure then skips the rest of this method
        // and is logged by Run.
        await Task.WhenAll(Enumerable.Range(0, Parallel).Select(_ => Task.Run(() => PlayAttempts(record, attempts))));
        record.Records.AddRange(attempts);
        // Comes before WriteResults, which may remove records, so that the full list is passed on.
        controller.RaiseLevelPlayed(record);
        await WriteResults(record);
        controller.RaiseStatusUpdate();
        return record;
    }

    /// <summary>Runs on each thread: plays attempts until all have been started.</summary>
    void PlayAttempts(BatchAutoplayRecord level, AutoplayRecord[] attempts)
    {
        var settings = new GameFieldSettings { LogLevel = -1, StateLoopInterval = StateLoopInterval };
        // Each thread needs its own bot, since a bot holds the state of the level and the current
        // record. It is reused for all attempts of the thread.
        var bot = new GameFieldLogicAutoplay(
            level.LevelData!, Random, PlaytimeLimit, level.LevelName, settings, SendStatistics ? host.Statistics : null, host.Error);
        // The atomic increment gives each id to one thread only; the first claim yields 0.
        while (Interlocked.Increment(ref _levelAutoplaysStarted) - 1 is var id && id < Total)
        {
            host.Log($"Autoplay {id} started");
            controller.RaiseStatusUpdate();
            // ErrorOnly needs the full record too, because only the end of an attempt shows
            // whether it will be kept.
            attempts[id] = new AutoplayRecord(id, SaveRecords is SaveRecordsLevel.ErrorOnly or SaveRecordsLevel.All, bot.TimeController);
            bot.RunAutoplay(attempts[id], Match3Config, _stopped.Token);
        }
    }

    async Task WriteResults(BatchAutoplayRecord record)
    {
        var culture = CultureInfo.InvariantCulture;
        var name = Path.GetFileName(record.LevelName);
        record.Finished = TimeProvider.System.GetLocalNow().LocalDateTime;
        var wins = record.Records.FindAll(attempt => attempt.Status == LevelData.END_RESON.WIN);
        var spent = (record.Finished - record.Started).TotalSeconds;
        // Logic seconds, set against real seconds below: 20 wins of 60 s each within 40 s show as
        // x30.
        var winTime = wins.Sum(attempt => attempt.TimeSpent);
        // Without wins the averages become 0 instead of dividing by zero.
        var count = Math.Max(wins.Count, 1);
        var moves = (float)wins.Sum(attempt => attempt.MovesSpent) / count;
        var stats = string.Create(culture, $"{name}  started {record.Started}  spent {spent:F1}s (x{winTime / spent:F0})  ")
            + string.Create(culture, $"wins {wins.Count}  avg. win moves {moves:F1} avg. win time {winTime / count:F2}s");
        var lines = record.Records.Select(attempt =>
            string.Create(culture, $"Id {attempt.Id,4}  {attempt.Status,4}  {attempt.TimeSpent,6:F2}s  moves {attempt.MovesSpent,3}  ")
            + $"random {attempt.RandomMoves,3}  reshuffles {attempt.Reshuffles}  "
            + string.Create(culture, $"errors {attempt.Errors} starting {attempt.FirstErrorTime:F2}"));
        // The lines are only built here, when they are joined, so this must stay ahead of
        // RemoveAll for the summary to list every attempt.
        await File.AppendAllTextAsync(ResultsPath, $"{stats}\r\n{string.Join("\r\n", lines)}\r\n\r\n");
        host.Log($"Autoplay finished '{name}'. Saved results to '{ResultsPath}'\n{stats}");

        if (SaveRecords == SaveRecordsLevel.Off) return;
        // Losses and attempts with errors stay. With a limit of 3, a win without errors is removed
        // after 3 reshuffles and kept after 4.
        if (SaveRecords == SaveRecordsLevel.ErrorOnly)
            record.Records.RemoveAll(attempt => attempt is { Status: LevelData.END_RESON.WIN, Errors: 0 } && attempt.Reshuffles <= ReshuffleLimit);
        if (record.Records.Count == 0) return;
        // Puts the file beside the level: "levels/12.json" gives a name that begins with
        // "levels/12.autoplayRecord", followed by the start time.
        var file = Path.ChangeExtension(record.LevelName, string.Create(culture, $".autoplayRecord {record.Started:dd-MM-yy HH_mm_ss}.json"));
        record.Write(file);
        host.Log($"Saved records to '{file}'");
    }
}
