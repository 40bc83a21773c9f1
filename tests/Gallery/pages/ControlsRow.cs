using System.Numerics;
using engine.draw;
using engine.scene;

namespace gallery.pages;

/// <summary>A row of the long list, with a marble and a bar.</summary>
sealed class ControlsRow : Component
{
    [Bound] Image _marble, _bar;

    public void Show(string hue, float share)
    {
        _marble.Sprite = DrawnKit.Find($"marble-{hue}");
        _bar.Node.SizeDelta = new Vector2(40 + share * 460, 32);
    }
}
