/*
 * Ties the number of an event kind to the types of its records: the model first, then the data,
 * and for hub events also the stage. The two enums number their kinds independently: 2 is
 * StartBoosters in one and Narrative in the other, so a number has a meaning only together with
 * its enum.
 */
using model.events;
using model.events.hub;
using model.events.local;

namespace model.config;

/// <summary>Events and sales that each player has separately.</summary>
public enum LocalEventType : short
{
    /// <summary>
    /// The value of an unset field; no record types belong to it.
    /// </summary>
    None = 0,
    [Records(typeof(StartBoostersEventModel), typeof(StartBoostersEventData))] StartBoosters = 2,
    [Records(typeof(MoneyboxEventModel), typeof(MoneyboxEventData))] Moneybox = 3,
    [Records(typeof(TreasureHuntEventModel), typeof(TreasureHuntEventData))] TreasureHunt = 4,
    /// <summary>
    /// Shares both types with TwoProduct and ClanOffer, so the kind cannot be told from the
    /// record's type.
    /// </summary>
    [Records(typeof(ProductSaleModel), typeof(ProductSaleData))] OneProduct = 5,
    [Records(typeof(RulerEventModel), typeof(RulerEventData))] Ruler = 7,
    [Records(typeof(BankEventModel), typeof(BankEventData))] BankOffer = 8,
    [Records(typeof(ProductSaleModel), typeof(ProductSaleData))] TwoProduct = 9,
    [Records(typeof(QuitEventModel), typeof(QuitEventData))] Quit = 10,
    [Records(typeof(FunnyDucksEventModel), typeof(FunnyDucksEventData))] FunnyDucks = 13,
    [Records(typeof(SkillEventModel), typeof(SkillEventData))] SkillEvent = 14,
    [Records(typeof(EndlessSaleModel), typeof(EndlessSaleData))] EndlessSale = 15,
    [Records(typeof(ThreeProductSaleModel), typeof(ThreeProductSaleData))] ThreeProduct = 17,
    [Records(typeof(ProductSaleModel), typeof(ProductSaleData))] ClanOffer = 18,
    /// <summary>
    /// Has its own model but the data type of the plain product sales, as SecretRoom does. A change
    /// to ProductSaleData therefore affects five kinds.
    /// </summary>
    [Records(typeof(UpSaleModel), typeof(ProductSaleData))] UpSale = 19,
    [Records(typeof(ChallengeLevelsEventModel), typeof(ChallengeLevelsEventData))] ChallengeLevels = 20,
    [Records(typeof(TreasureEraEventModel), typeof(TreasureEraEventData))] TreasureEra = 21,
    [Records(typeof(SecretRoomModel), typeof(ProductSaleData))] SecretRoom = 22,
}

/// <summary>Events with scenes of their own, which are opened from the hub.</summary>
public enum HubEventType : short
{
    None = 0,
    [Records(typeof(FoodEventModel), typeof(FoodEventData), Stage = typeof(FoodEventStage))] Food = 1,
    [Records(typeof(NarrativeEventModel), typeof(NarrativeEventData), Stage = typeof(NarrativeEventStage))] Narrative = 2,
}
