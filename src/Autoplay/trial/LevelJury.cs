using match3.model;

namespace autoplay.trial;

/// <summary>Bots that play levels as often as was asked for.</summary>
public sealed class LevelJury(Match3Levels config, int games, int threads)
{
    /// <summary>With this many moves nearly every game ends with a win, and tells how many moves the level needs.</summary>
    public const int ManyMoves = 60;

    const int FewestMoves = 5;

    // Games do not depend on the moves that a level says, only on those that were played.
    readonly Dictionary<(string, int, Player), LevelTrial> _played = [];

    public LevelTrial Play(LevelSource level, int moves, Player player = Player.Careful)
    {
        var key = (level.WithMoves(1).Text, moves, player);
        if (!_played.TryGetValue(key, out var trial))
            _played[key] = trial = LevelTrial.Play(level.Compile(), config, games, threads, moves, (int)player / 100f);
        return trial;
    }

    /// <summary>A jury for a first look.</summary>
    public LevelJury WithGames(int count) => new(config, count, threads);

    /// <summary>Gives the level the moves with which the wanted part of the games is won, as nearly as possible, and a plan if it is to have one.</summary>
    public LevelSource SetMoves(LevelSource level, double wantedWins, bool isPlanned = false)
    {
        var free = Play(level.WithoutCurve(), ManyMoves);
        var moves = Enumerable.Range(FewestMoves, ManyMoves - FewestMoves).MinBy(count => Math.Abs(free.WinsWithin(count) - wantedWins));
        if (isPlanned) return Adjust(count => LevelPlan.Write(level, free, count), wantedWins, moves);
        return LevelVerdict.HasCurve(level.Read()) ? Adjust(level.WithMoves, wantedWins, moves) : level.WithMoves(moves);
    }

    /// <summary>Looks for the moves by playing: a board that helps plays another game with every number of them.</summary>
    LevelSource Adjust(Func<int, LevelSource> withMoves, double wantedWins, int moves)
    {
        const int reach = 2;
        while (true)
        {
            var best = Enumerable.Range(moves - reach, 2 * reach + 1).Where(count => count >= FewestMoves)
                .MinBy(count => Math.Abs(Play(withMoves(count), count).WinsWithin(count) - wantedWins));
            if (Math.Abs(best - moves) < reach) return withMoves(best);
            moves = best;
        }
    }
}
