/*
 * On the first frame it collects the images below its node that are not fully transparent,
 * together with their colours. A press and a release then tween them to the stored colour times a
 * tint, dark or white.
 */
using engine;
using engine.draw;
using engine.input;
using engine.scene;
using engine.tweens;
using tutorial;
using views.kit.recipes;

namespace views.kit.buttons;

/// <summary>Darkens the pictures of its element while it is pressed, and makes it jump.</summary>
public sealed class OnClickFlare : Component, IPointerDown, IPointerUp
{
    const float ColorTime = 0.15f, JumpSpeed = 1.2f;

    static readonly Color Dark = new(0.85f, 0.85f, 0.85f);

    readonly List<(Image Image, Color Color)> _images = [];
    Tween? _coloring, _jumping;

    public void OnPointerDown(PointerEvent pointer)
    {
        if (TutorialController.IsTutorialActive) return;
        Paint(Dark);
        if (_jumping is not { IsActive: true }) _jumping = ReadyToUseAnimations.DoJumpingSequence(Node).AtSpeed(JumpSpeed);
    }

    /// <summary>
    /// Has no tutorial check, so a press made before a tutorial began is still undone.
    /// </summary>
    public void OnPointerUp(PointerEvent pointer) => Paint(Color.White);

    protected override void OnFirstFrame()
    {
        foreach (var image in Node.AllBelow<Image>())
            if (image.Alpha > 0) _images.Add((image, image.Color));
    }

    void Paint(Color light)
    {
        _coloring?.Complete();
        var coloring = new Sequence().WithTarget(this);
        // Starts from the stored colour, so quick presses do not add up: a channel of 0.8 goes to
        // 0.68 and returns to 0.8.
        foreach (var (image, color) in _images) coloring.Insert(0, image.TweenColor(color * light, ColorTime));
        _coloring = coloring;
    }
}
