using System.Numerics;
using engine.scene;

namespace engine.ui.layout;

/// <summary>
/// Arranges the active children of its node. The layout stage first collects widths from the innermost groups outwards and sets them from the
/// outermost inwards; then it does the same with heights. If disabled, it leaves everything in place.
/// </summary>
public abstract class LayoutGroup : LayoutPart, IMeasured
{
    readonly List<Node> _items = [];
    [Bound] Vector4 _padding;
    [Bound] Vector2 _align = new(0, 1);

    /// <summary>Space at the left, bottom, right and top edge.</summary>
    public Vector4 Padding { get => _padding; set => _padding = value; }

    /// <summary>Alignment of all children within the free space, from 0 to 1: (0, 1) is the upper left corner.</summary>
    public Vector2 Align { get => _align; set => _align = value; }

    public float MinWidth { get; protected set; }
    public float PreferredWidth { get; protected set; }
    public float MinHeight { get; protected set; }
    public float PreferredHeight { get; protected set; }

    /// <summary>The children that take part, in order.</summary>
    protected IReadOnlyList<Node> Items => _items;

    protected Vector2 PaddingSum => new(_padding.X + _padding.Z, _padding.Y + _padding.W);

    /// <summary>Calculates <see cref="MinWidth"/> and <see cref="PreferredWidth"/>.</summary>
    public abstract void CalculateLayoutInputHorizontal();

    /// <summary>Calculates <see cref="MinHeight"/> and <see cref="PreferredHeight"/>. All widths are already set.</summary>
    public abstract void CalculateLayoutInputVertical();

    public abstract void SetLayoutHorizontal();
    public abstract void SetLayoutVertical();

    /// <summary>Whether this group sets a child's size on an axis, instead of the child itself.</summary>
    protected internal virtual bool SetsSizeOf(Node child, int axis) => Measure.Part<LayoutItem>(child)?.Controls(axis) == true;

    /// <summary>Returns the start of the first child from the left or top edge, if all children need this much space.</summary>
    protected float GetStartOffset(int axis, float required)
    {
        float room = Node.Size[axis] - PaddingSum[axis] - required;
        return axis == 0 ? _padding.X + _align.X * room : _padding.W + (1 - _align.Y) * room;
    }

    /// <summary>Positions a child at a distance from the left or top edge.</summary>
    protected static void Place(Node child, int axis, float position, float size)
    {
        var whole = child.Size;
        whole[axis] = size;
        child.AnchorMin = child.AnchorMax = new Vector2(0, 1);
        child.SizeDelta = whole;
        var pivot = child.Pivot;
        var place = child.AnchoredPosition;
        place[axis] = axis == 0 ? position + pivot.X * size : -position - (1 - pivot.Y) * size;
        child.AnchoredPosition = place;
    }

    internal void CollectItems()
    {
        _items.Clear();
        foreach (var child in Node.ChildList)
            if (child.IsPresent && !Measure.IsIgnored(child)) _items.Add(child);
    }

    internal override void SetLayout(int axis)
    {
        if (axis == 0) SetLayoutHorizontal();
        else SetLayoutVertical();
    }

    /// <summary>Hashes the group's own settings for <see cref="GetState"/>.</summary>
    protected virtual int GetSettings() => HashCode.Combine(_padding, _align);

    internal override long GetState()
    {
        var state = new LayoutState(GetSettings());
        state.Add(Node.Size);
        foreach (var child in Node.ChildList)
        {
            if (!child.IsPresent) continue;
            state.Add(child.Id);
            state.Add(child.Size);
            if (Measure.Part<LayoutItem>(child) is not { } item) continue;
            state.Add(item.IgnoresLayout ? 1 : 0);
            state.Add(item.Min);
            state.Add(item.Preferred);
            state.Add(item.Grow);
            state.Add(Measure.Preferred(child));
        }
        return state.Value;
    }
}
