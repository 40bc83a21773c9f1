/*
 * Turns the answers bubble to the other side of its place when it would cross an edge of the
 * parent picture, and puts the tail of the description bubble on the configured side. Init runs
 * PlaceAnswersBubble first, because PlaceDescriptionBubble starts from the position that it leaves
 * behind.
 */
using System.Numerics;
using engine.scene;
using engine.ui.layout;

namespace spares.investigation;

/// <summary>Places the bubbles so that they stay within the picture.</summary>
partial class SlotPresenter
{
    /// <summary>Position of the tail for a bubble next to its place instead of above it.</summary>
    const float SidePivot = 0.846f;

    const float TailDepth = 4.7f;

    /// <summary>
    /// Names the side towards which the bubble extends, not the edge that it would cross.
    /// </summary>
    enum HorizontalAlign : sbyte { Left = -1, Center = 0, Right = 1 }
    enum VerticalAlign : sbyte { Bottom = -1, Top = 1 }

    void PlaceAnswersBubble()
    {
        // The size depends on the answers just added, so the layout must be current before the
        // corners are measured.
        LayoutStage.Rebuild(_variantsPanel);
        var (vertical, horizontal) = DetectAnswersBubbleAlign();
        if (vertical == VerticalAlign.Bottom)
        {
            // Mirrors the bubble vertically: an offset of 50 becomes -50 and a pivot of 0 becomes
            // 1. A second run would start from the mirrored values, so this must run once per
            // copy.
            _variantsPanel.AnchoredPosition *= new Vector2(1, -1);
            _variantsPanel.Pivot = _variantsPanel.Pivot with { Y = 1 - _variantsPanel.Pivot.Y };
            _variantsPanelTail.AnchorMin = _variantsPanelTail.AnchorMax = _variantsPanelTail.AnchorMin with { Y = 1 - _variantsPanelTail.AnchorMin.Y };
            _variantsPanelTail.AnchoredPosition *= new Vector2(1, -1);
            _variantsPanelTail.Scale = new Vector2(1, -1);
        }
        if (horizontal == HorizontalAlign.Center) return;
        // At 0.846, about 85% of the width lies left of the pivot; for Right it is 0.154, with
        // most of the width to the right. The tail's anchor takes the same fraction.
        float pivot = horizontal == HorizontalAlign.Left ? SidePivot : 1 - SidePivot;
        _variantsPanel.Pivot = _variantsPanel.Pivot with { X = pivot };
        _variantsPanelTail.AnchorMin = _variantsPanelTail.AnchorMax = _variantsPanelTail.AnchorMin with { X = pivot };
    }

    /// <summary>Chooses the side of the bubble. Measures it at full size, before it is folded.</summary>
    (VerticalAlign Vertical, HorizontalAlign Horizontal) DetectAnswersBubbleAlign()
    {
        _variantsPanel.Scale = Vector2.One;
        var picture = Node.Parent!;
        Vector2 low = _variantsPanel.ToWorld(_variantsPanel.Rect.Min), high = _variantsPanel.ToWorld(_variantsPanel.Rect.Max);
        Vector2 pictureLow = picture.ToWorld(picture.Rect.Min), pictureHigh = picture.ToWorld(picture.Rect.Max);
        // Leaves the bubble folded, so that Expand can scale it up from zero.
        _variantsPanel.Scale = Vector2.Zero;
        // Vertically only the upper edge counts. A bubble too wide for both sides is treated as
        // crossing the left edge and extends to the right.
        return (high.Y > pictureHigh.Y ? VerticalAlign.Bottom : VerticalAlign.Top,
            low.X < pictureLow.X ? HorizontalAlign.Right : high.X > pictureHigh.X ? HorizontalAlign.Left : HorizontalAlign.Center);
    }

    void PlaceDescriptionBubble()
    {
        _textDescription.AnchoredPosition = _variantsPanel.AnchoredPosition + _slot.BubbleOffset;
        // Anchors the tail at the middle of one side and moves it 4.7 units outwards, for example
        // to (1, 0.5) with offset (4.7, 0) for Right. Other values put it at the bottom,
        // unrotated.
        var (anchor, angle, place) = _slot.BubbleTailPos switch
        {
            SlotBubblePos.Left => (new Vector2(0, 0.5f), -90, new Vector2(-TailDepth, 0)),
            SlotBubblePos.Top => (new Vector2(0.5f, 1), 180, new Vector2(0, TailDepth)),
            SlotBubblePos.Right => (new Vector2(1, 0.5f), 90, new Vector2(TailDepth, 0)),
            _ => (new Vector2(0.5f, 0), 0, new Vector2(0, -TailDepth)),
        };
        (_textTail.AnchorMin, _textTail.AnchorMax, _textTail.Angle, _textTail.AnchoredPosition) = (anchor, anchor, angle, place);
    }
}
