using engine.draw;
using engine.scene;
using views;

namespace events.battleroyal;

/// <summary>A place next to the rocks where players fall into the lava.</summary>
public sealed class DiePointBR : BaseViewCoreController
{
    const float AppearTime = 0.2f, VanishTime = 0.7f, Visible = 0.9f;

    /// <summary>The lava in front of a sinking player.</summary>
    [Bound] WorldSprite _divider;

    [Bound] SortingGroup _vfx;

    /// <param name="sortingOrder">In front of the falling player.</param>
    public void ActivateVfx(int sortingOrder)
    {
        _vfx.SortingOrder = sortingOrder;
        _vfx.Node.ActiveSelf = true;
    }

    /// <inheritdoc cref="ActivateVfx"/>
    public void ActivateDivider(int sortingOrder)
    {
        _divider.SortingOrder = sortingOrder;
        _divider.Node.ActiveSelf = true;
        _divider.TweenAlpha(Visible, AppearTime).From(0);
    }

    public void DeactivateDivider() => _divider.TweenAlpha(0, VanishTime);

    public void DeactivateVfx() => _vfx.Node.ActiveSelf = false;
}
