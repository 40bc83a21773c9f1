using MessagePack;

namespace model.config;

/// <summary>Help on the board after a purchase of moves.</summary>
[MessagePackObject]
public sealed class LuckyBuyModel
{
    [Key(0)] public bool available;
    [Key(1)] public int availableAtLevel;
    [Key(2)] public int coefficient;
    [Key(3)] public List<uint> colors = [];
    [Key(4)] public int blockedByCashValue;
}
