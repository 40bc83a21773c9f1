using System.Globalization;
using match3.model;

namespace match3.control;

/// <summary>How much of a board is left, in percent, and how the generators react.</summary>
/// <param name="HasHelp">Whether they favour any pieces in this level.</param>
/// <param name="Curve">Number of the shared curve that they follow, or 0 for the level's own.</param>
/// <param name="Segment">The player's skill group.</param>
/// <param name="IsLucky">Whether the player is helped in this attempt.</param>
public readonly record struct FieldValueInfo(float PercentLeft, bool HasHelp, RuntimeModel.Adjustment Adjustment, int Curve, int Segment, bool IsLucky)
{
    string SegmentName => Segment switch { 1 => "low", 2 => "high", _ => "medium" };

    public override string ToString()
    {
        var left = string.Create(CultureInfo.InvariantCulture, $"{PercentLeft:F2}%");
        return !HasHelp ? left : string.Create(CultureInfo.InvariantCulture,
            $"{left}\nruntime: {(int)Adjustment:+#;-#;0}  curve: {Curve}\nsegment: {SegmentName} lucky: {IsLucky}");
    }
}
