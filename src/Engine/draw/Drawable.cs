using engine.scene;

namespace engine.draw;

/// <summary>
/// A component that draws something. In the world the order is: sorting layer, order within it, smaller z in front, position in the tree. On a canvas
/// only the position in the tree counts.
/// </summary>
public abstract class Drawable : Component
{
    [Bound] string _sortingLayer = SortingLayers.Default;
    [Bound] int _sortingOrder;
    int _layerIndex = -1;

    public string SortingLayer
    {
        get => _sortingLayer;
        set
        {
            _sortingLayer = value;
            _layerIndex = -1;
        }
    }

    public int SortingOrder { get => _sortingOrder; set => _sortingOrder = value; }

    internal int SortingLayerIndex => _layerIndex >= 0 ? _layerIndex : _layerIndex = SortingLayers.IndexOf(_sortingLayer);

    /// <summary>Adds its shapes to the list, in the node's own space. The list already has the node's position and opacity.</summary>
    protected internal abstract void Draw(DrawList list);
}
