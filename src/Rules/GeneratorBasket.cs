/*
 * Keeps running sums of the weights, so that one random number below the total picks a piece code
 * with a probability in proportion to its weight.
 */
using System.Globalization;

namespace match3.rules;

/// <summary>A weighted choice among piece codes.</summary>
public sealed class GeneratorBasket
{
    // The weights add up along the list.
    readonly List<(uint chip, float currentWeight)> _basket = [];

    public float TotalWeight => _basket.Count > 0 ? _basket[^1].currentWeight : 0;

    public void Clear() => _basket.Clear();

    public void AddItem(uint chip, float weight)
    {
        // Skipping weights of zero or less keeps the sums from falling, which the search in
        // GetRandomChip relies on.
        if (weight > 0) _basket.Add((chip, TotalWeight + weight));
    }

    /// <summary>Returns 0 if there is nothing to choose from.</summary>
    public uint GetRandomChip(GameFieldRandom random)
    {
        if (_basket.Count == 0) return 0;
        var target = random.NextDouble() * TotalWeight;
        // Weights 2 and 3 are stored as 2 and 5: a target of 1.9 picks the first, 2.0 the second.
        foreach (var (chip, currentWeight) in _basket)
            if (currentWeight > target)
                return chip;
        return _basket[^1].chip;
    }

    public override string ToString()
    {
        var last = 0f;
        return string.Concat(_basket.Select(entry =>
        {
            var weight = entry.currentWeight - last;
            last = entry.currentWeight;
            return string.Create(CultureInfo.InvariantCulture, $"({entry.chip} {weight:F1}) ");
        }));
    }
}
