using System.Numerics;
using engine.scene;

namespace spares.fitting;

/// <summary>Stretches its element on screens that are wider than usual.</summary>
public sealed class HorizontalScaler : Component
{
    protected override void OnCreate() => Node.Scale *= new Vector2(Scaler.Factor, 1);
}
