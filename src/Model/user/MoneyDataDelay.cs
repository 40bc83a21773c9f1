using model.config;

namespace model.user;

/// <summary>A change of one currency that is not displayed yet; negative for spending.</summary>
public sealed class MoneyDataDelay(MoneyData.Types type, int value)
{
    public MoneyData.Types Type { get; } = type;
    public int Value { get; } = value;
}
