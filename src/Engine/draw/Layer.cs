using engine.scene;

namespace engine.draw;

/// <summary>
/// Draws what lies below its node aside and lays it on as one picture. What erases in it, such as a <see cref="SoftHole"/> in
/// a dark screen, opens the view to everything behind the layer.
/// </summary>
public sealed class Layer : Component, IDrawScope
{
    [Bound] string _sortingLayer = SortingLayers.Default;
    [Bound] int _sortingOrder;

    public string SortingLayer { get => _sortingLayer; set => _sortingLayer = value; }
    public int SortingOrder { get => _sortingOrder; set => _sortingOrder = value; }

    void IDrawScope.Enter(ref DrawScope scope) => scope.GatherInLayer(SortingLayers.IndexOf(_sortingLayer), _sortingOrder);
}
