using core;
using engine;

namespace level.prelose;

/// <summary>What goes with a level that is given up, in the order in which the player is told of it.</summary>
public static class PrelosePoints
{
    /// <summary>How many points the player is told of at a time.</summary>
    const int Most = 2;

    /// <summary>How many pictures stand beside each other, at most, when a level is left before its end.</summary>
    const int MostPossible = 5;

    /// <summary>Whose progress comes first. Only one of each group is shown.</summary>
    static readonly PreloseProgress[][] Regulars =
    [
        [PreloseProgress.Hub],
        [PreloseProgress.Race],
        [PreloseProgress.DailyQuests, PreloseProgress.InterClan],
        [PreloseProgress.ClanCascade, PreloseProgress.ClanRuler, PreloseProgress.Tournament],
        [PreloseProgress.TreasureHunt],
        [PreloseProgress.TreasureEra, PreloseProgress.Ruler, PreloseProgress.BattlePass],
    ];

    /// <summary>Whose next reward is named, if several are one level away.</summary>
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

    /// <summary>The rows of wins that would end, and what the events would have of the level, as far as there is room.</summary>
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

    /// <summary>Of several with one key only the first counts.</summary>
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

    /// <summary>Those that the order does not name come last.</summary>
    static IEnumerable<T> GetInOrder<T>(PreloseProgress[] order) where T : class, IHavePreloseProgress =>
        Features.All<T>().OrderBy(feature => Array.IndexOf(order, feature.PreloseProgress) is var place and >= 0 ? place : order.Length);

    /// <summary>A feature that fails has nothing to lose.</summary>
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
}
