using System.Numerics;
using engine.input;
using engine.scene;
using engine.tweens;
using spares.buttons;

namespace gallery.kit;

/// <summary>Drags something away from its place, like a player in a tutorial, and releases it.</summary>
sealed class DraggedAway : Repeater
{
    [Bound] TutorialPointerHandler _taken;

    protected override void Show(int round)
    {
        var pointer = new PointerEvent();
        _taken.EnableResetable(true);
        _taken.TutorialPointerDown(pointer);
        _taken.Node.TweenLocal(new Vector2(round % 2 == 0 ? 120 : -120, 40), 0.6f).OnComplete(() => _taken.TutorialPointerUp(pointer));
    }
}
