/*
 * Checks how the logic controller passes requests of the rules on to the views and to the level's
 * counters of additional goals. The constructor compiles a small text level and connects a real
 * GameFieldLogicController to a ShownBoard, which writes calls down as text. Ask makes a request
 * on a second thread, and a step of the game afterwards makes it take effect. The tests then
 * compare the recorded calls, or the counts kept in the level, with expected strings.
 */
using match3.control;
using match3.model;
using static match3.model.GameFieldChipData;
using static match3.model.LevelData;
using BoosterType = model.content.boosters.TYPE;

namespace tests.match3;

/// <summary>Requests of the rules reach the views and the counters.</summary>
public sealed class ControlTests : IDisposable
{
    readonly RunningGame _game = new();
    readonly GameFieldLogicController _control;
    readonly ShownBoard _shown;
    readonly LevelData _level;

    public ControlTests()
    {
        _game.Step();
        var (json, _) = LevelText.Compile("moves 10\ncolors grvyb\ngoals r 10\nboard\n  g r v y\n  r v r g\n  v y g r\n");
        _level = LevelFile.Read(json, "test");
        // The field size is held in a static class, so it is set from this level and not left to
        // whatever another test set last. The level has 4 columns and 3 rows, so its cells are 0
        // to 11.
        GameFieldConfig.InitLevel(_level.fieldWidth, _level.fieldHeight);
        _control = new GameFieldLogicController();
        (var view, _shown) = ShownBoard.Create();
        _control.Init(_shown, view, _level, isRestart: false);
    }

    public void Dispose()
    {
        // The controller goes first, while the game it was built in still exists. One test has
        // already disposed of it by now, so a second call must do no harm.
        _control.Dispose();
        _game.Dispose();
    }

    /// <summary>Calls from another thread, like the rules.</summary>
    void Ask(Action<IGameFieldLogicController> ask)
    {
        // Join makes the order certain: the request is complete before the test goes on. A request
        // that waited for a frame would hang the test, because no frame runs until Join returns.
        var thread = new Thread(() => ask(_control));
        thread.Start();
        thread.Join();
    }

    /// <summary>
    /// Packs a cell as the controller receives it: type from bit 0, grade from bit 6, glass from
    /// bit 10, colour from bit 13. A statue of grade 1 is 5 | 1 &lt;&lt; 6 = 69 and a flowerbed of
    /// grade 2 is 6 | 2 &lt;&lt; 6 = 134, the numbers in the expected texts below.
    /// </summary>
    static uint Cell(GameFieldCellData.TYPE type, uint grade = 0, uint glass = 0, uint color = 0) =>
        (uint)type | grade << 6 | glass << 10 | color << 13;

    /// <summary>
    /// Each row holds a title, a request and the calls it must cause, in order. The delay of a
    /// request is part of the later times: the cake goes at 1.3, which is 0.1 plus 1.2 s. Pieces
    /// carry their type from bit 5, so a pinata, type 4, is 128. Ice starts at bit 23, so two
    /// layers on piece 1 are 2 * 8388608 + 1 = 16777217.
    /// </summary>
    public static TheoryData<string, Action<IGameFieldLogicController>, string> Hits => new()
    {
        {
            "a statue that stands trembles first", c => c.Effects.Obstacles.UpdateStatue(5, Cell(GameFieldCellData.TYPE.STATUE, 1), 0.1f),
            "ShowCellShakeAnimation(5, 0.1) UpdateCell(5, 69, 0.25)"
        },
        { "a broken one does not", c => c.Effects.Obstacles.UpdateStatue(5, Cell(GameFieldCellData.TYPE.REGULAR), 0.1f), "UpdateCell(5, 1, 0.1)" },
        {
            "flowers hide while they grow", c => c.Effects.Obstacles.UpdateFlowerbed(5, Cell(GameFieldCellData.TYPE.FLOWER_BED, 2), 0.1f),
            "HideCell(5, 0.1) UpdateCell(5, 134, 0.667) ShowCell(5, 0.667) StopCellShakeAnimation(5, 0)"
        },
        { "the last of a cake is still seen", c => c.Effects.Obstacles.UpdateCake(5, 0, 0.1f), "UpdateCake(5, 0, 0.1) RemoveCake(5, 1.3)" },
        { "a towel rolls up to its end", c => c.Effects.Covers.UpdateTowel(5, 0, 0.1f), "UpdateTowel(5, 0, 0.1) RemoveTowel(5, 0.16)" },
        { "water keeps its floater", c => c.Effects.Machines.UpdateWater(5, true, Cell(GameFieldCellData.TYPE.REGULAR), 0.1f), "UpdateCell(5, 1, 0.1)" },
        {
            "water dries up", c => c.Effects.Machines.UpdateWater(5, false, Cell(GameFieldCellData.TYPE.REGULAR), 0.1f),
            "UpdateCell(5, 1, 0.1) UpdateFloater(5, 0, False, 0.1) ground(5, 0.19, WATER)"
        },
        {
            "the last glass leaves the ground", c => c.Effects.Covers.UpdateGlass(5, Cell(GameFieldCellData.TYPE.REGULAR), false, 0.1f),
            "UpdateCell(5, 1, 0.1) ground(5, 0.1, GLASS)"
        },
        {
            "a hidden cell without a piece", c => c.Effects.Covers.RemoveHiddenField(5, Cell(GameFieldCellData.TYPE.BOX, 2, color: 3), uint.MaxValue, 0.1f),
            "ground(5, 0.1, HIDDEN_FIELD) ground(5, 0.1, HIDDEN_FIELD_MASK) ground(5, 0.1, FIELD) UpdateColorBoxCell(5, 2, 0.1, False)"
        },
        {
            "a pinata shows its last hit and bursts later", c => c.Effects.Pieces.DestroyChip(5, 0.1f, (uint)TYPE.PINATA << 5, true, false),
            "UpdateChip(5, 128, 0.1) ShowChipDestroyAnimation(5, 0.1) DestroyChip(5, 0.7, True)"
        },
        { "one layer of ice does not tremble", c => c.Effects.Pieces.UpdateChip(5, 1 | 1 << 23, 0), "UpdateChip(5, 8388609, 0)" },
        { "two layers do", c => c.Effects.Pieces.UpdateChip(5, 1 | 2 << 23, 0), "UpdateChip(5, 16777217, 0) ShowChipShakeAnimation(5, 0, 0.2, 0.25, 10)" },
    };

    [Theory]
    [MemberData(nameof(Hits))]
    public void Every_hit_is_shown_in_order_in_the_next_frame(string _, Action<IGameFieldLogicController> hit, string expected)
    {
        Ask(hit);
        // Nothing may reach a view during the request itself, as it has to wait for the next
        // frame. An empty list here also means that the constructor left no records to spoil the
        // comparison.
        Assert.Empty(_shown.Calls);
        _game.Step();
        Assert.Equal(expected, string.Join(' ', _shown.Calls));
    }

    [Fact]
    public void Lists_may_change_after_the_call_and_late_calls_are_dropped()
    {
        var moves = new List<(int, int, uint)> { (0, 1, 0), (1, 0, 0) };
        Ask(rules =>
        {
            rules.Effects.Pieces.ReshuffleChips(moves, true);
            // The list is emptied before a frame has run, yet both moves are expected below. A
            // controller that kept a reference to the caller's list would show none.
            moves.Clear();
            rules.Effects.Pieces.SetChipCoverStatus(3, false, 0.2f);
        });
        _game.Step();
        Assert.Equal("ReshuffleChips([(0, 1, 0) (1, 0, 0)])", Assert.Single(_shown.Calls));
        // The delay of 0.2 s passes before the view is called, which is why the recorded text has
        // no time in it. At 60 frames a second the 11 frames so far make 0.18 s, too early; five
        // more make 0.27 s.
        _game.Step(10);
        Assert.Single(_shown.Calls);
        _game.Step(5);
        Assert.Equal("SetChipCoverStatus(3, False)", _shown.Calls[^1]);
        Ask(static rules => rules.Effects.Covers.UpdateCell(1, 1, 0));
        // One request is still waiting at this point and another follows. Neither may be carried
        // out, so the count stays at the two calls seen above.
        _control.Dispose();
        Ask(static rules => rules.Effects.Covers.UpdateCell(2, 1, 0));
        _game.Step(10);
        Assert.Equal(2, _shown.Calls.Count);
    }

    [Fact]
    public void Moves_are_shown_once_until_the_player_does_something()
    {
        var move = new PossibleMoveResult { Parts = { new(PossibleMoveData.MoveType.Match, 0, 1, 1, [1, 2, 3], TYPE.COLOR, TYPE.COLOR) } };
        _control.Status = GameStatus.PLAY;
        // The booster is chosen after the hint was asked for but before the frame, so the hint is
        // dropped and just the cancelling is seen. Hints stay off while the booster is active.
        Assert.Equal("CancelHints:0", Show(1, () => _control.InputController.ActivateBooster(BoosterType.BOOSTER_1, static (_, _) => { })));
        Assert.Equal("", Show(1));
        _control.InputController.DeActivateBooster();
        // Of five moves three are shown. Asking again brings nothing until the hints are
        // cancelled.
        Assert.Equal("ShowHints:3", Show(5));
        Assert.Equal("", Show(1));
        _control.Hints.CancelHints();
        Assert.Equal("CancelHints:0 ShowHints:1", Show(1));

        string Show(int count, Action? meanwhile = null)
        {
            Ask(rules => rules.ShowHints([.. Enumerable.Repeat(move, count)]));
            meanwhile?.Invoke();
            _game.Step();
            // Shortens each record to its name and the number of times "match=" occurs in it,
            // which stands for the number of moves. Clearing the list afterwards lets the next
            // call see what happened since, such as a CancelHints made between two calls.
            string calls = string.Join(' ', _shown.Calls.Select(static call => $"{call.Split('(')[0]}:{call.Split("match=").Length - 1}"));
            _shown.Calls.Clear();
            return calls;
        }
    }

    /// <summary>
    /// Each row holds a game status, an event and the goals it must raise. One event can raise
    /// several goals: two bombs together give UseBomb:2 and UseAnySpecChips:2 besides the goals for
    /// the match itself. An empty text demands that nothing is counted, as for an automatch in
    /// REPLAY.
    /// </summary>
    public static TheoryData<GameStatus, Action<IGameFieldLogicController>, string> Counted => new()
    {
        { GameStatus.PLAY, c => c.Effects.Pieces.DestroyChip(0, 0, 6, true, false), "Flower" },
        { GameStatus.MT, c => c.Effects.Pieces.DestroyChip(0, 0, 2, true, false), "AppleMT" },
        { GameStatus.END, c => c.Effects.Pieces.DestroyChip(0, 0, 1 | 1 << 20, true, false), "LeafMT TagCollect" },
        {
            GameStatus.PLAY, c => c.AdditionalGoalSpecChipActivation(TYPE.BOMB, SPEC_LOGIC.LINE_BOMB),
            "MatchAnySpecChipsWithAnySpecChips MatchSweeperWithBomb UseSweeper UseBomb UseAnySpecChips:2 MatchBombWithAnySpecChip MatchSweeperWithAnySpecChip"
        },
        {
            GameStatus.PLAY, c => c.AdditionalGoalSpecChipActivation(TYPE.BOMB, SPEC_LOGIC.BOMB_BOMB),
            "MatchAnySpecChipsWithAnySpecChips MatchBombWithBomb UseBomb:2 UseAnySpecChips:2 MatchBombWithAnySpecChip"
        },
        { GameStatus.MT, c => c.AdditionalGoalSpecChipActivation(TYPE.BOMB, SPEC_LOGIC.NONE), "" },
        { GameStatus.PLAY, c => c.AdditionalGoalAllBlockers(GoalData.GOAL_TYPE.BOX, 3), "AllBlockers:3 Block:3" },
        { GameStatus.PLAY, c => c.Effects.Specials.ShowCreateSpecChipVFX([], 0, 1, TYPE.FLY), "CreateRocket CreateAnySpecChips" },
        { GameStatus.PLAY, c => c.Effects.Covers.ShowChipUpdateVFX(0, 1 | 1 << 12, 1, 0), "AllBlockers" },
        { GameStatus.REPLAY, c => c.Effects.Turns.Automatch(3), "" },
    };

    [Theory]
    [MemberData(nameof(Counted))]
    public void Events_on_the_board_are_counted(GameStatus status, Action<IGameFieldLogicController> happening, string expected)
    {
        _control.Status = status;
        Ask(happening);
        _game.Step();
        // Lists the raised goals in the order of the enum, not of the events. All goal types are
        // looked at, so one raised by mistake fails the test just like a missing one. A count of 1
        // is written as the bare name.
        Assert.Equal(expected, string.Join(' ', Enum.GetValues<AdditionalGoalType>().Where(type => _level.AdditionalGoalCount(type) > 0)
            .Select(type => _level.AdditionalGoalCount(type) is > 1 and var count ? $"{type}:{count}" : $"{type}")));
    }
}
