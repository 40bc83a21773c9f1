/*
 * Keeps the records of the game on the screen and of the one before it, and writes them to JSON
 * files. Starting a game moves the current record into the previous slot, and saving writes both
 * slots on a background task. A failed save is logged instead of thrown, so the record stays in
 * its slot for the next save.
 */
using System.Globalization;
using match3.model;

namespace match3.rules.autoplay;

partial class AutoplayController
{
    readonly Lock _saving = new();

    /// <summary>The game before the current one.</summary>
    public BatchAutoplayRecord? PrevMatch3Record { get; private set; }

    public BatchAutoplayRecord? CurrentMatch3Record { get; private set; }

    /// <summary>The record of the game on the screen.</summary>
    public AutoplayRecord? Match3Record => CurrentMatch3Record?.Records[0];

    public void StartNewMatch3Record(string levelName, IGameFieldTimeController timeController)
    {
        PrevMatch3Record = CurrentMatch3Record;
        var now = TimeProvider.System.GetLocalNow().LocalDateTime;
        CurrentMatch3Record = new BatchAutoplayRecord
        {
            Started = now,
            Finished = now,
            BuildVersion = host.BuildVersion,
            LevelName = levelName,
            TimeScale = GameFieldConfig.TimeScale,
            Records = [new AutoplayRecord(0, true, timeController)],
        };
    }

    /// <summary>Saves the last two games in the background. The earlier one is dropped once it is saved.</summary>
    public Task SaveMatch3Replay()
    {
        // Both are taken on the caller's thread, because a new game may shift the slots before the
        // task runs.
        var (previous, current) = (PrevMatch3Record, CurrentMatch3Record);
        return Task.Run(() =>
        {
            lock (_saving)
            {
                // After such a shift the slot holds a newer record, which must not be dropped in
                // place of the saved one.
                if (Save(previous) && PrevMatch3Record == previous) PrevMatch3Record = null;
                Save(current);
            }
        });
    }

    bool Save(BatchAutoplayRecord? record)
    {
        if (record == null) return false;
        try
        {
            // Derived from logic seconds: a start at 12:00:00 with 90 seconds spent gives
            // 12:01:30.
            record.Finished = record.Started.AddSeconds(record.Records[0].TimeSpent);
            var folder = Path.Combine(host.DataFolder, "match3records");
            Directory.CreateDirectory(folder);
            // Cuts out characters that a file name cannot hold: "a/b" becomes "ab". The backslash
            // is added because not every platform counts it as invalid.
            var name = string.Concat(record.LevelName.Split(Path.GetInvalidFileNameChars().Append('\\').ToArray()));
            var path = Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"{name}.{record.Started:dd-MM-yy HH_mm_ss}.json"));
            record.Write(path);
            host.Log($"Saved match3 game to '{path}'");
            return true;
        }
        catch (Exception failure)
        {
            host.Error($"Match3 game was not saved: {failure}");
            return false;
        }
    }
}
