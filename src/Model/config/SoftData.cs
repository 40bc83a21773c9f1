using MessagePack;

namespace model.config;

/// <summary>The player's balance in a currency other than coins.</summary>
[MessagePackObject]
public sealed class SoftData
{
    [Key(0)] public MoneyData.Types Type;

    /// <summary>The current balance.</summary>
    [Key(1)] public MoneyData? hard;

    [Key(2)] public MoneyData? spend;
    [Key(3)] public MoneyData? received;
}
