/*
 * Cuts shapes to the current clip in world space before they enter the draw list's vertices and
 * indices. AddClipped places a shape in the world, trims it by the clip's bounds and slanted
 * edges, then passes it on according to the mask's picture: whole if there is none, through
 * AddThrough for the inside, or through AddAround for the outside. All these ways end in AddShape,
 * which appends triangles to the current batch.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace engine.draw;

[SkipLocalsInit]
public sealed partial class DrawList
{
    internal const int SlotBits = 0x0f;
    const byte InvertedMask = 0x80;
    const int MaxCorners = Polygon.MaxCorners;

    Clip? _clip;

    /// <summary>The masks that apply to added shapes; null for none.</summary>
    public Clip? Clip
    {
        get => _clip;
        set
        {
            // Clips with the same layer owner, or both without one, share a layer, so only a
            // change of owner switches it.
            if (value?.LayerOwner != _layerOwner) EnterLayerOf(value?.LayerOwner);
            _clip = value;
        }
    }

    void AddClipped(ReadOnlySpan<Vertex> corners, Texture texture)
    {
        Span<Vertex> first = stackalloc Vertex[MaxCorners], second = stackalloc Vertex[MaxCorners];
        var shape = first[..corners.Length];
        for (int i = 0; i < corners.Length; i++)
        {
            shape[i] = corners[i];
            shape[i].Position = Vector2.Transform(corners[i].Position, Place);
            if (Alpha < 1) shape[i].Color = Fade(corners[i].Color, Alpha);
        }
        var clip = _clip!;
        Rect own = Polygon.Around(shape), bounds = clip.Bounds;
        if (!bounds.Overlaps(own)) return;
        // An edge keeps the side its normal points to: with Left at 10, a corner at x = 12 gives 2
        // and stays, one at 7 gives -3 and is cut off. The uncut extent suffices for these tests,
        // as cutting only shrinks the shape.
        if (own.Left < bounds.Left) shape = Polygon.Keep(shape, new Edge(Vector2.UnitX, -bounds.Left), ref first, ref second);
        if (own.Right > bounds.Right) shape = Polygon.Keep(shape, new Edge(-Vector2.UnitX, bounds.Right), ref first, ref second);
        if (own.Bottom < bounds.Bottom) shape = Polygon.Keep(shape, new Edge(Vector2.UnitY, -bounds.Bottom), ref first, ref second);
        if (own.Top > bounds.Top) shape = Polygon.Keep(shape, new Edge(-Vector2.UnitY, bounds.Top), ref first, ref second);
        foreach (var edge in clip.Edges) shape = Polygon.Keep(shape, edge, ref first, ref second);
        if (shape.Length < 3) return;
        if (clip.Cells == null) AddShape(shape, texture);
        else if (clip.IsInverted) AddAround(shape, texture, clip.Cells);
        else AddThrough(shape, texture, clip.Cells);
    }

    /// <summary>Adds the parts of the shape that are inside the mask's picture.</summary>
    void AddThrough(ReadOnlySpan<Vertex> shape, Texture texture, List<MaskCell> cells)
    {
        Span<Vertex> first = stackalloc Vertex[MaxCorners], second = stackalloc Vertex[MaxCorners];
        var bounds = Polygon.Around(shape);
        foreach (var cell in cells)
        {
            if (!cell.Bounds.Overlaps(bounds)) continue;
            var part = first[..shape.Length];
            shape.CopyTo(part);
            foreach (var edge in cell.Edges) part = Polygon.Keep(part, edge, ref first, ref second);
            AddShape(part, texture, cell);
        }
    }

    /// <summary>Adds the parts of the shape that are outside the mask's picture, including its transparent areas.</summary>
    void AddAround(ReadOnlySpan<Vertex> shape, Texture texture, List<MaskCell> cells, int next = 0)
    {
        var bounds = Polygon.Around(shape);
        while (next < cells.Count && !cells[next].Bounds.Overlaps(bounds)) next++;
        if (next == cells.Count)
        {
            AddShape(shape, texture);
            return;
        }
        Span<Vertex> first = stackalloc Vertex[MaxCorners], second = stackalloc Vertex[MaxCorners];
        Span<Vertex> third = stackalloc Vertex[MaxCorners], fourth = stackalloc Vertex[MaxCorners];
        var rest = first[..shape.Length];
        shape.CopyTo(rest);
        // Each edge splits off what lies beyond it, which only has to pass the later cells. The
        // pieces do not overlap, so translucent shapes are not blended twice. A square cell in the
        // middle of a shape gives four outer pieces and the centre.
        foreach (var edge in cells[next].Edges)
        {
            var beside = third[..rest.Length];
            rest.CopyTo(beside);
            beside = Polygon.Keep(beside, edge.Reversed, ref third, ref fourth);
            if (beside.Length >= 3) AddAround(beside, texture, cells, next + 1);
            rest = Polygon.Keep(rest, edge, ref first, ref second);
            if (rest.Length < 3) return;
        }
        // What remains lies inside this cell and is not compared with later ones, so it takes its
        // opacity from this cell alone.
        AddShape(rest, texture, cells[next], InvertedMask);
    }

    void AddShape(ReadOnlySpan<Vertex> shape, Texture texture, MaskCell? mask = null, byte maskFlags = 0)
    {
        if (shape.Length < 3) return;
        byte slot = Prepare(texture, shape.Length, (shape.Length - 2) * 3, mask?.Texture);
        // 0 means no mask, so slots count from 1: slot 2, inverted, becomes 0x83. Prepare must
        // have made room for the mask's texture, since a -1 from SlotOf would read as no mask.
        byte maskSlot = mask == null ? (byte)0 : (byte)(_batch!.SlotOf(mask.Texture) + 1 | maskFlags);
        if (mask != null) _batch!.IsMasked = true;
        int first = _vertexCount - _baseVertex;
        // A fan around the first corner, which needs a convex shape: four corners give 0, 1, 2 and
        // 0, 2, 3.
        for (int i = 2; i < shape.Length; i++)
        {
            _indices[_indexCount++] = (ushort)first;
            _indices[_indexCount++] = (ushort)(first + i - 1);
            _indices[_indexCount++] = (ushort)(first + i);
        }
        uint looks = maskSlot | slot & (uint)DistanceField;
        foreach (ref readonly var corner in shape)
        {
            ref var copy = ref _vertices[_vertexCount++];
            copy = corner;
            copy.TextureSlot = slot;
            copy.MaskSlot = maskSlot;
            if (mask != null) copy.MaskUv = mask.GetUv(corner.Position);
            looks |= GetLooks(copy);
        }
        if (looks != 0) _batch!.IsPlain = false;
    }
}
