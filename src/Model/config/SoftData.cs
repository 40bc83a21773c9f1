using MessagePack;

namespace model.config;

/// <summary>The player's account in a currency other than the hard one.</summary>
[MessagePackObject]
public sealed class SoftData
{
    [Key(0)] public MoneyData.Types Type;

    /// <summary>What the player has now.</summary>
    [Key(1)] public MoneyData? hard;

    [Key(2)] public MoneyData? spend;
    [Key(3)] public MoneyData? received;
}
