using System.Globalization;
using engine.scene;
using engine.text;
using engine.ui.controls;

namespace gallery.kit;

/// <summary>Writes on a button how often it was clicked.</summary>
sealed class ClickCounter : Component
{
    [Bound] Label _caption;
    int _clicks;

    protected override void OnCreate() =>
        Node.Require<Button>().Clicked.Add(() => _caption.Text = (++_clicks).ToString(CultureInfo.InvariantCulture));
}
