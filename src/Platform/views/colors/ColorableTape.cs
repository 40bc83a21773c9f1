/*
 * Switches the sprite of a ribbon and the material of its text together, and can return to the
 * look it had before the first switch.
 */
using engine.draw;
using engine.scene;
using engine.text;

namespace views.colors;

/// <summary>A ribbon whose colour depends on its text.</summary>
public sealed class ColorableTape : Component
{
    [Bound] Image _image;
    [Bound] Label _text;
    [Bound] Dictionary<TapeColor, TapeSwitchElements> _switchElements;
    TapeSwitchElements? _initial;

    /// <summary>An unknown colour changes nothing.</summary>
    public void SetTapeColor(TapeColor tapeColor)
    {
        // Captured only once, before anything is overwritten; a later capture would store an
        // already changed look.
        _initial ??= new TapeSwitchElements(_image.Sprite, _text.Material);
        if ((tapeColor == TapeColor.inital ? _initial : _switchElements.GetValueOrDefault(tapeColor)) is not { } wanted) return;
        _image.Sprite = wanted.Sprite;
        _text.Material = wanted.Letters;
    }
}
