using match3.model;

namespace autoplay.trial;

/// <summary>Bots that play levels as often as was asked for.</summary>
sealed class LevelJury(Match3Levels config, int games, int threads)
{
    /// <summary>So many that nearly every game ends with a win, and tells how many it needs.</summary>
    public const int ManyMoves = 60;

    public LevelTrial Play(LevelSource level, int moves) => LevelTrial.Play(level.Compile(), config, games, threads, moves);

    /// <summary>A jury for a first look.</summary>
    public LevelJury WithGames(int count) => new(config, count, threads);

    /// <summary>The moves with which the wanted part of the games is won; fails when no number of moves does it.</summary>
    public LevelSource SetMoves(LevelSource level, double wantedWins)
    {
        var free = Play(level.WithoutCurve(), ManyMoves);
        var moves = Nearest(free.WinsWithin);
        if (LevelVerdict.HasCurve(level.Read())) moves = Nearest(count => Math.Abs(count - moves) > 3 ? -1 : Play(level, count).WinsWithin(count));
        return level.WithMoves(moves);

        int Nearest(Func<int, double> wins) => Enumerable.Range(5, ManyMoves - 5).MinBy(count => Math.Abs(wins(count) - wantedWins));
    }
}
