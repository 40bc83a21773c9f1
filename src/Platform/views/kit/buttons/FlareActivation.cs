/*
 * Connects the button's flare to its events once, at creation, and does nothing if the button has
 * no flare. The two switches add their handlers independently, so both pairs can act on the same
 * flare.
 */
using engine.scene;
using views.kit.flares;

namespace views.kit.buttons;

/// <summary>Makes a button shine only while it waits to be pressed.</summary>
public sealed class FlareActivation : Component
{
    [Bound] MultiImageButton _button;
    [Bound] bool _stopOnDisabled = true, _stopOnClicked;

    protected override void OnCreate()
    {
        if (_button.Flare is not { } flare) return;
        if (_stopOnDisabled)
        {
            _button.OnDisabled += flare.StopMoving;
            _button.OnNormal += () => Start(flare);
        }
        if (!_stopOnClicked) return;
        _button.OnPressed += flare.StopMoving;
        _button.OnPointUpEvent += () => Start(flare);
    }

    /// <summary>
    /// A start can be asked for while the flare still moves, which then simply continues.
    /// </summary>
    static void Start(UIFlare flare)
    {
        if (!flare.IsMoving) flare.StartMoving();
    }
}
