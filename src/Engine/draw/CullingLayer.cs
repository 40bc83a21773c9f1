using engine.scene;

namespace engine.draw;

/// <summary>Names everything below its node, so that cameras can show or hide it as a whole.</summary>
public sealed class CullingLayer : Component, IDrawScope
{
    /// <summary>The layer of everything without a layer of its own.</summary>
    public const string Default = "Default";

    [Bound] string _name = Default;

    public string Name { get => _name; set => _name = value; }

    void IDrawScope.Enter(ref DrawScope scope) => scope.IsVisible = scope.Camera.Sees(_name);
}
