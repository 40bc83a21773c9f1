using System.Globalization;
using core;
using engine.scene;
using engine.text;

namespace views.kit.effects;

/// <summary>Puts texts, given by their terms, into the numbered places of the text of its element.</summary>
public sealed class TextTagChanger : Component
{
    [Bound] string[] _texts;

    protected override void OnFirstFrame()
    {
        var label = Node.Require<Label>();
        for (int i = 0; i < _texts.Length; i++)
            label.Text = label.Text.Replace($"{{{i.ToString(CultureInfo.InvariantCulture)}}}", LocalizationManager.GetTranslation(_texts[i]), StringComparison.Ordinal);
    }
}
