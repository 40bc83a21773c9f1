using MessagePack;
using model.config;
using Newtonsoft.Json;

namespace model.events.local;

/// <summary>The events and sales that each player has alone.</summary>
[MessagePackObject]
public sealed class LocalEventsModel
{
    [Key(0), JsonConverter(typeof(EventModelsConverter))]
    public List<BaseLocalEventModel> Events = [];

    /// <summary>Null when the first event with the id is of another kind, too.</summary>
    public T? GetProto<T>(string id) where T : BaseLocalEventModel => Events.Find(found => found.Id == id) as T;
}

/// <summary>Reads each configuration as its kind's. Those that are loaded already are changed in place, by their position.</summary>
public sealed class EventModelsConverter() : KindListConverter<BaseLocalEventModel, LocalEventType>(nameof(BaseLocalEventModel.Type), fillsItems: true)
{
    protected override Type? FindType(LocalEventType kind) => kind switch
    {
        LocalEventType.StartBoosters => typeof(StartBoostersEventModel),
        LocalEventType.Moneybox => typeof(MoneyboxEventModel),
        LocalEventType.TreasureHunt => typeof(TreasureHuntEventModel),
        LocalEventType.OneProduct or LocalEventType.TwoProduct or LocalEventType.ClanOffer => typeof(ProductSaleModel),
        LocalEventType.Ruler => typeof(RulerEventModel),
        LocalEventType.BankOffer => typeof(BankEventModel),
        LocalEventType.Quit => typeof(QuitEventModel),
        LocalEventType.FunnyDucks => typeof(FunnyDucksEventModel),
        LocalEventType.SkillEvent => typeof(SkillEventModel),
        LocalEventType.EndlessSale => typeof(EndlessSaleModel),
        LocalEventType.ThreeProduct => typeof(ThreeProductSaleModel),
        LocalEventType.UpSale => typeof(UpSaleModel),
        LocalEventType.ChallengeLevels => typeof(ChallengeLevelsEventModel),
        LocalEventType.TreasureEra => typeof(TreasureEraEventModel),
        LocalEventType.SecretRoom => typeof(SecretRoomModel),
        _ => null,
    };
}
