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

    /// <summary>Order of the features with progress. Only one of each group is shown.</summary>
    static readonly PreloseProgress[][] Regulars =
    [
        [PreloseProgress.Hub],
        [PreloseProgress.Race],
        [PreloseProgress.DailyQuests, PreloseProgress.InterClan],
        [PreloseProgress.ClanCascade, PreloseProgress.ClanRuler, PreloseProgress.Tournament],
        [PreloseProgress.TreasureHunt],
        [PreloseProgress.TreasureEra, PreloseProgress.Ruler, PreloseProgress.BattlePass],
    ];

    /// <summary>Order of the features that are one level away from a reward. Only the first is shown.</summary>
    static readonly PreloseProgress[] Wins =
    [
        PreloseProgress.ClanCascade, PreloseProgress.ClanRuler, PreloseProgress.DailyQuests, PreloseProgress.Ruler, PreloseProgress.BattlePass,
        PreloseProgress.TreasureHunt,
    ];

    public static IReadOnlyList<IPreloseStrikePointProvider> GetStrikePointProviders() => ChooseStrikes(
        Features.All<IPreloseStrikePointProvider>()
            .Concat(Features.All<IHavePreloseStrikes>().SelectMany(static feature => feature.PreloseStrikes)));

    public static IReadOnlyList<IPreloseRegularPointProvider> GetRegularPointProviders() =>
        ChooseRegulars(
            Regulars.Select(static group => GetInOrder<IPreloseRegularPointProvider>(group).Where(point => group.Contains(point.PreloseProgress))));

    /// <summary>Returns the series of wins that would end, and then the gains of events, as far as they fit.</summary>
    public static List<PrelosePointData> GetPossibleRewards(int levelDifficulty)
    {
        var rows = Ask(GetStrikePointProviders(), point => point.GetPreloseStrikePointData(levelDifficulty));
        var others = GetInOrder<IPreloseRegularPointProvider>([.. Regulars.SelectMany(static group => group)])
            .Where(static point => point.CanShowPreloseRegularPoint())
            .Take(MostPossible - rows.Count);
        return [.. rows, .. Ask(others, point => point.GetPreloseRegularPointData(levelDifficulty))];
    }

    public static IPreloseWinPointProvider? GetWinPointProvider() =>
        GetInOrder<IPreloseWinPointProvider>(Wins).FirstOrDefault(static point => point.CanShowPreloseWinPoint());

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

    /// <summary>Sorts features that are missing in the order to the end.</summary>
    static IEnumerable<T> GetInOrder<T>(PreloseProgress[] order) where T : class, IHavePreloseProgress =>
        Features.All<T>().OrderBy(feature => Array.IndexOf(order, feature.PreloseProgress) is var place and >= 0 ? place : order.Length);
}
