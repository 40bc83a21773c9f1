/*
 * Runs the autoplay controller on real files, with the test class itself as its host. Each test
 * writes small level files to a temporary folder, starts a batch through Run and then looks at the
 * returned message, the summary, the saved records and what was logged. Run returns null when the
 * batch was carried out and a text when it was refused. The last test uses no batch: it saves two
 * recorded games and replays one of them.
 */
using match3.model;
using match3.rules.autoplay;
using Newtonsoft.Json;

namespace tests;

public sealed class BatchTests : IAutoplayHost, IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for each test, so tests do not share files, logs or a
    /// controller.
    /// </summary>
    readonly string _folder = Directory.CreateTempSubdirectory("autoplay").FullName;
    readonly List<string> _log = [];
    readonly List<string> _errors = [];
    readonly AutoplayController _controller;

    public BatchTests() => _controller = new AutoplayController(this);

    public string BuildVersion => "3.0.0";
    public string DataFolder => _folder;
    /// <summary>
    /// Run turns sending off, so a request for statistics would be a mistake and should fail
    /// loudly.
    /// </summary>
    public IBotStatistics Statistics => throw new NotSupportedException();

    string Levels => Path.Combine(_folder, "levels");
    /// <summary>
    /// The summary of a folder is written next to it, not inside, which is why the folder itself
    /// holds only levels and records.
    /// </summary>
    string Summary => File.ReadAllText(Levels + ".autoplayInfo.txt");

    void IAutoplayHost.Log(string message)
    {
        // Games run in parallel and may report from several threads, while List does not allow
        // concurrent adding.
        lock (_log) _log.Add(message);
    }

    void IAutoplayHost.Error(string message)
    {
        lock (_errors) _errors.Add(message);
    }

    public void Dispose() => Directory.Delete(_folder, true);

    void Write(string name, Action<LevelData>? change = null)
    {
        // The folder appears only with the first level, which the test of missing levels relies
        // on.
        Directory.CreateDirectory(Levels);
        File.WriteAllText(Path.Combine(Levels, name), JsonConvert.SerializeObject(CellText.ReadLevel("""
            ?/gen ?/gen ?/gen ?/gen ?/gen
            ?     ?     ?     ?     ?
            ?     ?     ?     ?     ?
            ?     ?     ?     ?     ?
            """, level =>
        {
            level.goals.Add(new GoalData { type = GoalData.GOAL_TYPE.COLOR, color = 1, count = 6 });
            // Comes last, so that a test can override anything set above.
            change?.Invoke(level);
        })));
    }

    Task<string?> Run(string? path = null, float random = 0, int total = 4, int parallel = 2, SaveRecordsLevel save = SaveRecordsLevel.Off) =>
        _controller.RunBatchAutoplay(path ?? Levels, random, total, parallel, save, new Match3Levels(), false, 5, 1000, 0.01f);

    [Fact]
    public async Task Levels_are_played_by_number_and_bad_ones_skipped()
    {
        // Written out of order on purpose: the summary must list 2 before 10, by value and not as
        // text, and names without a number after them.
        foreach (var name in new[] { "b.json", "10.json", "a.json", "2.json" }) Write(name);
        Write("5.json", level => level.isDaily = true);
        // Looks like a record of an earlier batch and must not be played as a level.
        File.WriteAllText(Path.Combine(Levels, "10.autoplayRecord 01-02-24 10_00_00.json"), "{}");
        Assert.Null(await Run(total: 2, parallel: 20));

        Assert.Contains("Parallel=20 should not exceed Total=2 autoplay runs", _log);
        Assert.Equal(
            ["2.json", "10.json", "a.json", "b.json"], Summary.Split("\r\n").Where(line => line.Contains("avg. win moves")).Select(line => line.Split(' ')[0]));
        // Four levels with two runs each. The daily level adds no line here, only the single error
        // below.
        Assert.Equal(8, Summary.Split("\r\n").Count(line => line.StartsWith("Id ") && line.Contains("  WIN  ") && line.EndsWith("errors 0 starting 0.00")));
        Assert.StartsWith($"Error starting autoplay at level '{Path.Combine(Levels, "5.json")}': Daily level", Assert.Single(_errors));
        Assert.False(_controller.IsBatchRunning);
    }

    [Fact]
    public async Task Missing_levels_and_bad_arguments_are_refused()
    {
        // Each call gets one step further than the one before: no folder, an empty folder, then a
        // level with arguments out of range. Refusals are returned to the caller and not reported
        // as errors.
        Assert.Equal($"File does not exist '{Levels}'", await Run());
        Directory.CreateDirectory(Levels);
        Assert.Equal($"No levels found in folder '{Levels}'", await Run());
        Write("1.json");
        Assert.Equal($"Bad arguments: path='{Levels}' random=1.50 total=4 parallel=2 save=Off send=False", await Run(random: 1.5f));
        Assert.StartsWith("Bad arguments", await Run(total: 0));
        Assert.Empty(_errors);
    }

    [Fact]
    public async Task Records_of_attempts_are_saved_at_the_chosen_level_of_detail()
    {
        Write("1.json");
        Assert.Null(await Run(save: SaveRecordsLevel.ErrorOnly));
        // Only the level itself: no run failed, so ErrorOnly saved no record.
        Assert.Single(Directory.GetFiles(Levels));
        var level = Path.Combine(Levels, "1.json");
        Assert.Null(await Run(level, total: 3, save: SaveRecordsLevel.All));
        // For a single file the summary lies beside that file, named after it.
        Assert.True(File.Exists(Path.Combine(Levels, "1.autoplayInfo.txt")));
        var file = BatchAutoplayRecord.Read(Directory.GetFiles(Levels, "1.autoplayRecord *.json").Single());
        // The record carries the full text of the level, so it does not depend on the file staying
        // unchanged.
        Assert.Equal((3, level, File.ReadAllText(level)), (file.Total, file.LevelName, file.LevelData));
        Assert.Equal([0, 1, 2], file.Records.Select(record => record.Id));
        Assert.All(file.Records, record => Assert.NotEmpty(record.Commands));
    }

    [Fact]
    public async Task A_stopped_batch_keeps_its_results()
    {
        Write("1.json");
        Write("2.json");
        string? second = null;
        _controller.StatusUpdate += () =>
        {
            // Waiting for the result inside the callback works only because a second batch is
            // refused at once. The assignment happens on the first update alone, when one of the
            // two levels is still to come.
            second ??= Run().Result;
            _controller.StopAutoplay();
        };
        Assert.Null(await Run(total: 1000));
        Assert.Equal("BatchAutoplay already running. Levels left 1", second);
        // Games cut off by the stop are listed with NONE as their result.
        Assert.Contains(" NONE ", Summary);
        Assert.Equal("", _controller.GetStatus());
    }

    [Fact]
    public async Task The_last_two_games_are_saved_and_shown_again()
    {
        var board = new TextBoard("r r g r");
        _controller.StartNewMatch3Record("7", board.Core.TimeController);
        // Starting a second record moves the first one to PrevMatch3Record, and saving writes
        // both. The slash in the name is dropped, as it cannot be part of a file name.
        _controller.StartNewMatch3Record("up/8", board.Core.TimeController);
        _controller.Match3Record!.RecordStartChips(board.Core.Chips);
        await _controller.SaveMatch3Replay();
        var files = Directory.GetFiles(Path.Combine(_folder, "match3records")).Order().ToArray();
        Assert.Equal(["7", "up8"], files.Select(file => Path.GetFileName(file).Split('.')[0]));
        Assert.Null(_controller.PrevMatch3Record);

        _controller.ReplayFile = files[1];
        // The file has no such record. The failure goes to the host as an error, and the
        // controller can still load record 0 afterwards.
        _controller.ReplayRecordId = 2;
        _controller.GamefieldInit(board.Core.Chips);
        Assert.StartsWith("AutoplayController.PreloadReplay failed: ", Assert.Single(_errors));
        _controller.ReplayRecordId = 0;
        // Changes a recorded colour, so that the board can only show g again if GamefieldInit
        // restores the chips from the record.
        board.Core.Chips[2]!.color = 5;
        _controller.GamefieldInit(board.Core.Chips);
        Assert.Equal(("r r g r", "Playing record"), (board.ToString(), _controller.GetStatus()));

        var (screen, memory) = Screen.Create<IReplayScreen>();
        _controller.LoopReplay = true;
        Assert.True(_controller.TryStartReplay(screen));
        // No moves were recorded, so the replay ends at once; looping asks the screen to restart
        // and stays ready to play.
        Assert.Equal(["ReplayFinished()", "Restart()"], memory.Shown);
        Assert.Equal("Playing record", _controller.GetStatus());
        _controller.LoopReplay = false;
        Assert.True(_controller.TryStartReplay(screen));
        // Without looping, the replay is used up after one more start.
        Assert.False(_controller.TryStartReplay(screen));
    }
}
