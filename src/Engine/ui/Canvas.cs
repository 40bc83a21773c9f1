using engine.draw;
using engine.scene;

namespace engine.ui;

/// <summary>
/// Draws its part of the tree in tree order, and is sorted as a whole among the layers. A canvas within another one is sorted separately. With a <see
/// cref="Camera"/>, it fills the camera's view wherever that moves.
/// </summary>
public sealed class Canvas : Component, IDrawScope
{
    [Bound] string _layer = "UI";
    [Bound] int _order;
    [Bound] bool _takesTaps = true;
    int _layerIndex = -1;

    public string Layer
    {
        get => _layer;
        set
        {
            _layer = value;
            _layerIndex = -1;
        }
    }

    public int Order { get => _order; set => _order = value; }

    /// <summary>If off, the pointer finds only elements behind the canvas.</summary>
    public bool TakesTaps { get => _takesTaps; set => _takesTaps = value; }

    /// <summary>
    /// The camera that the canvas follows. One unit of the canvas is one unit of the screen, so its scale in the world changes with the zoom.
    /// </summary>
    public Camera? Camera
    {
        get;
        set
        {
            field = value;
            FollowCamera();
        }
    }

    internal void FollowCamera()
    {
        if (Camera is not { Exists: true } camera) return;
        var view = camera.View;
        Node.SizeDelta = Screen.Size;
        Node.Scale = view.Size / Screen.Size;
        Node.Position = view.Min + Node.Pivot * view.Size;
    }

    protected internal override void OnEnable() => Engine.Current.Layout.Add(this);
    protected internal override void OnDisable() => Engine.Current.Layout.Remove(this);

    void IDrawScope.Enter(ref DrawScope scope)
    {
        if (_layerIndex < 0) _layerIndex = SortingLayers.IndexOf(_layer);
        scope.SortAsCanvas(_layerIndex, _order);
        scope.TakesTaps &= _takesTaps;
    }
}
