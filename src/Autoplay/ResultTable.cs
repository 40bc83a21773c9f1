using System.Globalization;
using match3.model;
using match3.rules.autoplay;

namespace autoplay;

/// <summary>Shows how hard levels are for a player with the level's own moves. The bots have more, so that every game gives a result.</summary>
sealed class ResultTable
{
    readonly List<string> _rows = [];

    public void Add(BatchAutoplayRecord played)
    {
        var level = LevelFile.Read(played.LevelData!, played.LevelName);
        // After an interruption there are attempts without a move.
        var attempts = played.Records.FindAll(static attempt => attempt.MovesSpent > 0);
        if (attempts.Count == 0) return;
        var wins = attempts.FindAll(attempt => attempt.Status == LevelData.END_RESON.WIN);
        var own = wins.FindAll(attempt => attempt.MovesSpent <= level.OriginMovesCount);
        var difficulty = level.difficult switch { 1 => "hard", 2 => "very hard", _ => "" };
        double left = Average(own, attempt => level.OriginMovesCount - attempt.MovesSpent), needed = Average(wins, attempt => attempt.MovesSpent);
        int reshuffles = attempts.Sum(attempt => attempt.Reshuffles), errors = attempts.Sum(attempt => attempt.Errors);
        _rows.Add(string.Create(CultureInfo.InvariantCulture, $"{Path.GetFileNameWithoutExtension(played.LevelName),-18}{difficulty,-10}")
            + string.Create(CultureInfo.InvariantCulture, $"{level.OriginMovesCount,5}{100.0 * own.Count / attempts.Count,7:F1} %{left,7:F1}{needed,8:F1}")
            + $"{Percentile(wins, 0.4),5}{Percentile(wins, 0.6),5}{Percentile(wins, 0.85),5}{Percentile(wins, 0.95),5}"
            + $"{attempts.Count - wins.Count,7}{reshuffles,8}{errors,7}");
    }

    public void Print()
    {
        if (_rows.Count == 0) return;
        Console.WriteLine("level                       moves    won     left  needed  40%  60%  85%  95%   lost  reshuf errors");
        foreach (var row in _rows) Console.WriteLine(row);
    }

    static double Average(List<AutoplayRecord> attempts, Func<AutoplayRecord, int> value) => attempts.Count == 0 ? 0 : attempts.Average(value);

    /// <summary>Returns the number of moves that was enough for the given share of all wins.</summary>
    static int Percentile(List<AutoplayRecord> wins, double part) =>
        wins.Count == 0 ? 0 : wins.Select(attempt => attempt.MovesSpent).Order().ElementAt((int)Math.Ceiling(wins.Count * part) - 1);
}
