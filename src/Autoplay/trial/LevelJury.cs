using match3.model;
using ChipType = match3.model.GameFieldChipData.TYPE;

namespace autoplay.trial;

/// <summary>Lets bots play levels as often as requested.</summary>
public sealed class LevelJury(Match3Levels config, int games, int threads)
{
    /// <summary>With this many moves nearly every game is won, which shows how many moves the level needs.</summary>
    public const int ManyMoves = 60;

    const int FewestMoves = 5;

    /// <summary>Consecutive wins put a firecracker, then also a bomb, and then also a crystal ball on the next board.</summary>
    static readonly uint[] StreakBoosters =
        [.. new[] { ChipType.LINEAR, ChipType.BOMB, ChipType.MULTI }.Select(type => new GameFieldChipData(type).GetData())];

    // Games do not depend on the number of moves in the level file, only on the moves played.
    readonly Dictionary<(string, int, Player, int), LevelTrial> _played = [];

    /// <param name="streak">Number of consecutive wins before this level, up to three.</param>
    public LevelTrial Play(LevelSource level, int moves, Player player = Player.Careful, int streak = 0)
    {
        var key = (level.WithMoves(1).Text, moves, player, streak);
        if (!_played.TryGetValue(key, out var trial))
            _played[key] = trial = LevelTrial.Play(level.Compile(), config, games, threads, moves, (int)player / 100f, StreakBoosters[..streak]);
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
