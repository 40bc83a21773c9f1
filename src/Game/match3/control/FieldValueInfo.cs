using System.Globalization;
using match3.model;

namespace match3.control;

/// <summary>What is left of a board, in percent, and how the generators answer that.</summary>
/// <param name="HasHelp">They favour something on this level.</param>
/// <param name="Curve">Number of the shared curve that they follow; 0 for the level's own.</param>
public readonly record struct FieldValueInfo(float PercentLeft, bool HasHelp, RuntimeModel.Adjustment Adjustment, int Curve)
{
    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{PercentLeft:F2}%") + (HasHelp ? string.Create(CultureInfo.InvariantCulture, $"\nruntime: {(int)Adjustment:+#;-#;0}  curve: {Curve}") : "");
}
