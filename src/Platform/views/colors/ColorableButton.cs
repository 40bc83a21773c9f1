using engine.draw;
using engine.scene;
using engine.text;
using model.config;

namespace views.colors;

/// <summary>A button whose colour depends on its function.</summary>
public sealed class ColorableButton : Component
{
    [Bound] ColorableButtonConfig _sharedConfig;
    [Bound] Image _edge, _face;
    [Bound] Label? _caption;

    /// <summary>The last requested colour. An unknown one does not change the button.</summary>
    public ColorCode Color { get; private set; }

    public void SetColor(ColorCode color)
    {
        Color = color;
        if (_sharedConfig.ButtonConfigs.FirstOrDefault(look => look.Code == color) is not { } wanted) return;
        _edge.Sprite = wanted.Edge;
        _face.Sprite = wanted.Face;
        _caption?.Material = wanted.Letters;
    }
}
