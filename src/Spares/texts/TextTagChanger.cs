/*
 * Once, on the first frame, replaces {0}, {1} and so on in the label's text with the translation
 * of the key at the same index in the bound array.
 */
using System.Globalization;
using core;
using engine.scene;
using engine.text;

namespace spares.texts;

/// <summary>Replaces the numbered placeholders of a text with other terms.</summary>
public sealed class TextTagChanger : Component
{
    [Bound] Label _label;
    [Bound] string[] _texts;

    protected override void OnFirstFrame()
    {
        for (int i = 0; i < _texts.Length; i++)
            _label.Text = _label.Text.Replace(
                $"{{{i.ToString(CultureInfo.InvariantCulture)}}}", LocalizationManager.GetTranslation(_texts[i]), StringComparison.Ordinal);
    }
}
