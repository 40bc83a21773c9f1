/*
 * Tweens the node's scale to 0.9 on press and back to 1 on release, with one tween at a time.
 */
using engine.input;
using engine.scene;
using engine.tweens;
using engine.ui;

namespace spares.buttons;

/// <summary>Shrinks its element slightly while it is pressed.</summary>
public sealed class OnClickAnimation : Component, IPointerDown, IPointerUp
{
    const float PressedScale = 0.9f, Time = 0.1f;

    Tween? _scaling;

    public void OnPointerDown(PointerEvent pointer)
    {
        if (CanvasGroup.AllowsInteraction(Node)) Scale(PressedScale);
    }

    public void OnPointerUp(PointerEvent pointer) => Scale(1);

    void Scale(float end)
    {
        // Completing the old tween first lets the check below compare with its end value.
        _scaling?.Complete();
        if (Node.Scale.X != end) _scaling = Node.TweenScale(end, Time).WithEase(Ease.InBack);
    }
}
