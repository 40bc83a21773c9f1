using System.Globalization;
using match3.model;

namespace match3.control;

/// <summary>What is left of a board, in percent, and how the generators answer that.</summary>
/// <param name="HasHelp">They favour something on this level.</param>
/// <param name="Curve">Number of the shared curve that they follow; 0 for the level's own.</param>
/// <param name="Segment">How well the player gets on with levels.</param>
/// <param name="IsLucky">The player is helped in this attempt.</param>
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
