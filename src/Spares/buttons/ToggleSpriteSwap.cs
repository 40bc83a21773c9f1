using engine.draw;
using engine.scene;
using engine.ui.controls;

namespace spares.buttons;

/// <summary>Shows a different picture for each state of a toggle; no picture hides it.</summary>
public sealed class ToggleSpriteSwap : Component
{
    [Bound] Image _image;
    [Bound] Sprite? _onImage, _offImage;
    [Bound] bool _nativeSizeOnSwap = true;
    [Bound] Toggle _toggle;

    protected override void OnEnable()
    {
        _toggle.Changed.Add(Swap);
        Swap(_toggle.IsOn);
    }

    protected override void OnDisable() => _toggle.Changed.Remove(Swap);

    void Swap(bool isOn)
    {
        _image.Sprite = isOn ? _onImage : _offImage;
        _image.Node.ActiveSelf = _image.Sprite != null;
        if (_nativeSizeOnSwap) _image.SetNativeSize();
    }
}
