using System.Globalization;
using match3.model;

namespace match3.rules.autoplay;

partial class AutoplayController
{
    /// <summary>A file whose recorded attempt is shown instead of the next game; null for none.</summary>
    public string? ReplayFile { get; set; }

    public int ReplayRecordId { get; set; }

    /// <summary>Whether a replay restarts when it ends.</summary>
    public bool LoopReplay { get; set; }

    /// <summary>Set from the set-up of the screen until the end of the replay, or of its last repetition.</summary>
    public AutoplayRecord? LoadedReplay { get; private set; }

    /// <summary>Called when the board has its first pieces, which a replay replaces.</summary>
    public void GamefieldInit(IReadOnlyList<GameFieldChipData?> chips)
    {
        LoadedReplay = null;
        if (ReplayFile == null) return;
        host.Log($"PreloadReplay id {ReplayRecordId} from '{ReplayFile}'");
        try
        {
            var file = BatchAutoplayRecord.Read(ReplayFile);
            var record = file.Records.Find(record => record.Id == ReplayRecordId)
                ?? throw new InvalidDataException($"There is no record {ReplayRecordId}");
            record.LoadStartChips(chips);
            LoadedReplay = record;
            var levelName = CurrentMatch3Record?.LevelName;
            if (file.LevelName != levelName)
                host.Log($"PreloadReplay replay's levelName '{file.LevelName}' does not match current levelName '{levelName}'");
        }
        catch (Exception failure)
        {
            host.Error($"AutoplayController.PreloadReplay failed: {failure}");
        }
    }

    /// <summary>Starts the loaded replay on the screen, if there is one. It runs on its own and notifies the screen when it ends.</summary>
    public bool TryStartReplay(IReplayScreen screen)
    {
        if (LoadedReplay is not { } record) return false;
        _ = RunReplay(record, screen);
        return true;
    }

    async Task RunReplay(AutoplayRecord record, IReplayScreen screen)
    {
        host.Log(string.Create(CultureInfo.InvariantCulture, $"RunReplay timeScale {GameFieldConfig.TimeScale:F2}"));
        StatusUpdate?.Invoke();
        try
        {
            await record.RunReplay(screen);
            host.Log("RunReplay finished");
        }
        catch (Exception failure)
        {
            host.Error($"AutoplayController.RunReplay failed: {failure}");
        }
        screen.ReplayFinished();
        var repeats = LoopReplay;
        if (!repeats) LoadedReplay = null;
        StatusUpdate?.Invoke();
        if (repeats) screen.Restart();
    }
}
