/*
 * Spreads icons over a grid whose cells are at least as large as the first icon, which stands for
 * all of them. Icons are handled in list order, and each takes one cell out of the choice.
 */
using System.Numerics;
using engine;
using engine.scene;

namespace views.kit.fitting;

/// <summary>Separates icons that overlap.</summary>
public static class UIElementsSetter
{
    /// <summary>Moves each overlapping icon to the nearest free cell of a grid over the parent. If there is none, it stays.</summary>
    public static void CheckChildrens(IReadOnlyList<Node> children, Node parent)
    {
        if (children.Count == 0) return;
        var size = children[0].Size;
        var places = CreateGrid(size, parent.Rect);
        float radius = Math.Max(size.X, size.Y);
        foreach (var child in children)
        {
            if (places.Count == 0) return;
            var place = places.MinBy(place => Vector2.DistanceSquared(place, child.LocalPosition));
            // Compares centres, using the longer side as the least distance. Icons moved earlier
            // count at their new positions.
            if (children.Any(other => other != child && Vector2.Distance(other.LocalPosition, child.LocalPosition) < radius)) child.LocalPosition = place;
            // Reserved even if the icon stayed, so that no later one is put on top of it.
            places.Remove(place);
        }
    }

    static List<Vector2> CreateGrid(Vector2 cell, Rect area)
    {
        int columns = (int)(area.Width / cell.X), rows = (int)(area.Height / cell.Y);
        // Stretches the cells to fill the area: a width of 100 with icons of 30 gives 3 columns of
        // 33.3, the first centred at 16.7.
        var step = area.Size / new Vector2(columns, rows);
        var places = new List<Vector2>();
        for (int column = 0; column < columns; column++)
            for (int row = 0; row < rows; row++) places.Add(area.Min + (new Vector2(column, row) + new Vector2(0.5f)) * step);
        return places;
    }
}
