using engine.scene;

namespace engine.draw;

/// <summary>Shows what lies below its node only where the graphic on the same node is opaque.</summary>
public sealed class ShapeMask : Component, IDrawScope
{
    readonly Clip _clip = new();
    [Bound] bool _showsGraphic;

    /// <summary>Whether the graphic itself is visible too.</summary>
    public bool ShowsGraphic { get => _showsGraphic; set => _showsGraphic = value; }

    void IDrawScope.Enter(ref DrawScope scope)
    {
        if (Node.Get<Graphic>() is not { Enabled: true } graphic) return;
        _clip.Begin(scope.Clip);
        _clip.Cut(Engine.Current.Renderer.DrawShape(graphic));
        scope.Clip = _clip;
        scope.HidesOwnGraphic = !_showsGraphic;
    }
}
