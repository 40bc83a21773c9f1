using engine.scene;

namespace views.kit.fitting;

/// <summary>Grows its element with screens that are wider than usual.</summary>
public sealed class Scaler : Component
{
    /// <summary>How much wider the screen is than the usual one.</summary>
    internal static float Factor => Math.Max(1, ScreenSize.Ratio / ScreenSize.WideRatio);

    protected override void OnCreate() => Node.Scale *= Factor;
}
