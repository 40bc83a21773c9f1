/*
 * Merges the openers of the sample classes into one lookup by view name, which SampleGame.Show
 * asks before it tries scenes, windows and panels.
 */
using core;

namespace samples;

/// <summary>Opens views that need data.</summary>
public static class Samples
{
    /// <summary>
    /// Built once, on first use of the class. ToDictionary throws on a duplicate key, so a name
    /// used by two classes makes all openers unavailable, not just that one. A new class of samples
    /// has to be added to this chain before its views can be found.
    /// </summary>
    public static IReadOnlyDictionary<string, Action<ISystemController>> Openers { get; } =
        DialogSamples.Openers
            .Concat(LoaderSamples.Openers)
            .Concat(StartSamples.Openers)
            .Concat(LevelSamples.Openers)
            .Concat(HudSamples.Openers)
            .Concat(LevelWindowSamples.Openers)
            .Concat(PreloseSamples.Openers)
            .Concat(BankSamples.Openers)
            .Concat(AdvertSamples.Openers)
            .Concat(WorldSamples.Openers)
            .Concat(OrganizerSamples.Openers)
            .Concat(RewardSamples.Openers)
            .Concat(DailyQuestSamples.Openers)
            .Concat(CollectiblesSamples.Openers)
            .Concat(EventSamples.Openers)
            .Concat(LocalEventSamples.Openers)
            .Concat(HubSamples.Openers)
            .Concat(BattlePassSamples.Openers)
            .Concat(CompetitionSamples.Openers)
            .Concat(LevelCapSamples.Openers)
            .Concat(MiniGameSamples.Openers).Concat(InvestigationSamples.Openers)
            .Concat(AccountSamples.Openers)
            .Concat(ClanSamples.Openers).Concat(ClanEventSamples.Openers)
            .ToDictionary();
}
