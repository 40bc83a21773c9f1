using engine.scene;

namespace engine.draw;

/// <summary>Shows what lies below its node only within the node's rectangle.</summary>
public sealed class RectMask : Component, IDrawScope
{
    readonly Clip _clip = new();

    void IDrawScope.Enter(ref DrawScope scope)
    {
        _clip.Begin(scope.Clip);
        _clip.Cut(Node.Rect, Node.World);
        scope.Clip = _clip;
    }
}
