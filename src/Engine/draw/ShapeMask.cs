using engine.scene;

namespace engine.draw;

/// <summary>Shows what lies below its node only where the picture on the same node is opaque.</summary>
public sealed class ShapeMask : Component, IDrawScope
{
    readonly Clip _clip = new();
    [Bound] bool _showsPicture;

    /// <summary>Whether the picture itself is visible too.</summary>
    public bool ShowsPicture { get => _showsPicture; set => _showsPicture = value; }

    void IDrawScope.Enter(ref DrawScope scope)
    {
        if (Node.Get<Drawable>() is not { Enabled: true } picture) return;
        _clip.Begin(scope.Clip);
        _clip.Cut(Engine.Current.Renderer.DrawShape(picture));
        scope.Clip = _clip;
        scope.HidesOwnPicture = !_showsPicture;
    }
}
