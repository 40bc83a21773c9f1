using engine.scene;
using engine.text;

namespace spares.texts;

/// <summary>Gives a text a look that several texts share.</summary>
public sealed class TextColorComponent : Component
{
    [Bound] TextMaterial? _fontStyleAsset;
    [Bound] Label _label;

    public TextMaterial? FontStyleAsset => _fontStyleAsset;

    /// <summary>Must be called before the first frame.</summary>
    public void SetFontStyle(TextMaterial look) => _fontStyleAsset = look;

    /// <summary>Must be called before the first frame.</summary>
    public void SetTextElement(Label text) => _label = text;

    protected override void OnFirstFrame()
    {
        if (_fontStyleAsset == null) return;
        _label.Material = _fontStyleAsset;
        if (_fontStyleAsset.Face is { } face) _label.Color = face;
    }
}
