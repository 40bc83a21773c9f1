using match3.model;

namespace autoplay.trial;

/// <summary>Lets bots play levels as often as requested.</summary>
public sealed class LevelJury(Match3Levels config, int games, int threads)
{
    /// <summary>With this many moves nearly every game is won, which shows how many moves the level needs.</summary>
    public const int ManyMoves = 60;

    const int FewestMoves = 5;

    // Games do not depend on the number of moves in the level file, only on the moves played.
    readonly Dictionary<(string, int, Player), LevelTrial> _played = [];

    public LevelTrial Play(LevelSource level, int moves, Player player = Player.Careful)
    {
        var key = (level.WithMoves(1).Text, moves, player);
        if (!_played.TryGetValue(key, out var trial))
            _played[key] = trial = LevelTrial.Play(level.Compile(), config, games, threads, moves, (int)player / 100f);
        return trial;
    }

    /// <summary>Lets the player for whom the level is meant play it.</summary>
    public LevelTrial PlayAsMeant(LevelSource level, int moves) => Play(level, moves, Road.PlayerAt(level));

    /// <summary>Returns a jury that plays fewer games, for a first impression.</summary>
    public LevelJury WithGames(int count) => new(config, count, threads);

    /// <summary>Sets the number of moves so that the share of won games is as close as possible to the given one, and adds a plan if requested.</summary>
    public LevelSource SetMoves(LevelSource level, double wantedWins, bool isPlanned = false)
    {
        var free = PlayAsMeant(level.WithoutCurve(), ManyMoves);
        var moves = Enumerable.Range(FewestMoves, ManyMoves - FewestMoves).MinBy(count => Math.Abs(free.WinsWithin(count) - wantedWins));
        if (isPlanned) return Adjust(count => LevelPlan.Write(level, free, count), wantedWins, moves);
        return LevelVerdict.HasCurve(level.Read()) ? Adjust(level.WithMoves, wantedWins, moves) : level.WithMoves(moves);
    }

    /// <summary>Finds the number of moves by playing, because a board that helps plays differently with every number.</summary>
    LevelSource Adjust(Func<int, LevelSource> withMoves, double wantedWins, int moves)
    {
        const int reach = 2;
        while (true)
        {
            var best = Enumerable.Range(moves - reach, 2 * reach + 1).Where(count => count >= FewestMoves)
                .MinBy(count => Math.Abs(PlayAsMeant(withMoves(count), count).WinsWithin(count) - wantedWins));
            if (Math.Abs(best - moves) < reach) return withMoves(best);
            moves = best;
        }
    }
}
