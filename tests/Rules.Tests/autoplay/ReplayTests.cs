/*
 * Checks that a recorded game can be stored as JSON and shown again just as it was played. An
 * AutoplayRecord collects commands with their times, ThroughFile sends it through JSON, and Replay
 * runs it on a screen that remembers its calls as text. The replay is asynchronous, so Replay
 * drives it by hand: it advances the clock by a frame and then runs the work posted to MainThread.
 * The remaining cases cover the starting pieces, what short and full records keep, and how pauses
 * and broken commands are handled.
 */
using match3.model;
using match3.rules.autoplay;
using match3.rules.search;
using Newtonsoft.Json;

namespace tests;

public class ReplayTests
{
    /// <summary>The main thread of a game, on which replays run.</summary>
    sealed class MainThread : SynchronizationContext
    {
        /// <summary>
        /// Work that waits for the next call of Run, in the order in which it was posted.
        /// </summary>
        readonly Queue<(SendOrPostCallback work, object? state)> _posted = [];

        public override void Post(SendOrPostCallback work, object? state) => _posted.Enqueue((work, state));

        /// <summary>
        /// Also runs work that is posted meanwhile, since the queue is checked again after each
        /// item. It returns only when nothing is left.
        /// </summary>
        public void Run()
        {
            while (_posted.TryDequeue(out var posted)) posted.work(posted.state);
        }
    }

    static List<string> Replay(AutoplayRecord record)
    {
        var (screen, memory) = Screen.Create<IReplayScreen>();
        var thread = new MainThread();
        // Must be set before RunReplay starts, because an await captures the context that is
        // current at that moment. Otherwise its continuations would not reach this queue.
        SynchronizationContext.SetSynchronizationContext(thread);
        memory.Clock.Init(1);
        var replay = record.RunReplay(screen);
        while (!replay.IsCompleted)
        {
            // Time moves first, so that waits which have become due can continue in the same
            // round. No real time passes.
            memory.Clock.Advance(1 / 60f);
            thread.Run();
        }
        SynchronizationContext.SetSynchronizationContext(null);
        // A failed task is completed as well, so success has to be checked separately.
        Assert.True(replay.IsCompletedSuccessfully);
        return memory.Shown;
    }

    /// <summary>
    /// Arguments come back from JSON without their original types, for instance an enum as a
    /// number, which is the state a replay has to cope with.
    /// </summary>
    static AutoplayRecord ThroughFile(AutoplayRecord record) => JsonConvert.DeserializeObject<AutoplayRecord>(JsonConvert.SerializeObject(record))!;

    static AutoplayRecord Read(string commands) => JsonConvert.DeserializeObject<AutoplayRecord>($$"""{ "Commands": [{{commands}}] }""")!;

    [Fact]
    public void A_replay_shows_the_recorded_game_exactly()
    {
        var (screen, memory) = Screen.Create();
        memory.HoldsReshuffles = false;
        var core = new GameFieldLogicCore(screen, true, false, new GameFieldSettings { Seed = 3 });
        var record = new AutoplayRecord(0, true, core.TimeController);
        // Plays the first possible move whenever the board has come to rest, and stops when none
        // is found. It is attached before Init so that no rest is missed.
        core.StateLoopFinished += () =>
        {
            if (PossibleMovesSearcher.Search(core, false) is [var move, ..]) core.MakeAutoplayMove(move.From, move.To);
        };
        core.Init(CellText.ReadLevel("""
            ?/gen ?/gen ?/gen   ?/gen ?/gen       ?/gen   ?/gen ?/gen
            ?     *     |       @     ^           *       -     ?
            ?     ?     TYR:rg  TYR:b ?           ?/cloud ?     ?/ice
            ?     BOX2  TYR:gg  TYR:r ?           ?       ?     ?
            ?     ?     ?       ?     ?/glass2    ?/glass ?     BOX1:r
            -     @     pinata4 ?     FLOWER_POT3 ?       @     |
            ?     ?     ?       ?     ?           ?       ?     ?
            """, level =>
        {
            level.pinataSets.Add([0, 1, 1, 1, 1, 1]);
            level.goals.Add(new GoalData { type = GoalData.GOAL_TYPE.COLOR, color = GameFieldChipData.FLOWER_COLOR, count = 12 });
            level.goals.Add(new GoalData { type = GoalData.GOAL_TYPE.TYR, count = 1 });
            level.MovesCount = 60;
        }), new Match3Levels(), 1, record);
        core.RunAutoplay(1000);

        // Names of the methods that the parts of IGameFieldEffects offer. Both lists of calls are
        // reduced to them by the text before the first parenthesis.
        var vocabulary = typeof(IGameFieldEffects).GetProperties().SelectMany(part => part.PropertyType.GetMethods()).Select(method => method.Name).ToHashSet();
        // Only a replay has to notify the screen of a reached goal, and its pauses are logged.
        var played = memory.Shown.Where(call => vocabulary.Contains(call.Split('(')[0])).ToList();
        var replayed = Replay(ThroughFile(record)).Where(call => vocabulary.Contains(call.Split('(')[0])).ToList();
        // Guards against an empty success: two short or blank games would also be equal.
        Assert.True(core.MovesSpent > 5 && played.Count > 1000, $"{core.MovesSpent} moves, {played.Count} effects");
        Assert.Equal(played, replayed);
    }

    [Fact]
    public void A_board_takes_the_first_pieces_of_the_record()
    {
        var board = new TextBoard("""
            ? ? ? ?
            ? . ? #
            ? ? ? ?
            """, seed: 1);
        var record = new AutoplayRecord(0, true, board.Core.TimeController);
        record.RecordStartChips(board.Core.Chips);
        var start = board.ToString();
        // Replaces the pieces by bombs, so that the board can only look as before if the record
        // restores it. A hole has no piece, hence the null check.
        foreach (var chip in board.Core.Chips) chip?.SetData(new GameFieldChipData(GameFieldChipData.TYPE.BOMB).GetData());
        ThroughFile(record).LoadStartChips(board.Core.Chips);
        Assert.Equal(start, board.ToString());
    }

    [Fact]
    public void Short_records_only_keep_log_entries_and_full_ones_every_command()
    {
        var clock = new GameFieldTimeController();
        clock.Init(1);
        var record = new AutoplayRecord(4, false, clock);
        clock.Advance(2);
        record.Rec("UserMatch");
        // The short record drops the command itself but still takes over its time.
        Assert.Equal((2, 0), (record.TimeSpent, ThroughFile(record).Commands.Count));
        record.LogError("first");
        clock.Advance(1);
        record.LogError("second");
        record.Log("note");
        // Two errors and one note make three commands. The first error came at 2 seconds, and the
        // second one at 3 does not change that.
        Assert.Equal((2, 2f, 3), (record.Errors, record.FirstErrorTime, ThroughFile(record).Commands.Count));

        var full = new AutoplayRecord(0, true, clock);
        full.Rec("FallChip", 1, 2);
        var cells = new List<int> { 1, 2 };
        full.Rec("ShowCreateSpecChipVFX", cells, 3, 4u, GameFieldChipData.TYPE.BOMB);
        // The record must have taken the contents of the list already: [1,2] is still expected
        // after the list is emptied.
        cells.Clear();
        // FallChip leaves no command even in a full record, and the enum is written as a number. A
        // raw string cannot begin with a quote, so the second part starts with a space that
        // TrimStart removes.
        Assert.Equal(
            """{"Id":0,"FullRecord":true,"Status":"NONE","TimeSpent":3.0,"MovesSpent":0,"RandomMoves":0,"Reshuffles":0,"Errors":0,"FirstErrorTime":0.0,"""
            + """ "StartChips":[],"Commands":[{"Time":3.0,"Name":"ShowCreateSpecChipVFX","Args":[[1,2],3,4,1]}]}""".TrimStart(),
            JsonConvert.SerializeObject(full));
        full.Rec("UserMatch");
        Assert.Equal(2, ThroughFile(full).Commands.Count);
    }

    [Fact]
    public void Long_pauses_are_cut_and_broken_commands_skipped()
    {
        var shown = Replay(Read("""
            { "Time": 0.3, "Name": "UserMatch", "Args": [] },
            { "Time": 10.3, "Name": "UserMove", "Args": [true], "Log": true },
            { "Time": 10.3, "Name": "Dispose", "Args": [] },
            { "Time": 10.3, "Name": "UserMove", "Args": [] },
            { "Time": 10.3, "Name": "UpdateTyr", "Args": [5, [1, 2], 0.25] }
            """));
        // The pause of 10 seconds is shortened by about 6, which is logged. A command marked with
        // Log is logged before it runs. The wrong name and the missing argument each lead to an
        // error, after which the replay goes on with UpdateTyr.
        Assert.Equal("UserMatch()", shown[0]);
        Assert.StartsWith("Log(0, AutoplayRecord.RunReplay skipped 6.0", shown[1]);
        Assert.EndsWith("Time 10.30s Name 'UserMove' Args[True])", shown[2]);
        Assert.Equal("UserMove(True)", shown[3]);
        Assert.Equal("LogError(AutoplayRecord.RunCommand(Time 10.30s Name 'Dispose' Args[]) failed: Wrong command name)", shown[4]);
        Assert.StartsWith("LogError(", shown[5]);
        Assert.Equal("UpdateTyr(5, [1 2], 0.25)", shown[6]);
    }
}
