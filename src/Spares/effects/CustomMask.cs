using engine;
using engine.draw;
using engine.scene;

namespace spares.effects;

/// <summary>Limits everything below its node to the shape of the node's picture, which is not shown itself.</summary>
public sealed class CustomMask : Component, IDrawScope, IShapeModifier
{
    readonly Clip _clip = new();

    Graphic? Graphic => Node.Get<Graphic>();

    void IDrawScope.Enter(ref DrawScope scope)
    {
        if (Graphic is not { } graphic) return;
        _clip.Begin(scope.Clip);
        _clip.Cut(Engine.Current.Renderer.DrawMasks(graphic));
        scope.Clip = _clip;
    }

    // The shape comes from the texture, so the picture's own colour is free to be transparent.
    void IShapeModifier.Modify(Graphic graphic, Span<Vertex> corners)
    {
        foreach (ref var corner in corners) corner.Color = 0;
    }

    protected override void OnEnable() => Graphic?.MarkStale();
    protected override void OnDisable() => Graphic?.MarkStale();
}
