using engine.scene;

namespace spares.fitting;

/// <summary>Shrinks an element that is wider than its parent.</summary>
public sealed class RectFitter : Component
{
    protected override void OnFirstFrame()
    {
        if (Node.Parent is { Size.X: > 0 } parent && Node.Size.X > parent.Size.X) Node.Scale = new(parent.Size.X / Node.Size.X);
    }
}
