/*
 * Moves its node to the pointer's world position during a drag and back to its anchor when the
 * pointer is released.
 */
using System.Numerics;
using engine.scene;
using spares.buttons;

namespace gallery.kit;

/// <summary>Can be dragged.</summary>
sealed class DraggedIcon : Component
{
    protected override void OnCreate()
    {
        var events = Node.Require<IconInputEvents>();
        events.Drag += pointer => Node.Position = pointer.World;
        events.OnPointerUpped += _ => Node.AnchoredPosition = Vector2.Zero;
    }
}
