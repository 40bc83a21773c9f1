/*
 * Checks the game that is played as text. Play starts a new game with the same arguments each time
 * and applies the given moves, so a longer game is reached by repeating the earlier moves and
 * adding one. MovesIn reads the possible moves from the printed text, which lets the cases play
 * without knowing the random pieces.
 */
using System.Text.RegularExpressions;
using autoplay;
using autoplay.trial;
using match3.model;

namespace tests;

/// <summary>Levels that are played move by move in a terminal.</summary>
public class TextGameTests
{
    const string Level = """
        moves 2
        colors grvy
        goals BOX all, r 90

        board
          . . . . . .
          . . . . . .
          . . . . . .
          # BOX2:r/glass . */ice ruby1 BOX1
        """;

    static (string text, string? fault) Play(params string[] moves)
    {
        var output = new StringWriter();
        var fault = new TextGame(new LevelSource("1.level", Level).Read(), new Match3Levels(), 5, moves, output).Run();
        return (output.ToString(), fault);
    }

    static string[] MovesIn(string text) =>
        [.. Regex.Matches(text, @"^  ([a-f]\d-[a-f]\d) ", RegexOptions.Multiline).Select(line => line.Groups[1].Value)];

    [Fact]
    public void The_listed_moves_can_be_played_to_the_end()
    {
        var (start, _) = Play();
        Assert.Matches(@"4 # +BOX2:r/glass1 +[grvy] +\*/ice1 +ruby1 +BOX1", start);
        Assert.Contains("2 moves left: BOX 0/1, r 0/90", start);
        // The move is taken from the listing, since the dots are filled at random.
        var first = MovesIn(start)[0];
        var (next, fault) = Play(first);
        Assert.Null(fault);
        Assert.Contains("1 moves left", next);
        // A swap has the same name in both directions.
        Assert.Equal(next.Split("moves left")[1], Play(string.Join('-', first.Split('-').Reverse())).text.Split("moves left")[1]);
        // The second move uses up the limit of 2 while 90 red pieces are still far away, so the
        // game is lost.
        Assert.Contains("LOSE, 0 moves left", Play(first, MovesIn(next)[0]).text);
    }

    [Fact]
    public void An_impossible_move_stops_the_game()
    {
        // A box stands in b4, and it cannot be swapped.
        var (text, fault) = Play("b4-b3");
        Assert.Equal("b4-b3 is not a possible move", fault);
        Assert.Contains("2 moves left", text);
    }
}
