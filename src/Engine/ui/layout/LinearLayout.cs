/*
 * Lays out children one after another along the main axis, 0 for a row and 1 for a column, and
 * aligns each on its own across it. Calculate reports the sizes the group needs, and Set later
 * distributes the size the node really got. Along the line, children shrink towards their minimum
 * if room is short, or share what is left by their Grow values.
 */
using engine.scene;

namespace engine.ui.layout;

/// <summary>Arranges children in a line.</summary>
public abstract class LinearLayout : LayoutGroup
{
    readonly int _mainAxis;
    [Bound] float _spacing;
    [Bound] bool _stretch, _reversed;

    private protected LinearLayout(int mainAxis) => _mainAxis = mainAxis;

    /// <summary>Distance between neighbours.</summary>
    public float Spacing { get => _spacing; set => _spacing = value; }

    /// <summary>Whether children become as wide as the column, or as high as the row.</summary>
    public bool Stretch { get => _stretch; set => _stretch = value; }

    /// <summary>Whether the last child comes first.</summary>
    public bool Reversed { get => _reversed; set => _reversed = value; }

    public override void CalculateLayoutInputHorizontal() => (MinWidth, PreferredWidth) = Calculate(0);
    public override void CalculateLayoutInputVertical() => (MinHeight, PreferredHeight) = Calculate(1);
    public override void SetLayoutHorizontal() => Set(0);
    public override void SetLayoutVertical() => Set(1);

    /// <summary>
    /// Stretched children get their size across the line from the group, so a SizeFitter on them
    /// leaves that axis alone.
    /// </summary>
    protected internal override bool SetsSizeOf(Node child, int axis) =>
        axis != _mainAxis && _stretch || base.SetsSizeOf(child, axis);

    protected override int GetSettings() => HashCode.Combine(base.GetSettings(), _spacing, _stretch, _reversed);

    (float Min, float Preferred) Calculate(int axis)
    {
        float min = 0, preferred = 0;
        foreach (var child in Items)
        {
            float childMin = Measure.Min(child, axis), childWanted = Measure.Wanted(child, axis);
            // Sizes add up along the line, but across it the largest counts: 50 and 80 give 130 or
            // 80.
            min = axis == _mainAxis ? min + childMin : Math.Max(min, childMin);
            preferred = axis == _mainAxis ? preferred + childWanted : Math.Max(preferred, childWanted);
        }
        float around = PaddingSum[axis] + (axis == _mainAxis ? Gaps : 0);
        return (min + around, preferred + around);
    }

    float Gaps => _spacing * Math.Max(Items.Count - 1, 0);

    void Set(int axis)
    {
        if (axis == _mainAxis) SetAlong(axis);
        else SetAcross(axis);
    }

    void SetAcross(int axis)
    {
        float room = Node.Size[axis] - PaddingSum[axis];
        foreach (var child in Items)
        {
            bool fills = _stretch || Measure.Grow(child, axis) > 0;
            // A child that fills the room still keeps its minimum, even if it then sticks out.
            float size = fills ? Math.Max(room, Measure.Min(child, axis)) : Measure.Wanted(child, axis);
            Place(child, axis, GetStartOffset(axis, size), size);
        }
    }

    void SetAlong(int axis)
    {
        float wanted = 0, min = 0, grow = 0;
        foreach (var child in Items)
        {
            wanted += Measure.Wanted(child, axis);
            min += Measure.Min(child, axis);
            grow += Measure.Grow(child, axis);
        }
        float room = Node.Size[axis] - PaddingSum[axis] - Gaps;
        // How far all children go from wanted to minimum size: with 300 wanted, a minimum of 200
        // and room for 250, it is 0.5. At 1 they shrink no further and may overflow.
        float squeeze = room < wanted && wanted > min ? Math.Clamp((wanted - room) / (wanted - min), 0, 1) : 0;
        // With room for 400, 300 wanted and Grow values of 1 and 3, each unit is worth 25, so the
        // children gain 25 and 75.
        float perGrow = room > wanted && grow > 0 ? (room - wanted) / grow : 0;

        // Growing children use up the room, which leaves nothing for the alignment to distribute.
        float used = perGrow > 0 ? room : float.Lerp(wanted, min, squeeze);
        float position = GetStartOffset(axis, used + Gaps);
        for (int i = 0; i < Items.Count; i++)
        {
            // Reversing changes only the order of the children; positions still run from the left
            // or top.
            var child = Items[_reversed ? Items.Count - 1 - i : i];
            float size = float.Lerp(Measure.Wanted(child, axis), Measure.Min(child, axis), squeeze) + perGrow * Measure.Grow(child, axis);
            Place(child, axis, position, size);
            position += size + _spacing;
        }
    }
}
