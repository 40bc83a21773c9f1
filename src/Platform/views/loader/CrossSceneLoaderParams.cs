using engine;
using engine.draw;
using engine.scene;

namespace views.loader;

/// <summary>A look of the screen between two places: its picture, and its colours from bottom to top.</summary>
public sealed class CrossSceneLoaderParams
{
    [Bound] Sprite _icon;
    [Bound] Color _colorFrom, _colorTo;

    public Sprite Icon => _icon;
    public Color ColorFrom => _colorFrom;
    public Color ColorTo => _colorTo;
}
