/*
 * Writes the number of clicks into the label, starting with 1; until the first click the label
 * keeps its text.
 */
using System.Globalization;
using engine.scene;
using engine.text;
using engine.ui.controls;

namespace gallery.kit;

/// <summary>Counts the clicks on a button.</summary>
sealed class ClickCounter : Component
{
    [Bound] Label _caption;
    int _clicks;

    protected override void OnCreate() =>
        Node.Require<Button>().Clicked.Add(() => _caption.Text = (++_clicks).ToString(CultureInfo.InvariantCulture));
}
