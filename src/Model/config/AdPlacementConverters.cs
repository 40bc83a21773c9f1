/*
 * Two converters pick the concrete class for each element of an advert list from its Type field,
 * one for the configurations and one for the player's records. Both switches cover the same kinds,
 * so a new AdPlacementType needs a case in each.
 */
namespace model.config;

public sealed class AdPlacementsModelsConverter() : KindListConverter<AdPlacementData, AdPlacementType>(nameof(AdPlacementData.Type))
{
    /// <summary>
    /// The three QuitLevel kinds share a class, so only the Type of an entry tells them apart.
    /// </summary>
    protected override Type? FindType(AdPlacementType kind) => kind switch
    {
        AdPlacementType.LivesRestore => typeof(LivesRestorePlacementData),
        AdPlacementType.BankPack => typeof(BankAdPlacementData),
        AdPlacementType.CompleteLevelMagicTime => typeof(CompleteLevelMagicTimeAdData),
        AdPlacementType.DailyBonus => typeof(DailyBonusAdData),
        AdPlacementType.QuitLevel or AdPlacementType.QuitLevelMiddle or AdPlacementType.QuitLevelHigh => typeof(QuitLevelAdData),
        AdPlacementType.Match3Exit => typeof(Match3ExitAdData),
        AdPlacementType.Organizer => typeof(OrganizerAdData),
        _ => null,
    };
}

public sealed class AdPlacementStatesConverter() : KindListConverter<ADPlacementState, AdPlacementType>(nameof(ADPlacementState.Type))
{
    /// <summary>
    /// Each state must belong to the data class chosen above for the same kind, because its
    /// GetModel searches by that class: DailyBonus gives DailyBonusMagicTimeAdState, which looks
    /// for DailyBonusAdData.
    /// </summary>
    protected override Type? FindType(AdPlacementType kind) => kind switch
    {
        AdPlacementType.LivesRestore => typeof(LivesRestorePlacementState),
        AdPlacementType.BankPack => typeof(BankAdPlacementState),
        AdPlacementType.CompleteLevelMagicTime => typeof(CompleteLevelMagicTimeAdState),
        AdPlacementType.DailyBonus => typeof(DailyBonusMagicTimeAdState),
        AdPlacementType.QuitLevel or AdPlacementType.QuitLevelMiddle or AdPlacementType.QuitLevelHigh => typeof(QuitLevelAdState),
        AdPlacementType.Match3Exit => typeof(Match3ExitAdState),
        AdPlacementType.Organizer => typeof(OrganizerAdState),
        _ => null,
    };
}
