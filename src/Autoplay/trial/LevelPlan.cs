namespace autoplay.trial;

/// <summary>
/// What should be left of a board after each move. Who is ahead of it gets plainer pieces, who falls behind gets kinder ones, so that games end with a few
/// moves left, and neither early nor without hope.
/// </summary>
static class LevelPlan
{
    /// <summary>The moves that are left when all goes by the plan.</summary>
    const int MovesLeft = 4;

    /// <summary>By how many percent of the board a game may fall behind at the start before it is helped. Towards the end the plan forgives nothing.</summary>
    const int Patience = 30;

    /// <summary>Stretches the usual game over the moves that the player has.</summary>
    public static LevelSource Write(LevelSource level, LevelTrial free, int moves)
    {
        var end = Math.Max(moves - MovesLeft, 1.0);
        var usual = free.MovesFor(0.5) ?? LevelJury.ManyMoves;
        return level.WithMoves(moves).WithPlan(Enumerable.Range(0, moves)
            .Select(spent => free.LeftAfter(spent * usual / end) + Patience * Math.Max(1 - spent / end, 0))
            .Select(left => (int)Math.Round(Math.Clamp(left, 0, 100))));
    }
}
