using engine.draw;
using engine.scene;

namespace spares.world;

/// <summary>Marks objects that are hidden while their territory is masked.</summary>
public sealed class DisablingMesh : Component, IDrawScope
{
    void IDrawScope.Enter(ref DrawScope scope)
    {
        if (Node.GetAbove<TerritoryMasking>() is { IsPreparedForHide: true }) scope.IsVisible = false;
    }
}
