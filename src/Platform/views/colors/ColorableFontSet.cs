/*
 * Gives a group of labels the text material that is listed for a colour code, when ColorableWindow
 * passes one on.
 */
using engine.scene;
using engine.text;
using model.config;

namespace views.colors;

/// <summary>Texts that change with the colour of the window.</summary>
public sealed class ColorableFontSet : ColorableSet
{
    [Bound] Label[] _targetTexts;
    [Bound] Dictionary<ColorCode, TextMaterial> _fontSets;

    public override void Apply(ColorCode colorCode)
    {
        // Without an entry the labels keep their present material.
        if (!_fontSets.TryGetValue(colorCode, out var material)) return;
        foreach (var text in _targetTexts) text.Material = material;
    }
}
