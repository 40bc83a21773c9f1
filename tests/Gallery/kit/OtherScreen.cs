/*
 * Clones the view while the shared screen size holds another value, then restores the real size
 * before the clone fills its place.
 */
using System.Numerics;
using engine.scene;
using views.kit.fitting;

namespace gallery.kit;

/// <summary>Shows a view at another aspect ratio.</summary>
sealed class OtherScreen : Component
{
    [Bound] Vector2 _screen;
    [Bound] Node _view, _place;

    protected override void OnCreate()
    {
        ScreenSize.Size = _screen;
        var shown = _view.Clone(_place);
        ScreenSize.Size = engine.draw.Screen.Size;
        shown.Fill();
    }
}
