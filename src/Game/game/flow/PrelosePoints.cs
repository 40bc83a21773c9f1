namespace game.flow;

/// <summary>What goes with a level that is given up. Features add themselves; those that come first are asked first.</summary>
public sealed class PrelosePoints
{
    /// <summary>The player is told of so many at a time.</summary>
    const int Most = 2;

    public List<IPreloseStrikePointProvider> Strikes { get; } = [];

    /// <summary>Only one of each group is shown.</summary>
    public List<IReadOnlyList<IPreloseRegularPointProvider>> Regulars { get; } = [];

    public List<IPreloseWinPointProvider> Wins { get; } = [];
    public List<IPreloseRewardsProvider> Rewards { get; } = [];
    public List<IPreloseSecondPointProvider> Seconds { get; } = [];

    public IReadOnlyList<IPreloseStrikePointProvider> GetStrikePointProviders() =>
    [
        .. Strikes.Where(static point => point.CanShowPreloseStrikePoint())
            .DistinctBy(static point => (object?)(point as IPrelosePointUniqueKeyProvider)?.GetKey() ?? point).Take(Most),
    ];

    public IReadOnlyList<IPreloseRegularPointProvider> GetRegularPointProviders() =>
        [.. Regulars.Select(static group => group.FirstOrDefault(static point => point.CanShowPreloseRegularPoint())).OfType<IPreloseRegularPointProvider>().Take(Most)];

    public IPreloseWinPointProvider? GetWinPointProvider() => Wins.Find(static point => point.CanShowPreloseWinPoint());
    public IPreloseRewardsProvider? GetRewardsProvider() => Rewards.Find(static rewards => rewards.CanShowPreloseRewards());
    public IReadOnlyList<IPreloseSecondPointProvider> GetSecondPointProviders() => Seconds.FindAll(static point => point.CanShowPreloseSecondPoint());
}
