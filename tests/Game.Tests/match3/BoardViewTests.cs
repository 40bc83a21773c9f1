/*
 * Checks what the board shows against what its rules hold. Some tests play random moves and
 * compare each piece, then the whole picture, with a view built afresh; others call the view
 * directly with overlapping delays, or watch falls, hints and clean-up over time. Cells are
 * numbered row by row from the first cell of the text, so in a board five wide, cell 7 is the
 * third of the second row. Times are counted in the frames of Board, mostly 1/60 second.
 */
using System.Numerics;
using engine.scene;
using match3.model;
using match3.rules.search;
using match3.view;

namespace tests.match3;

/// <summary>The view of a board always matches the rules.</summary>
public sealed class BoardViewTests
{
    const string Plain = """
          . . . . . . .
          . . . . . . .
          . . # . . . .
          . . . . . . .
          . . . . . . .
          . . . . . . .
          . . . . . . .
        """;

    /// <summary>
    /// Swapping the first two cells puts an r on top of the two in the second column, which
    /// completes a vertical match and starts the fall that Watch records.
    /// </summary>
    const string Cascade = """
          r g r v y
          v r g y v
          r r y g v
          y y g v g
          g v y y r
        """;

    /// <summary>
    /// Nine cells wide, which gives the indices the tests use: CAKE is at 2 * 9 + 1 = 19, and the
    /// water with the floater at 6 * 9 + 8 = 62.
    /// </summary>
    const string Obstructed = """
          . . . . . . . . .
          . BOX2 BOX1 . ./chain . BOX1 BOX1 .
          . CAKE " . FRIDGE " . STATUE3 .
          . " " . " " . BOX1:r .
          . . # # . # # . .
          . . . ./ice2 . . ./amber2 . .
          WATER1 . . coconut2 ice_cream3 . oyster1 geode2 WATER2/floater
          . . ./cloud . . . ./hidden . .
          . ./glass2 ./glass . . . . ./hard .
        """;

    [Fact]
    public void A_plain_board_matches_the_rules_after_random_moves() => PlayAndCompare(new Board(Plain));

    [Fact]
    public void Every_obstacle_matches_the_rules_after_random_moves() => PlayAndCompare(Board.OfGallery("everything"));

    [Fact]
    public void The_first_hit_removes_the_lid_of_a_box_of_sweets_permanently()
    {
        using var board = new Board(Obstructed);
        // Looked up while it is still active, because FindActive could not find it after the first
        // hit.
        var lid = board.Field.AllBelow<CakeViewController>().Single().Node.FindActive("lid")!;
        Expect(open: false, () => board.View.ShowCakeTapAnimation(19));
        Expect(open: true, () => board.View.UpdateCake(19, 9, 0));
        Expect(open: true, () => board.View.ShowCakeTapAnimation(19));
        Expect(open: true, () => board.View.UpdateCake(19, 8, 0));

        // Each call gets 0.6 seconds to play out, so the lid is judged at rest. A tap on the
        // untouched box must leave it on, and a tap after the first hit must not bring it back.
        void Expect(bool open, Action happens)
        {
            happens();
            board.StepFor(0.6f);
            Assert.Equal(!open, lid.Active);
        }
    }

    [Fact]
    public void A_duck_that_has_left_does_not_come_back_with_a_hit_that_is_shown_later()
    {
        using var board = new Board(Obstructed);
        // Water without a visible duck yields null, which OfType drops, so Single also proves that
        // exactly one duck is there.
        var duck = board.Field.AllBelow<FloaterViewController>().Select(static water => water.Node.FindActive("duck")).OfType<Node>().Single();
        // The update still reports a duck but is due only after 0.1 seconds, when the duck has
        // already been hidden. The 0.3 seconds below outlast it.
        board.View.UpdateFloater(62, 1, haveDuck: true, delay: 0.1f);
        board.View.HideFloater(62, 0);
        board.StepFor(0.3f);
        Assert.False(duck.Active);
    }

    [Fact]
    public void A_chest_that_is_opened_before_its_mark_appears_is_not_marked()
    {
        using var board = new Board("  . CHEST . .\n  . . . .");
        // Effects from the opening must be over, since the test counts the active ones at the end.
        board.StepUntilRest();
        // The mark is due after 0.5 seconds, but the later call with -1 is due after 0.1 and must
        // cancel it. One second covers both.
        board.View.HintChestTarget(0.5f, 1);
        board.View.HintChestTarget(0.1f, -1);
        board.StepFor(1);
        Assert.Equal(0, board.Effects.ActiveCount);
    }

    [Theory]
    [InlineData('^')]
    [InlineData('-')]
    public void A_piece_swapped_into_the_gap_of_a_waiting_pair_stays_on_the_board(char partner)
    {
        // In one of these games, the pair begins during the last swap.
        for (float pause = 0.4f; pause < 0.7f; pause += 0.06f)
        {
            // A new board for each pause, because the last swap has to meet the waiting pair at a
            // different moment each time.
            using var board = new Board($"""
                  r g v y b
                  g v {partner} @ r
                  v y g b v
                  y b r g y
                """);
            // Cells 7 and 8 hold the partner and the @, so this swap joins the two specials into a
            // pair.
            Assert.True(board.Core.TrySwap(7, 8));
            board.StepFor(0.25f);
            // Pairs wait longer while other pieces move.
            Assert.True(board.Core.TrySwap(0, 1));
            board.StepFor(pause);
            // Moves the g from the cell below into cell 7. The result is not checked, because
            // depending on the pause the swap may be refused; either way no cell may end up empty
            // or busy.
            board.Core.TrySwap(12, 7);
            board.StepUntilRest();
            Assert.All(board.Core.Chips, static chip => Assert.True(chip is { Idle: true }, $"{chip}"));
        }
    }

    /// <summary>
    /// Takes over the board and disposes it. The fixed seed makes each run play the same moves, so
    /// the move number in a failure can be reproduced.
    /// </summary>
    static void PlayAndCompare(Board board)
    {
        using var _ = board;
        var random = new Random(1);
        for (int move = 0; move < 40; move++)
        {
            PlaceSpecials(board, random);
            Play(board, random);
            Compare(board, move);
            Assert.Equal(0, board.Effects.ActiveCount);
            // The arguments are evaluated from left to right, so the frame that DescribeReopened
            // steps has passed before the real board is described.
            Assert.Equal(board.DescribeReopened(), board.Describe());
        }
    }

    /// <summary>
    /// Puts a random special in place of a random piece, so that specials take part more often than
    /// matches alone would allow. Nothing happens if the cell drawn holds no plain coloured piece,
    /// or one that is protected or covered.
    /// </summary>
    static void PlaceSpecials(Board board, Random random)
    {
        var types = new[] { GameFieldChipData.TYPE.BOMB, GameFieldChipData.TYPE.LINEAR, GameFieldChipData.TYPE.MULTI, GameFieldChipData.TYPE.FLY };
        int index = random.Next(board.Core.FieldArea);
        if (board.Core.Chips[index] is not { type: GameFieldChipData.TYPE.COLOR, HasProtects: false } || board.Core.IsCovered(index)) return;
        var special = new GameFieldChipData(types[random.Next(types.Length)]) { orientation = (uint)random.Next(2), grade = 1 };
        // Writing to the core does not tell the view, so the view is changed by hand to match. The
        // old piece is removed without animation before the new one is added to the same cell.
        board.Core.Chips[index] = special;
        board.View.DestroyChip(index, 0, needAnimation: false);
        board.View.AddChip(index, special.GetData(), 0, startup: true);
    }

    static void Play(Board board, Random random)
    {
        var moves = PossibleMovesSearcher.Search(board.Core, activateByTapOnly: true);
        if (moves.Count == 0) board.Core.ReshuffleIfStuck();
        else
        {
            // Equal ends mean a special that is activated by a tap. A move that the search offers
            // must be accepted by the rules, hence the assertion.
            var move = moves[random.Next(moves.Count)];
            Assert.True(move.From == move.To ? board.Core.TryActivateByTap(move.From) : board.Core.TrySwap(move.From, move.To));
        }
        board.StepUntilRest();
    }

    static void Compare(Board board, int move)
    {
        // Keyed by exact position, so two pieces in one place already fail here. Each cell then
        // takes out its own piece, and what is left at the end belongs to no cell.
        var shown = board.Pieces.ToDictionary(static piece => piece.Node.LocalPosition);
        for (int i = 0; i < board.Core.FieldArea; i++)
        {
            var chip = board.Core.Chips[i];
            bool isShown = shown.Remove(Board.PositionOf(i), out var piece);
            if (chip == null || chip.type == GameFieldChipData.TYPE.FLOATER) Assert.False(isShown, $"After move {move} there is a piece too many in cell {i}");
            else
            {
                Assert.True(isShown, $"After move {move} no piece is seen in cell {i}, where there is {chip}");
                // The chip of the rules goes through its packed data too, so that both sides hold
                // only what that data carries and can be compared as text.
                Assert.Equal(new GameFieldChipData(chip.GetData()).ToString(), new GameFieldChipData(piece!.Data).ToString());
                // A scale other than one would be left over from an animation.
                Assert.Equal(Vector2.One, piece.Node.Scale);
            }
        }
        Assert.Empty(shown);
    }

    [Fact]
    public void Pieces_that_fall_in_one_column_keep_their_distance()
    {
        using var board = new Board(Plain);
        for (int move = 0; move < 10; move++)
        {
            var hints = PossibleMovesSearcher.Search(board.Core, activateByTapOnly: true);
            // Neighbours in a row differ by 1, those in a column by the width of 7, and a tap by
            // 0. So cells 8 and 9 are a horizontal swap, and 8 and 15 a vertical one.
            var across = hints.Find(static hint => Math.Abs(hint.From - hint.To) == 1);
            var hint = across ?? hints[0];
            board.Core.TrySwap(hint.From, hint.To);
            // Pieces that are swapped vertically pass each other.
            board.StepUntilRest(across == null ? null : CheckDistances);
        }

        // Pieces that are just moving sideways have another X and form groups of their own. In a
        // sorted column it is enough to compare neighbours.
        void CheckDistances()
        {
            foreach (var column in board.Pieces.GroupBy(static piece => piece.Node.LocalPosition.X))
            {
                float[] heights = [.. column.Select(static piece => piece.Node.LocalPosition.Y).Order()];
                for (int i = 1; i < heights.Length; i++)
                    Assert.True(heights[i] - heights[i - 1] > 100, $"Only {heights[i] - heights[i - 1]} between two pieces");
            }
        }
    }

    /// <summary>
    /// The three cases halve the frame rate, double the speed of the rules, and add a paused frame
    /// after each normal one. All must give the same positions at the same times of the rules.
    /// </summary>
    [Theory]
    [InlineData(1 / 30f, 1, false)]
    [InlineData(1 / 60f, 2, false)]
    [InlineData(1 / 60f, 1, true)]
    public void Pieces_fall_by_the_clock_of_the_rules(float frame, float speed, bool isPaused)
    {
        var expected = Watch(1 / 60f, 1, false);
        var actual = Watch(frame, speed, isPaused);
        // The swap itself has ended by then.
        for (int i = 6; i < expected.Count; i++)
        {
            // Comparing the counts comes first, because Zip silently stops at the end of the
            // shorter list.
            Assert.Equal(expected[i].Count, actual[i].Count);
            foreach (var (place, other) in expected[i].Zip(actual[i])) Assert.True(Vector2.Distance(place, other) < 2, $"At {i}: {place}, {other}");
        }
    }

    /// <summary>Returns the positions of pieces at certain times of a cascade.</summary>
    static List<List<Vector2>> Watch(float frame, float speed, bool isPaused)
    {
        // Samples are taken by the time of the rules and not by frames: 30 of them, 1/15 second
        // apart, up to about 1.93 seconds. At normal speed that is every fourth frame of 1/60
        // second, or every second frame of 1/30.
        const double tick = 1 / 15.0;
        // Static state that outlives the board, so it is set back to 1 even if an assertion
        // throws.
        GameFieldConfig.TimeScale = speed;
        try
        {
            using var board = new Board(Cascade);
            Assert.True(board.Core.TrySwap(0, 1));
            var places = new List<List<Vector2>>();
            while (places.Count < 30)
            {
                board.Step(frame);
                if (isPaused) board.Engine.StepPaused();
                // The small tolerance keeps a rounding error from delaying a sample by a frame.
                // Sorting by place pairs up the pieces of two runs regardless of the order of
                // their nodes.
                if (board.Core.ActualTime + 0.001 >= places.Count * tick)
                    places.Add(
                        [.. board.Pieces.Select(static piece => piece.Node.LocalPosition).OrderBy(static place => place.X).ThenBy(static place => place.Y)]);
            }
            return places;
        }
        finally
        {
            GameFieldConfig.TimeScale = 1;
        }
    }

    [Fact]
    public void Hints_take_turns_until_they_are_cancelled()
    {
        using var board = new Board(Plain);
        board.StepUntilRest();
        var (still, moves) = (board.Describe(), PossibleMovesSearcher.Search(board.Core, activateByTapOnly: true).ConvertAll(static move => move.Parts[0]));
        // The checks fall at 2.9, 3.5 and 9.5 seconds after this call: nothing yet, the first
        // hint, then the second. The board must look the same before the first hint and after
        // cancelling as it did at rest.
        board.View.ShowHints([moves[0], moves[1]]);
        board.StepFor(2.9f);
        Assert.Null(board.View.CurrentHint);
        Assert.Equal(still, board.Describe());

        board.StepFor(0.6f);
        Assert.Same(moves[0], board.View.CurrentHint);
        Assert.NotEqual(still, board.Describe());

        board.StepFor(6);
        Assert.Same(moves[1], board.View.CurrentHint);
        board.View.CancelHints();
        board.StepFor(0.5f);
        Assert.Null(board.View.CurrentHint);
        Assert.Equal(still, board.Describe());
    }

    /// <summary>Pairs of specials, each once; then moves that activate or create one; then matches. Repeats after three moves.</summary>
    [Theory]
    [InlineData("r r g r v y/b y v y b g/g b v g r v/v g y @ @ b/y r b v g y", "Merge MULTI, Activate MULTI, Activate MULTI, Merge MULTI")]
    [InlineData("r g - * ^ y/b y r b g v/g b v g r v/v g y b y b/y r b v g y", "Merge LINEAR, Merge BOMB, Activate BOMB, Merge LINEAR")]
    [InlineData("r r g r r y/b y r b g v/g b v g r v/v g y b y b/y r b v g y", "Create MULTI, Match COLOR, Match COLOR, Create MULTI")]
    [InlineData("r g v * v y/b y r b g v/g b v ^ r v/v g y b y b/y r b v g y", "Activate BOMB, Activate FLY, Match COLOR, Activate BOMB")]
    public void The_best_moves_are_shown_first(string rows, string expected)
    {
        // Slashes separate the rows. In the third case, swapping cell 2 with the r below it makes
        // five in a row, so creating a MULTI comes first.
        using var board = new Board(string.Join('\n', rows.Split('/').Select(static row => $"  {row}")));
        board.StepFor(3.5f);
        var shown = new List<string>();
        for (int i = 0; i < 4; i++)
        {
            // Read at 3.5, 9.4, 15.3 and 21.2 seconds, once during each hint. The fourth shows
            // that the sequence starts over.
            shown.Add($"{board.View.CurrentHint!.Type} {board.View.CurrentHint.SpecType}");
            board.StepFor(5.9f);
        }
        Assert.Equal(expected, string.Join(", ", shown));
    }

    [Fact]
    public void Hits_in_quick_succession_are_shown_in_order()
    {
        using var board = new Board("""
              BOX3 . . .
              . . . .
            """);
        var box = board.Core.Cells[0]!;
        // Copies the box through its packed data and changes only the grade, so each call stands
        // for one hit.
        uint Hit(uint grade) => new GameFieldCellData(box.GetData(allFields: true)) { grade = grade }.GetData(allFields: true);
        string Seen() => board.Describe().Single(static line => line.Contains("box")).Split(' ')[1];

        // The first hit is due after 0.3 seconds and the second after 0.1. At 0.2 seconds the
        // first must already show as box-2, and only then may box-1 follow; the shorter delay must
        // not let the second overtake it.
        board.View.UpdateCell(0, Hit(2), 0.3f);
        board.View.UpdateCell(0, Hit(1), 0.1f);
        Assert.Equal("box-3", Seen());
        board.StepFor(0.2f);
        Assert.Equal("box-2", Seen());
        board.StepFor(0.2f);
        Assert.Equal("box-1", Seen());
    }

    [Fact]
    public void Opening_and_leaving_leaves_nothing_behind()
    {
        using var board = new Board(Obstructed);
        var sizes = new List<(int Nodes, int Tweens)>();
        for (int i = 0; i < 10; i++)
        {
            var hint = PossibleMovesSearcher.Search(board.Core, activateByTapOnly: true)[0];
            board.Core.TrySwap(hint.From, hint.To);
            // Leave it in the middle of a cascade.
            board.StepFor(0.1f * i);
            // True for 1, 4 and 7, so restarts are mixed with seven full closings. Only those are
            // measured, because a restart keeps the effects and the ground.
            bool isRestart = i % 3 == 1;
            board.Close(isRestart);
            if (!isRestart) sizes.Add((Count(board.Engine.Root), board.Engine.Tweens.Count));
            board.Open(Obstructed, isRestart: isRestart);
        }
        // All seven measurements of nodes and tweens must agree, however far the cascade had gone.
        Assert.Single(sizes.Distinct());
    }

    static int Count(engine.scene.Node node) => 1 + node.Children.Sum(Count);

    /// <summary>
    /// Each pair of digits is one cell, so "12" becomes (1, 2). Five cells in a line promise a
    /// Multi, but five around a corner a Bomb.
    /// </summary>
    [Theory]
    [InlineData("00 10 01 11", SfFrameController.Promise.Rocket)]
    [InlineData("20 21 22 23", SfFrameController.Promise.Row)]
    [InlineData("00 10 20 30", SfFrameController.Promise.Column)]
    [InlineData("00 01 02 12 22", SfFrameController.Promise.Bomb)]
    [InlineData("00 10 20 30 40", SfFrameController.Promise.Multi)]
    [InlineData("00 10", SfFrameController.Promise.None)]
    public void A_hint_shows_the_special_that_its_shape_would_create(string cells, SfFrameController.Promise promise) =>
        Assert.Equal(promise, SfFrameController.GetPromise([.. cells.Split(' ').Select(static cell => (cell[0] - '0', cell[1] - '0'))]));
}
