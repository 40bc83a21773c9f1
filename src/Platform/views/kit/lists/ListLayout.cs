/*
 * Acts as a cursor that moves on with each placed element, so elements must be passed in list
 * order and a new arrangement needs a new instance. Cells of a grid fill rows, while everything
 * else is stacked along the scroll direction. The content size is read last, because reading it
 * closes an open row.
 */
using System.Numerics;
using engine;

namespace views.kit.lists;

/// <summary>Calculates the positions of a list's elements one by one.</summary>
sealed class ListLayout(ListViewType type, Vector2 view, Vector2 spacing, Vector4 padding)
{
    /// <summary>
    /// The upper left corner of the next element; padding holds left, bottom, right and top, in
    /// this order.
    /// </summary>
    Vector2 _anchor = new(padding.X, padding.W);
    float _rowHeight;

    Vector2 Room => view - new Vector2(padding.X + padding.Z, padding.Y + padding.W);

    /// <summary>The size of all elements, including the space around them.</summary>
    public Vector2 ContentSize
    {
        get
        {
            EndRow();
            return type == ListViewType.ListHorizontal ? new Vector2(_anchor.X + padding.Z, view.Y) : new Vector2(view.X, _anchor.Y + padding.Y);
        }
    }

    public Rect PlaceCell(Vector2 size, bool isLast)
    {
        // Spacing only goes between cells, so the last one adds none.
        if (type != ListViewType.Grid) return PlaceAlong(size, isLast ? 0 : 1);
        // The first cell of a row stays even if it is too wide, and the small tolerance absorbs
        // rounding when a row fits exactly.
        if (_anchor.X > padding.X && _anchor.X + size.X > padding.X + Room.X + 0.001f)
        {
            EndRow();
            _anchor.Y += spacing.Y;
        }
        var place = new Rect(_anchor, size);
        _anchor.X += size.X + spacing.X;
        _rowHeight = Math.Max(_rowHeight, size.Y);
        if (isLast) EndRow();
        return place;
    }

    /// <summary>Headers and footers use the full width.</summary>
    public Rect PlaceTitle(Vector2 size)
    {
        EndRow();
        return PlaceAlong(size, type == ListViewType.ListHorizontal ? 1 : 0);
    }

    Rect PlaceAlong(Vector2 size, int gaps)
    {
        bool isHorizontal = type == ListViewType.ListHorizontal;
        // The size across the scroll direction is replaced by the available room.
        var place = new Rect(_anchor, isHorizontal ? size with { Y = Room.Y } : size with { X = Room.X });
        if (isHorizontal) _anchor.X += size.X + gaps * spacing.X;
        else _anchor.Y += size.Y + gaps * spacing.Y;
        return place;
    }

    void EndRow()
    {
        if (type != ListViewType.Grid) return;
        _anchor = new Vector2(padding.X, _anchor.Y + _rowHeight);
        _rowHeight = 0;
    }
}
