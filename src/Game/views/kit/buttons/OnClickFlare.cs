using engine;
using engine.draw;
using engine.input;
using engine.scene;
using engine.tweens;
using game.tutorial;
using views.kit.recipes;

namespace views.kit.buttons;

/// <summary>Darkens the pictures of its element while it is pressed, and makes it jump.</summary>
public sealed class OnClickFlare : Component, IPointerDown, IPointerUp
{
    const float ColorTime = 0.15f, JumpSpeed = 1.2f;

    static readonly Color Dark = new(0.85f, 0.85f, 0.85f);

    List<Image> _images = [];
    Tween? _coloring, _jumping;

    public void OnPointerDown(PointerEvent pointer)
    {
        if (TutorialController.IsTutorialActive) return;
        Paint(Dark);
        if (_jumping is not { IsActive: true }) _jumping = ReadyToUseAnimations.DoJumpingSequence(Node).AtSpeed(JumpSpeed);
    }

    public void OnPointerUp(PointerEvent pointer) => Paint(Color.White);

    protected override void OnFirstFrame() => _images = Node.AllBelow<Image>().FindAll(static image => image.Alpha > 0);

    void Paint(Color color)
    {
        _coloring?.Complete();
        var coloring = new Sequence().WithTarget(this);
        foreach (var image in _images) coloring.Insert(0, image.TweenColor(color, ColorTime));
        _coloring = coloring;
    }
}
