/*
 * Checks on small text boards how a match, a line and a bomb carry carpet to further cells, and
 * that the carpet goal counts the newly covered ones.
 */
using match3.model;

namespace tests;

public class CarpetTests
{
    static TextBoard Board(string text) =>
        new(text, level => level.goals.Add(new GoalData { type = GoalData.GOAL_TYPE.CARPET, count = 5 }));

    [Fact]
    public void A_match_that_touches_carpet_spreads_it_over_its_cells()
    {
        // The red match covers three cells, one of which has carpet already, so the goal advances
        // by two.
        var board = Board("""
            r/carpet r g v/carpet
            v        b r y
            """).Swap((2, 1), (2, 0));
        board.Shows("""
            ./carpet ./carpet ./carpet v/carpet
            v        b        g        y
            """);
        Assert.Equal(2, board.Reached(0));
    }

    [Fact]
    public void A_line_takes_carpet_along_from_where_it_meets_it() => Board("""
        - v b/carpet BOX1 g r
        """).Tap((0, 0)).Shows("""
        . . ./carpet . ./carpet ./carpet
        """);

    [Fact]
    public void A_blast_spreads_carpet_only_when_it_starts_on_it()
    {
        // The bomb in column 2 reaches columns 0 to 4, so the carpet in column 5 lies just beyond
        // it.
        const string row = "v b {0} g r";
        Board(string.Format(row, "*/carpet")).Tap((2, 0)).Shows("./carpet ./carpet ./carpet ./carpet ./carpet");
        Board(string.Format(row, "*") + " v/carpet").Tap((2, 0)).Shows(". . . . . v/carpet");
    }
}
