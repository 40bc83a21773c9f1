/*
 * Starts an endless coroutine on the first frame that imitates a complete click. Each pass sends
 * down, waits, then sends up, click and exit to the first child of its parent, while the hand
 * shrinks and grows. Tell delivers each event directly to the components of that element, without
 * a hit test.
 */
using System.Collections;
using engine;
using engine.input;
using engine.scene;
using engine.tasks;
using engine.tweens;

namespace gallery.kit;

/// <summary>A hand that repeatedly presses the first element next to it.</summary>
sealed class Finger : Component
{
    const float TouchTime = 0.12f, PressedScale = 0.86f;

    /// <summary>Seconds between presses, for each press, and before the first one.</summary>
    [Bound] float _every = 2, _hold = 0.25f, _delay = 0.5f;

    protected override void OnFirstFrame() => Run(Press(Node.Parent!.Children[0]));

    IEnumerator Press(Node pressed)
    {
        yield return new Pause(_delay);
        while (true)
        {
            // One event object serves the whole press, so the handlers see the same position at
            // down and at up. It is computed anew for each press because the element may have
            // moved.
            var pointer = new PointerEvent { ClickCount = 1 };
            pointer.Position = pointer.PressPosition = Engine.Current.Renderer.MainCamera!.WorldToScreen(pressed.Position);
            Node.TweenScale(PressedScale, TouchTime);
            Tell<IPointerDown>(pressed, handler => handler.OnPointerDown(pointer));
            yield return new Pause(_hold);
            Node.TweenScale(1, TouchTime);
            Tell<IPointerUp>(pressed, handler => handler.OnPointerUp(pointer));
            Tell<IPointerClick>(pressed, handler => handler.OnPointerClick(pointer));
            Tell<IPointerHover>(pressed, handler => handler.OnPointerExit(pointer));
            yield return new Pause(_every);
        }
    }

    static void Tell<T>(Node node, Action<T> call)
    {
        // Iterates over a copy, since a handler may add or remove components.
        foreach (var component in node.Components.ToArray())
            if (component.IsActive && component is T handler) call(handler);
    }
}
