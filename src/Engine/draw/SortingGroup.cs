using engine.scene;

namespace engine.draw;

/// <summary>Keeps everything below its node together: nothing else in the world is drawn between its parts.</summary>
public sealed class SortingGroup : Component, IDrawScope
{
    [Bound] string _sortingLayer = SortingLayers.Default;
    [Bound] int _sortingOrder;

    public string SortingLayer { get => _sortingLayer; set => _sortingLayer = value; }
    public int SortingOrder { get => _sortingOrder; set => _sortingOrder = value; }

    void IDrawScope.Enter(ref DrawScope scope) => scope.SortAsGroup(SortingLayers.IndexOf(_sortingLayer), _sortingOrder);
}
