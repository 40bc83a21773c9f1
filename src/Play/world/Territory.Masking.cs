/*
 * Shifts the sorting orders of the territory's drawables and masks by 500 before hiding and back
 * before showing, and meanwhile lets its world sprites appear only outside masks.
 */
using engine.draw;
using engine.scene;
using world.buildings;

namespace world;

/// <summary>Masks the territory during transitions. Called by animations of views.</summary>
partial class Territory
{
    const int HiddenOrder = 500;

    bool _isPreparedForHide;

    public void PrepareToHide()
    {
        EnableChildrens(Node, active: false);
        _isPreparedForHide = true;
    }

    public void PrepareToShow()
    {
        EnableChildrens(Node, active: true);
        _isPreparedForHide = false;
    }

    static void EnableChildrens(Node node, bool active)
    {
        // The shift is relative, so 3 and 7 become 503 and 507 and keep their order. Hiding and
        // showing must alternate for the orders to return.
        int delta = active ? -HiddenOrder : HiddenOrder;
        foreach (var drawable in node.AllBelow<Drawable>(withInactive: true))
        {
            drawable.SortingOrder += delta;
            if (drawable is WorldSprite sprite) sprite.MaskInteraction = active ? MaskInteraction.None : MaskInteraction.VisibleOutside;
        }
        foreach (var mask in node.AllBelow<SpriteMask>(withInactive: true))
            (mask.BackOrder, mask.FrontOrder) = (mask.BackOrder + delta, mask.FrontOrder + delta);
        // Inactive nodes are included, or those switched off for hiding would not be found for
        // showing.
        foreach (var marked in node.AllBelow<DisablingMesh>(withInactive: true)) marked.Node.ActiveSelf = active;
    }
}
