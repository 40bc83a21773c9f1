namespace model.config;

/// <summary>The events and sales that the player has alone.</summary>
public enum LocalEventType : short
{
    None = 0,
    StartBoosters = 2,
    Moneybox = 3,
    TreasureHunt = 4,
    OneProduct = 5,
    Ruler = 7,
    BankOffer = 8,
    TwoProduct = 9,
    Quit = 10,
    FunnyDucks = 13,
    SkillEvent = 14,
    EndlessSale = 15,
    ThreeProduct = 17,
    ClanOffer = 18,
    UpSale = 19,
    ChallengeLevels = 20,
    TreasureEra = 21,
    SecretRoom = 22,
}

/// <summary>The events with a scene of their own, which the hub opens.</summary>
public enum HubEventType : short
{
    None = 0,
    Food = 1,
    Narrative = 2,
}
