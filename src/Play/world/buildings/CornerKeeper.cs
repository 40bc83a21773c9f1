/*
 * Moves a node outwards from its initial position by the room that the current screen has beyond
 * UsualRoom, and recalculates only when the screen size changes.
 */
using System.Numerics;
using engine.draw;
using engine.scene;

namespace world.buildings;

/// <summary>Keeps plants in the foreground in their corner of the screen, at any aspect ratio.</summary>
public sealed class CornerKeeper : Component
{
    static readonly Vector2 UsualRoom = BaseWorldController.CameraSize * new Vector2(Screen.MinWidth / Screen.MinHeight, 1);

    Vector2 _initPos, _screen;

    protected override void OnCreate() => _initPos = Node.LocalPosition;

    protected override void OnUpdate()
    {
        if (_screen == Screen.Size) return;
        _screen = Screen.Size;
        // The parent's scale is divided out because LocalPosition is counted in the parent's
        // units.
        var room = BaseWorldController.CameraSize * new Vector2(Screen.Aspect, 1) / Node.Parent!.WorldScale;
        // The signs pick the side: with 2 units of extra width, x = -3 becomes -5, x = 3 becomes
        // 5, and 0 stays.
        Node.LocalPosition = _initPos + (room - UsualRoom) * new Vector2(MathF.Sign(_initPos.X), MathF.Sign(_initPos.Y));
    }
}
