using engine.input;
using engine.scene;
using engine.ui.controls;

namespace views.kit.lists;

/// <summary>A scroll view that can ignore the player's drags, but still moves and reports its movement.</summary>
public sealed class CustomScrollRect : ScrollView
{
    [field: Bound] public bool DragEnabled { get; set; } = true;

    public override void OnBeginDrag(PointerEvent pointer)
    {
        if (DragEnabled) base.OnBeginDrag(pointer);
    }
}
