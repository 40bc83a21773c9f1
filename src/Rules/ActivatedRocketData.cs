using System.Globalization;
using match3.model;

namespace match3.rules;

/// <summary>A rocket that takes off or lands.</summary>
public readonly record struct ActivatedRocketData
{
    public int index { get; init; }
    public uint orientation { get; init; }

    /// <summary>Seconds after the fork's time.</summary>
    public float delay { get; init; }

    public GameFieldChipData.SPEC_LOGIC specLogic { get; init; }

    /// <summary>Whether the rocket lays carpet where it hits.</summary>
    public bool distributeCarpet { get; init; }

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"index:{index} or{orientation} {delay:F2}s {specLogic}, carpet:{distributeCarpet}");
}
