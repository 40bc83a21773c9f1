using model.config;

namespace model.user;

/// <summary>An amount of one currency that the counters do not show yet; negative for a spend.</summary>
public sealed class MoneyDataDelay(MoneyData.Types type, int value)
{
    public MoneyData.Types Type { get; } = type;
    public int Value { get; } = value;
}
