namespace autoplay.trial;

/// <summary>
/// How much of a board should be left after each move. Players who are ahead get plainer pieces, those who fall behind get kinder ones, so that games
/// end with a few moves left.
/// </summary>
static class LevelPlan
{
    /// <summary>Number of moves left if everything goes to plan.</summary>
    const int MovesLeft = 4;

    /// <summary>
    /// By how many percent of the board a game may be behind before it is helped. This applies to the start; towards the end it decreases to 0.
    /// </summary>
    const int Patience = 30;

    /// <summary>Stretches the typical game over the player's number of moves.</summary>
    public static LevelSource Write(LevelSource level, LevelTrial free, int moves)
    {
        var end = Math.Max(moves - MovesLeft, 1.0);
        var usual = free.MovesFor(0.5) ?? LevelJury.ManyMoves;
        return level.WithMoves(moves).WithPlan(Enumerable.Range(0, moves)
            .Select(spent => free.LeftAfter(spent * usual / end) + Patience * Math.Max(1 - spent / end, 0))
            .Select(left => (int)Math.Round(Math.Clamp(left, 0, 100))));
    }
}
