using MessagePack;

namespace model.config;

/// <summary>A layout of the shop's window. The shop uses the first one, by priority, whose conditions are met.</summary>
[MessagePackObject]
public sealed class BankOrder
{
    [Key(0)] public string Id = "";
    [Key(1)] public int Priority;

    /// <summary>The packs to show, by <see cref="BankGoods.PackId"/>.</summary>
    [Key(2)] public List<string> Packs = [];

    [Key(3)] public List<BankOrderType> Conditions = [];
}

public enum BankOrderType
{
    offerIsActive = 0,
    battlePassIsActive = 1,
    fullBank = 2,
    shortBank = 3,
    adIsActive = 4,
}
