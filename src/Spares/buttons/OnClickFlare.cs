using engine;
using engine.draw;
using engine.input;
using engine.scene;
using engine.tweens;
using tutorial;
using views.kit.recipes;

namespace spares.buttons;

/// <summary>Darkens its element while it is pressed, and lets it jump. Ignores presses during tutorials.</summary>
public sealed class OnClickFlare : Component, IPointerDown, IPointerUp
{
    const float TintTime = 0.15f, JumpSpeed = 1.2f;

    static readonly Color Pressed = new(0.85f, 0.85f, 0.85f);

    /// <summary>Without transparent pictures, which a tint would make visible.</summary>
    List<Image> _images = [];

    Sequence? _tinting, _jumping;
    bool _isPressed;

    public void OnPointerDown(PointerEvent pointer)
    {
        if (TutorialController.IsTutorialActive) return;
        _isPressed = true;
        Tint(Pressed);
        if (_jumping is not { IsActive: true }) _jumping = ReadyToUseAnimations.DoJumpingSequence(Node).AtSpeed(JumpSpeed);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        // The element must not stay dark if a tutorial has started during the press.
        if (_isPressed) Tint(Color.White);
        _isPressed = false;
    }

    protected override void OnFirstFrame() => _images = Node.AllBelow<Image>().FindAll(static image => image.Alpha != 0);

    void Tint(Color color)
    {
        _tinting?.Complete();
        _tinting = new Sequence().WithTarget(this);
        foreach (var image in _images) _tinting.Insert(0, image.TweenColor(color, TintTime));
    }
}
