using engine.scene;

namespace engine.draw;

/// <summary>
/// A component that shows something. In the world the sorting layer decides what lies in front, then the order in it, then
/// the smaller z, then the place in the tree; on a canvas only the place in the tree.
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

    /// <summary>Adds the picture to the list, in the node's own space; the list already knows the node's place and opacity.</summary>
    protected internal abstract void Draw(DrawList list);
}
