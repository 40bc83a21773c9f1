using System.Globalization;
using match3.model;
using Newtonsoft.Json;

namespace match3.rules.autoplay;

partial class AutoplayController
{
    /// <summary>Raised when all attempts at a level have been played.</summary>
    public event Action<BatchAutoplayRecord>? LevelPlayed;

    public BatchAutoplay? BatchRunning { get; private set; }

    public bool IsBatchRunning => BatchRunning != null;

    /// <summary>Ends the running batch at once. Its results so far are written.</summary>
    public void StopAutoplay() => BatchRunning?.Stop();

    /// <summary>
    /// Plays a folder of levels, or one level, and writes a summary next to it. Returns null, or a description of what is wrong with the arguments.
    /// </summary>
    /// <param name="random">Probability of random moves.</param>
    /// <param name="total">Attempts at each level.</param>
    /// <param name="parallel">Number of attempts at the same time.</param>
    /// <param name="playtimeLimit">Logic seconds of an attempt.</param>
    public async Task<string?> RunBatchAutoplay(string levelPath, float random, int total, int parallel, SaveRecordsLevel saveRecords,
        Match3Levels? match3Config, bool sendStatistics, int reshuffleLimit, float playtimeLimit, float stateLoopInterval)
    {
        if (BatchRunning is { } running) return $"BatchAutoplay already running. Levels left {running.Levels.Count}";
        if (parallel > total)
        {
            host.Log($"Parallel={parallel} should not exceed Total={total} autoplay runs");
            parallel = total;
        }
        if (string.IsNullOrWhiteSpace(levelPath) || random is not (>= 0 and <= 1) || total < 1 || parallel < 1 || match3Config == null)
            return string.Create(CultureInfo.InvariantCulture,
                $"Bad arguments: path='{levelPath}' random={random:F2} total={total} parallel={parallel} save={saveRecords} send={sendStatistics}");

        List<string> levels;
        if (Directory.Exists(levelPath))
        {
            levels = FindLevels(levelPath);
            if (levels.Count == 0) return $"No levels found in folder '{levelPath}'";
        }
        else if (File.Exists(levelPath)) levels = [levelPath];
        else return $"File does not exist '{levelPath}'";

        var batch = new BatchAutoplay(host, this)
        {
            Levels = new Queue<string>(levels),
            ResultsPath = GetResultsPath(levelPath),
            Random = random,
            Total = total,
            Parallel = parallel,
            SaveRecords = saveRecords,
            Match3Config = match3Config,
            SendStatistics = sendStatistics,
            ReshuffleLimit = reshuffleLimit,
            PlaytimeLimit = playtimeLimit,
            StateLoopInterval = stateLoopInterval,
        };
        host.Log(string.Create(CultureInfo.InvariantCulture,
                $"Run BatchAutoplay at '{levelPath}' total {total} in parallel {parallel} timelimit {playtimeLimit}s reshuffleLimit {reshuffleLimit} ")
            + string.Create(CultureInfo.InvariantCulture, $"random {random:F2} save {saveRecords} sendStat {sendStatistics}"));
        BatchRunning = batch;
        try
        {
            await batch.Run(levelPath);
            return null;
        }
        finally
        {
            BatchRunning = null;
        }
    }

    /// <summary>Reads a level file. Throws with the reason if a bot cannot play it.</summary>
    public async Task<string> ReadLevelData(string levelPath)
    {
        var text = await File.ReadAllTextAsync(levelPath);
        var level = JsonConvert.DeserializeObject<LevelData>(text) ?? throw new InvalidDataException("Wrong level format");
        if (level.fieldWidth == 0 || level.fieldHeight == 0 || level.OriginMovesCount == 0 || level.goals.Count == 0)
            throw new InvalidDataException("Wrong level data");
        if (level.isBonus) throw new InvalidDataException("Bonus level");
        if (level.isDaily) throw new InvalidDataException("Daily level");
        if (level.tutorial != null)
        {
            if (level.tutorial.GetBoosterTutorial() != BoosterType.NONE) throw new InvalidDataException("Levels has tutor for field booster");
            host.Log($"Level has tutorial '{levelPath}'");
        }
        if (level.HasMechanic(LevelData.Mechanics.FENCE)) host.Log($"Fence logic is not fully supported yet '{levelPath}'");
        return text;
    }

    internal void RaiseStatusUpdate() => StatusUpdate?.Invoke();

    internal void RaiseLevelPlayed(BatchAutoplayRecord record) => LevelPlayed?.Invoke(record);

    /// <summary>Numbered levels in order, then all others.</summary>
    static List<string> FindLevels(string folder) =>
    [
        .. Directory.GetFiles(folder, "*.json")
            .Where(path => !Path.GetFileNameWithoutExtension(path).Contains("autoplayRecord"))
            .OrderBy(path => int.TryParse(Path.GetFileNameWithoutExtension(path), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
                ? number
                : int.MaxValue)
            .ThenBy(path => path, StringComparer.Ordinal),
    ];

    static string GetResultsPath(string levelPath) =>
        (Directory.Exists(levelPath) ? Path.TrimEndingDirectorySeparator(levelPath) : Path.ChangeExtension(levelPath, null)) + ".autoplayInfo.txt";
}
