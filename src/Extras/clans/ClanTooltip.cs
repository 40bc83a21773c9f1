using System.Numerics;
using engine.scene;
using views.kit.bubbles;

namespace clans;

/// <summary>A bubble with buttons, above its target or below it if there is no room. It disappears when the target moves, as in a scrolling list.</summary>
public abstract class ClanTooltip : BaseTooltipComponent
{
    /// <summary>Distance from the target, as a share of the bubble's height.</summary>
    const float Gap = 0.16f;

    /// <summary>Distance by which the target can move.</summary>
    const float Slack = 10;

    [Bound] Node _bubble, _topTail, _bottomTail;
    Node? _target;

    /// <summary>The visible part.</summary>
    public Node Bubble => _bubble;

    protected void OpenAt(Node target)
    {
        _target = target;
        Node.Position = target.ToWorld(target.Rect.Center);
        SetUpwards(true);
        if (!TooltipInScreen()) SetUpwards(false);
        ShowHint(instantHide: false);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (IsOpen && _target is { Exists: true } && Node.ToLocal(_target.ToWorld(_target.Rect.Center)).Length() > Slack) HideHint();
    }

    void SetUpwards(bool isUpwards)
    {
        _bubble.Pivot = new Vector2(0.5f, isUpwards ? -Gap : 1 + Gap);
        _bottomTail.ActiveSelf = isUpwards;
        _topTail.ActiveSelf = !isUpwards;
    }
}
