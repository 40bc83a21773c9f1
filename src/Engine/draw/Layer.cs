using engine.scene;

namespace engine.draw;

/// <summary>
/// Draws everything below its node as one picture. Parts that erase, such as a <see cref="SoftHole"/> in a dark screen, reveal everything behind the
/// layer.
/// </summary>
public sealed class Layer : Component, IDrawScope
{
    [Bound] string _sortingLayer = SortingLayers.Default;
    [Bound] int _sortingOrder;

    public string SortingLayer { get => _sortingLayer; set => _sortingLayer = value; }
    public int SortingOrder { get => _sortingOrder; set => _sortingOrder = value; }

    void IDrawScope.Enter(ref DrawScope scope) => scope.GatherInLayer(SortingLayers.IndexOf(_sortingLayer), _sortingOrder);
}
