/*
 * Shows a caption and runs the action last passed to Show when its button is tapped.
 */
using engine.scene;
using engine.text;
using engine.ui.controls;

namespace gallery.pages;

/// <summary>A button on the page with sounds.</summary>
sealed class SoundCard : Component
{
    [Bound] Label _caption;
    Action _tapped = static () => { };

    public void Show(string caption, Action tapped)
    {
        _caption.Text = caption;
        _tapped = tapped;
    }

    /// <summary>
    /// The lambda reads the field at the time of the tap, so one handler serves each later call of
    /// Show.
    /// </summary>
    protected override void OnCreate() => Node.Require<Button>().Clicked.Add(() => _tapped());
}
