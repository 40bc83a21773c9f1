using engine.scene;
using engine.ui;

namespace spares.fitting;

/// <summary>Draws its element in the layer of the interface, wherever its parent is drawn.</summary>
public sealed class CanvasOverrideLayerSetter : Component
{
    const string SortingLayerName = "UI";

    [Bound] Canvas _canvas;

    protected override void OnFirstFrame() => _canvas.Layer = SortingLayerName;
}
