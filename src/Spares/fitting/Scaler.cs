using engine.scene;
using views.kit.fitting;

namespace spares.fitting;

/// <summary>Enlarges its element on screens that are wider than usual.</summary>
public sealed class Scaler : Component
{
    /// <summary>The screen's width relative to the usual one; at least 1.</summary>
    internal static float Factor => Math.Max(1, ScreenSize.Ratio / ScreenSize.WideRatio);

    protected override void OnCreate() => Node.Scale *= Factor;
}
