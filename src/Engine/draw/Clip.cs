using System.Numerics;

namespace engine.draw;

/// <summary>
/// The area that masks leave visible. Shapes are cut along its edges before they reach the device, so masked and unmasked shapes share draw calls. If
/// a mask is a picture, its opacity is passed along.
/// </summary>
public sealed class Clip
{
    static readonly Rect Everything = new(new Vector2(-1e9f), new Vector2(2e9f));

    List<MaskCell> _ownCells = [];

    /// <summary>A rectangle around everything that is visible.</summary>
    public Rect Bounds { get; private set; } = Everything;

    /// <summary>Slanted edges of rotated masks.</summary>
    internal List<Edge> Edges { get; } = [];

    /// <summary>The pieces of the mask's picture; null if it has none.</summary>
    internal List<MaskCell>? Cells { get; private set; }

    /// <summary>Whether drawings are visible outside the mask's picture instead of inside.</summary>
    internal bool IsInverted { get; private set; }

    /// <summary>
    /// For masks within masks: everything that the inner one masks is gathered in a layer, which is then drawn through the outer one. This clip opens
    /// that layer.
    /// </summary>
    internal Clip? LayerOwner { get; private set; }
    internal Clip? Outside { get; private set; }

    /// <summary>Resets the clip to the area that the enclosing mask leaves visible.</summary>
    public void Begin(Clip? outer)
    {
        Bounds = outer?.Bounds ?? Everything;
        Edges.Clear();
        if (outer != null) Edges.AddRange(outer.Edges);
        Cells = outer?.Cells;
        IsInverted = outer is { IsInverted: true };
        LayerOwner = outer?.LayerOwner;
        Outside = outer;
    }

    /// <summary>Reduces the visible area to the rectangle.</summary>
    public void Cut(Rect rect, in Matrix3x2 place)
    {
        Span<Vector2> corners =
        [
            Vector2.Transform(rect.Min, place), Vector2.Transform(new Vector2(rect.Left, rect.Top), place),
            Vector2.Transform(rect.Max, place), Vector2.Transform(new Vector2(rect.Right, rect.Bottom), place),
        ];
        Bounds = Bounds.Intersect(Rect.Around(corners));
        bool isUpright = MathF.Abs(place.M12) + MathF.Abs(place.M21) < 1e-5f || MathF.Abs(place.M11) + MathF.Abs(place.M22) < 1e-5f;
        if (!isUpright) Edge.AddAround(corners, Edges);
    }

    /// <summary>Reduces the visible area to the shape drawn into the list, or to everything outside it.</summary>
    public void Cut(DrawList shape, bool inverted = false)
    {
        if (Cells != null) LayerOwner = this;
        Cells = _ownCells;
        IsInverted = inverted;
        MaskCell.Collect(shape, Cells);
        if (!inverted) Bounds = Bounds.Intersect(MaskCell.Around(Cells));
    }

    /// <summary>Whether a point of the world is visible.</summary>
    public bool Contains(Vector2 world)
    {
        if (!Bounds.Contains(world) || !Edge.AllContain(Edges, world)) return false;
        if (Cells != null && Cells.Exists(cell => Edge.AllContain(cell.Edges, world)) == IsInverted) return false;
        return Outside?.Contains(world) ?? true;
    }
}
