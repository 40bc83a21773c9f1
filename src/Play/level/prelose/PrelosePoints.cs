using core;
using engine;

namespace level.prelose;

/// <summary>Collects what is lost when the player gives up a level, in display order.</summary>
public static class PrelosePoints
{
    /// <summary>Number of points shown at a time.</summary>
    const int Most = 2;

    /// <summary>Largest number of pictures in a row when a level is left early.</summary>
    const int MostPossible = 5;

    /// <summary>Order of the features that are one level away from a reward, before all others. Only the first is shown.</summary>
    static readonly PreloseProgress[] Wins =
    [
        PreloseProgress.ClanCascade, PreloseProgress.ClanRuler, PreloseProgress.DailyQuests, PreloseProgress.Ruler, PreloseProgress.BattlePass,
        PreloseProgress.TreasureHunt,
    ];

    public static IReadOnlyList<IPreloseStrikePointProvider> GetStrikePointProviders() => ChooseStrikes(
        Features.All<IPreloseStrikePointProvider>()
            .Concat(Features.All<IHavePreloseStrikes>().SelectMany(static feature => feature.PreloseStrikes)));

    public static IReadOnlyList<IPreloseRegularPointProvider> GetRegularPointProviders() =>
        ChooseRegulars(GetRegulars().GroupBy(static point => GetGroup(point.PreloseProgress)));

    /// <summary>Returns the series of wins that would end, and then the gains of events, as far as they fit.</summary>
    public static List<PrelosePointData> GetPossibleRewards(int levelDifficulty)
    {
        var rows = Ask(GetStrikePointProviders(), point => point.GetPreloseStrikePointData(levelDifficulty));
        var others = GetRegulars().Where(static point => point.CanShowPreloseRegularPoint()).Take(MostPossible - rows.Count);
        return [.. rows, .. Ask(others, point => point.GetPreloseRegularPointData(levelDifficulty))];
    }

    public static IPreloseWinPointProvider? GetWinPointProvider() => Features.All<IPreloseWinPointProvider>()
        .OrderBy(static point => Array.IndexOf(Wins, point.PreloseProgress) is var place and >= 0 ? place : Wins.Length)
        .FirstOrDefault(static point => point.CanShowPreloseWinPoint());

    public static IPreloseRewardsProvider? GetRewardsProvider() =>
        Features.All<IPreloseRewardsProvider>().FirstOrDefault(static rewards => rewards.CanShowPreloseRewards());

    public static IReadOnlyList<IPreloseSecondPointProvider> GetSecondPointProviders() =>
        [.. Features.All<IPreloseSecondPointProvider>().Where(static point => point.CanShowPreloseSecondPoint())];

    /// <summary>Chooses only the first of several with the same key.</summary>
    public static IReadOnlyList<IPreloseStrikePointProvider> ChooseStrikes(IEnumerable<IPreloseStrikePointProvider> strikes) =>
    [
        .. strikes.Where(static point => point.CanShowPreloseStrikePoint()).OrderBy(static point => point.PreloseStrike)
            .DistinctBy(static point => (object?)(point as IPrelosePointUniqueKeyProvider)?.GetKey() ?? point).Take(Most),
    ];

    public static IReadOnlyList<IPreloseRegularPointProvider> ChooseRegulars(IEnumerable<IEnumerable<IPreloseRegularPointProvider>> groups) =>
        [
            .. groups.Select(static group => group.FirstOrDefault(static point => point.CanShowPreloseRegularPoint()))
                .OfType<IPreloseRegularPointProvider>().Take(Most),
        ];

    /// <summary>Asks every provider. Those that fail are left out.</summary>
    public static List<PrelosePointData> Ask<T>(IEnumerable<T> providers, Func<T, PrelosePointData> ask)
    {
        var points = new List<PrelosePointData>();
        foreach (var provider in providers)
        {
            try
            {
                points.Add(ask(provider));
            }
            catch (Exception failure)
            {
                Log.Failure(failure, $"What {provider} loses with a level");
            }
        }
        return points;
    }

    static IEnumerable<IPreloseRegularPointProvider> GetRegulars() =>
        Features.All<IPreloseRegularPointProvider>().OrderBy(static point => point.PreloseProgress);

    // There is no default case, so that the compiler reports a missing feature.
#pragma warning disable CS8524
    /// <summary>Returns a number that similar features share. Only the first of them is shown.</summary>
    static int GetGroup(PreloseProgress feature) => feature switch
    {
        PreloseProgress.Hub => 0,
        PreloseProgress.Race => 1,
        PreloseProgress.DailyQuests or PreloseProgress.InterClan => 2,
        PreloseProgress.ClanCascade or PreloseProgress.ClanRuler or PreloseProgress.Tournament => 3,
        PreloseProgress.TreasureHunt => 4,
        PreloseProgress.TreasureEra or PreloseProgress.Ruler or PreloseProgress.BattlePass => 5,
    };
#pragma warning restore CS8524
}
