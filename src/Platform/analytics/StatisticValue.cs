using System.Globalization;

namespace analytics;

/// <summary>A whole number or a text that goes with an action.</summary>
public readonly record struct StatisticValue(int Number, string? Text)
{
    public static implicit operator StatisticValue(int number) => new(number, null);
    public static implicit operator StatisticValue(string text) => new(0, text);

    public override string ToString() => Text ?? Number.ToString(CultureInfo.InvariantCulture);
}
