/*
 * Turns verdicts into the columns and tables that RoadCheck prints. Print groups the verdicts by
 * tens or by kind and uses DescribeGames for the columns about games, which RoadCheck also uses
 * for single levels. Bonus levels are left out of those columns, but count in the others.
 */
using System.Globalization;
using match3.model;

namespace autoplay.trial;

/// <summary>Statistics of many levels.</summary>
static class RoadTable
{
    const int Ten = 10;

    /// <summary>Returns the share of all wins, careful and careless, with one to four moves left.</summary>
    public static double NarrowWins(IEnumerable<LevelVerdict> verdicts)
    {
        var levels = verdicts.Where(verdict => verdict.Collected == null).ToList();
        // Dividing the sums gives levels with more wins more weight than averaging each level's
        // share would. Narrow wins of 0.45 among wins of 0.6 and 0.3 give 50 %. Without any wins,
        // the tiny divisor makes the result 0 instead of NaN.
        return levels.Sum(level => level.NarrowWins) / Math.Max(levels.Sum(level => level.Wins + level.CarelessWins), double.Epsilon);
    }

    /// <summary>Returns a table's columns about the games at these levels.</summary>
    public static string DescribeGames(IReadOnlyCollection<LevelVerdict> levels) => string.Create(CultureInfo.InvariantCulture,
        $"{levels.Average(level => level.Wins),6:P0}{levels.Average(level => level.CarelessWins),10:P0}{NarrowWins(levels),10:P0}"
        + $"{levels.Average(level => level.LeftOnStreak),16:P0}");

    /// <summary>Prints a line for every ten levels and for each other kind, and one for each mechanic.</summary>
    public static void Print(IReadOnlyList<LevelVerdict> verdicts)
    {
        Write($"");
        Write($"                    levels   won  carelessly  narrowly  left on streak  covered  layers in");
        foreach (var group in verdicts.GroupBy(NameGroup))
        {
            var levels = group.Where(verdict => verdict.Collected == null).ToList();
            // Average throws on an empty list of plain numbers, so a group with only bonus levels
            // gets blanks as wide as the four columns: 6 + 10 + 10 + 16 = 42. LeftOnStreak may be
            // null; its average skips nulls and prints as blanks if nothing is left.
            var wins = levels.Count == 0 ? new string(' ', 42) : DescribeGames(levels);
            Write($"{group.Key,-20}{group.Count(),6}{wins}{group.Average(level => level.Shape.Covered),9:P0}{group.Count(level => level.Shape.Layered > 0),9}");
        }
        Write($"");
        foreach (var mechanic in verdicts.SelectMany(verdict => verdict.Level.MechanicsList().Select(mechanic => (mechanic, verdict.Source.Name)))
                     .Where(found => found.mechanic != LevelData.Mechanics.COLOR).GroupBy(found => found.mechanic).OrderByDescending(found => found.Count()))
            Write($"{mechanic.Key,-14}{mechanic.Count(),4}   {string.Join(' ', mechanic.Select(found => found.Name))}");
        Write($"");
    }

    /// <summary>
    /// Names of other levels lose digits and underscores at both ends, so that those differing only
    /// in their number share a line.
    /// </summary>
    static string NameGroup(LevelVerdict verdict) => verdict.Source switch
    {
        { Number: > 0 and var number } => NameTen(number),
        { HighNumber: > 0 and var number } => $"high {NameTen(number)}",
        var source => source.Name.Trim('0', '1', '2', '3', '4', '5', '6', '7', '8', '9', '_'),
    };

    /// <summary>
    /// Subtracting one first keeps a multiple of ten at the end of its group: 60 gives "51 to 60",
    /// and 61 gives "61 to 70".
    /// </summary>
    static string NameTen(int number) => string.Create(CultureInfo.InvariantCulture, $"{(number - 1) / Ten * Ten + 1} to {(number - 1) / Ten * Ten + Ten}");

    static void Write(FormattableString line) => Console.WriteLine(line.ToString(CultureInfo.InvariantCulture));
}
