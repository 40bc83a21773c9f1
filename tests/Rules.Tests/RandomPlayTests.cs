/*
 * Plays 100 random actions for each of five seeds on an open and an obstructed board, and checks
 * the whole board after each. Specials are planted before an action, so that blasts and falls mix.
 * CheckRest fails with the cell, the move, the seed and a picture of the board, and as the seed
 * feeds both the board and the actions, a failure can be repeated. The totals go to the test
 * output.
 */
using System.Diagnostics;
using match3.model;
using Xunit.Abstractions;

namespace tests;

/// <summary>Random moves on boards with everything that affects falling pieces. The board must always come to rest in a valid state.</summary>
public class RandomPlayTests(ITestOutputHelper output)
{
    const string Open = """
        ?/gen ?/gen ?/gen ?/gen ?/gen ?/gen ?/gen ?/gen ?/gen
        ? ? ? ? ? ? ? ? ?
        ? ? ? ? ? ? ? ? ?
        ? ? ? ? ? ? ? ? ?
        ? ? ? ? ? ? ? ? ?
        ? ? ? ? ? ? ? ? ?
        ? ? ? ? ? ? ? ? ?
        ? ? ? ? ? ? ? ? ?
        ? ? ? ? ? ? ? ? ?
        """;

    /// <summary>
    /// Holes, boxes and covered pieces block the straight way down, so pieces have to find a way
    /// around them.
    /// </summary>
    const string Obstructed = """
        ?/gen ?/gen # ?/gen ?/gen ?/gen # ?/gen ?/gen
        ? ? ? ? ? ? ? ? ?
        ? BOX2 BOX1 ? ?/chain ? BOX1 BOX1 ?
        ? ? ? ? ? ? ? ? ?
        ? ? # # ? # # ? ?
        ? ? ? ? ?/ice ? ? ? ?
        BOX1 ? ? ?/amber ? ? ? ? BOX3
        ? ? ? ? ? ? ? ? ?
        ? ? ? ? ? ? ? ? ?
        """;

    [Theory]
    [InlineData(Open)]
    [InlineData(Obstructed)]
    public void The_board_comes_to_rest_in_a_valid_state(string text)
    {
        GameFieldChipData.TYPE[] specials =
            [GameFieldChipData.TYPE.BOMB, GameFieldChipData.TYPE.LINEAR, GameFieldChipData.TYPE.MULTI, GameFieldChipData.TYPE.FLY];
        var watch = Stopwatch.StartNew();
        var moves = 0;
        var time = 0.0;
        for (int seed = 1; seed <= 5; seed++)
        {
            // The large number of moves keeps the level from ending during the 100 actions.
            var board = new TextBoard(text, level => level.MovesCount = 10000, seed: seed);
            // Even seeds play with the golden multi, odd ones without.
            board.Screen.GoldenMultiActive = seed % 2 == 0;
            var random = new Random(seed);
            for (int i = 0; i < 100; i++)
            {
                // Values from 0 to 7 leave room for a neighbour on the 9 by 9 board: x + 1 and y +
                // 1 are at most 8.
                var (x, y) = (random.Next(8), random.Next(8));
                // 0 swaps with the piece on the right, 1 with the one below.
                var down = random.Next(2);
                for (int special = 0; special < 3; special++)
                {
                    var place = random.Next(board.Core.FieldArea);
                    // Replaces existing pieces without protection. Empty cells and obstacles fail
                    // the pattern, so up to three specials appear per action.
                    if (board.Core.Chips[place] is { HasProtects: false })
                        board.Core.Chips[place] = new GameFieldChipData(specials[random.Next(4)]) { orientation = (uint)random.Next(2) };
                }
                if (random.Next(10) == 0) board.Tap((x, y));
                else board.Swap((x, y), (x + 1 - down, y + down));
                CheckRest(board, seed, i);
            }
            moves += board.Core.MovesSpent;
            time += board.Core.Time;
        }
        output.WriteLine($"{moves} moves, {time:F0} s of play in {watch.Elapsed.TotalSeconds:F2} s");
    }

    static void CheckRest(TextBoard board, int seed, int move)
    {
        var core = board.Core;
        for (int i = 0; i < core.FieldArea; i++)
        {
            var rests = core.Chips[i] is null or { Idle: true, IsFalling: false };
            // Just regular cells must hold a piece. Holes, whose cell is null, and obstacles may
            // be without one.
            var isFilled = core.Chips[i] != null || core.Cells[i] is not { type: GameFieldCellData.TYPE.REGULAR };
            // A step of 1 looks along the row, a step of FieldWidth down the column.
            var isMatched = IsMatched(i, 1) || IsMatched(i, core.FieldWidth);
            if (!rests || !isFilled || isMatched) Assert.Fail($"cell {i} after move {move} of seed {seed}\n{board}");
        }

        // The first test keeps a row from running into the next: at width 9, index 7 would compare
        // 7, 8 and 9, and 9 starts a new row. Columns cannot wrap, so the end of the board is
        // their one limit.
        bool IsMatched(int index, int step) =>
            (step > 1 || index % core.FieldWidth < core.FieldWidth - 2) && index + 2 * step < core.FieldArea
            && core.Chips[index] is { CanMatch: true, color: var color }
            && core.Chips[index + step] is { CanMatch: true } second && second.color == color
            && core.Chips[index + 2 * step] is { CanMatch: true } third && third.color == color;
    }
}
