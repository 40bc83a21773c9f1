using System.Numerics;
using engine.scene;
using views.kit.bubbles;

namespace clans;

/// <summary>A bubble with buttons. It stands above what it is about, or hangs below it where there is no room.</summary>
public abstract class ClanTooltip : BaseTooltipComponent
{
    /// <summary>How far the bubble keeps away, in shares of its height.</summary>
    const float Gap = 0.16f;

    [Bound] Node _bubble, _topTail, _bottomTail;

    /// <summary>The visible part.</summary>
    public Node Bubble => _bubble;

    protected void OpenAt(Node target)
    {
        Node.Position = target.ToWorld(target.Rect.Center);
        SetUpwards(true);
        if (!TooltipInScreen()) SetUpwards(false);
        ShowHint(instantHide: false);
    }

    void SetUpwards(bool isUpwards)
    {
        _bubble.Pivot = new Vector2(0.5f, isUpwards ? -Gap : 1 + Gap);
        _bottomTail.ActiveSelf = isUpwards;
        _topTail.ActiveSelf = !isUpwards;
    }
}
