using System.Numerics;

namespace engine.draw;

/// <summary>
/// The part of the world that masks leave visible. What is drawn through it is cut along its edges before it reaches the
/// device, so that masked and unmasked things share draw calls; where a mask is a picture, its opacity travels along.
/// </summary>
public sealed class Clip
{
    static readonly Rect Everything = new(new Vector2(-1e9f), new Vector2(2e9f));

    List<MaskCell> _ownCells = [];

    /// <summary>An upright rectangle around all that is visible.</summary>
    public Rect Bounds { get; private set; } = Everything;

    /// <summary>Slanted edges of turned masks.</summary>
    internal List<Edge> Edges { get; } = [];

    /// <summary>The pieces of the picture that is the mask; null without one.</summary>
    internal List<MaskCell>? Cells { get; private set; }

    /// <summary>What is drawn shows where the mask's picture is not.</summary>
    internal bool IsInverted { get; private set; }

    /// <summary>
    /// Where pictures mask within pictures, what the inner one masks is gathered in a layer, which is then drawn through
    /// the outer one. This is the clip that opens the layer, and what its layer is drawn through.
    /// </summary>
    internal Clip? LayerOwner { get; private set; }
    internal Clip? Outside { get; private set; }

    /// <summary>Starts anew with as much visible as the mask around this one leaves.</summary>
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

    /// <summary>Leaves only what lies in the rectangle.</summary>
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

    /// <summary>Leaves only what lies under the shape that was drawn into the list, or only what lies beside it.</summary>
    public void Cut(DrawList shape, bool inverted = false)
    {
        if (Cells != null) LayerOwner = this;
        Cells = _ownCells;
        IsInverted = inverted;
        MaskCell.Collect(shape, Cells);
        if (!inverted) Bounds = Bounds.Intersect(MaskCell.Around(Cells));
    }

    /// <summary>Whether something at this place of the world would be seen.</summary>
    public bool Contains(Vector2 world)
    {
        if (!Bounds.Contains(world) || !Edge.AllContain(Edges, world)) return false;
        if (Cells != null && Cells.Exists(cell => Edge.AllContain(cell.Edges, world)) == IsInverted) return false;
        return Outside?.Contains(world) ?? true;
    }
}
