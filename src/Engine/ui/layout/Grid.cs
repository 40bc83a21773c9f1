/*
 * Places children in cells of one fixed size, whatever size they ask for. The column count decides
 * everything: GetColumns takes it from the constraint or from the node's width, and the rows
 * follow from it. A flexible grid therefore needs its final width before
 * CalculateLayoutInputVertical runs. Set then handles one axis at a time with the same column
 * count.
 */
using System.Numerics;
using engine.scene;

namespace engine.ui.layout;

public enum GridConstraint { Flexible, Columns, Rows }

/// <summary>Arranges children in equal cells, row by row from the upper left.</summary>
public class Grid : LayoutGroup
{
    [Bound] Vector2 _cell = new(100);
    [Bound] Vector2 _spacing;
    [Bound] GridConstraint _constraint;
    [Bound] int _count = 2;
    [Bound] bool _centersLastRow;

    public Vector2 Cell { get => _cell; set => _cell = value; }
    public Vector2 Spacing { get => _spacing; set => _spacing = value; }

    /// <summary>Whether rows or columns are fixed to <see cref="Count"/>. If flexible, a row takes as many cells as fit.</summary>
    public GridConstraint Constraint { get => _constraint; set => _constraint = value; }

    /// <summary>
    /// At least 1, because DivideUp divides by it.
    /// </summary>
    public int Count { get => _count; set => _count = Math.Max(value, 1); }

    /// <summary>Whether an incomplete last row is centred.</summary>
    public bool CentersLastRow { get => _centersLastRow; set => _centersLastRow = value; }

    public override void CalculateLayoutInputHorizontal()
    {
        int fewest = _constraint switch
        {
            GridConstraint.Columns => _count,
            GridConstraint.Rows => DivideUp(Items.Count, _count),
            _ => 1,
        };
        // A flexible grid prefers to be about square: 7 items ask for 3 columns.
        int preferred = _constraint == GridConstraint.Flexible ? (int)MathF.Ceiling(MathF.Sqrt(Items.Count)) : fewest;
        MinWidth = GetRoom(fewest, 0) + PaddingSum.X;
        PreferredWidth = GetRoom(preferred, 0) + PaddingSum.X;
    }

    public override void CalculateLayoutInputVertical()
    {
        int rows = _constraint == GridConstraint.Rows ? _count : DivideUp(Items.Count, GetColumns());
        MinHeight = PreferredHeight = GetRoom(rows, 1) + PaddingSum.Y;
    }

    public override void SetLayoutHorizontal() => Set(0);
    public override void SetLayoutVertical() => Set(1);

    protected internal override bool SetsSizeOf(Node child, int axis) => true;

    protected override int GetSettings() =>
        HashCode.Combine(base.GetSettings(), _cell, _spacing, _constraint, _count, _centersLastRow);

    /// <summary>
    /// Adding one spacing to the room lets each cell count as cell plus spacing: 320 wide with
    /// cells of 100 and spacing 10 gives 330 / 110 = 3. The 0.001 absorbs rounding errors. Without
    /// a positive pitch, all items go in one row.
    /// </summary>
    int GetColumns() => _constraint switch
    {
        GridConstraint.Columns => _count,
        GridConstraint.Rows => Math.Max(DivideUp(Items.Count, _count), 1),
        _ when _cell.X + _spacing.X <= 0 => int.MaxValue,
        _ => Math.Max((int)((Node.Size.X - PaddingSum.X + _spacing.X + 0.001f) / (_cell.X + _spacing.X)), 1),
    };

    void Set(int axis)
    {
        int columns = GetColumns(), count = Items.Count;
        int used = axis == 0 ? Math.Min(columns, count) : DivideUp(count, columns);
        float start = GetStartOffset(axis, GetRoom(used, axis)), pitch = _cell[axis] + _spacing[axis];
        int inLastRow = count % columns, firstOfLastRow = count - inLastRow;
        for (int i = 0; i < count; i++)
        {
            float index = axis == 0 ? i % columns : i / columns;
            // With 7 items in 3 columns, the last one moves by (3 - 1) / 2 = 1 column, to the
            // middle. A single row is left out, since its start offset already aligns it.
            if (axis == 0 && _centersLastRow && firstOfLastRow > 0 && i >= firstOfLastRow) index += (columns - inLastRow) / 2f;
            Place(Items[i], axis, start + pitch * index, _cell[axis]);
        }
    }

    float GetRoom(int cells, int axis) => cells == 0 ? 0 : cells * (_cell[axis] + _spacing[axis]) - _spacing[axis];

    /// <summary>
    /// Uses long because GetColumns can return int.MaxValue, and the sum would overflow.
    /// </summary>
    static int DivideUp(int count, int by) => (int)(((long)count + by - 1) / by);
}
