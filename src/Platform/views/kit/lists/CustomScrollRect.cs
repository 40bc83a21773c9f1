using engine.input;
using engine.scene;
using engine.ui.controls;

namespace views.kit.lists;

/// <summary>A scroll view that the player's drags can be kept from, while it goes on to move and to tell of it.</summary>
public sealed class CustomScrollRect : ScrollView
{
    [field: Bound] public bool DragEnabled { get; set; } = true;

    public override void OnBeginDrag(PointerEvent pointer)
    {
        if (DragEnabled) base.OnBeginDrag(pointer);
    }
}
