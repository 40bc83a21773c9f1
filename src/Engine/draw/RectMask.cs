using engine.scene;

namespace engine.draw;

/// <summary>Limits everything below its node to the node's rectangle.</summary>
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
