/*
 * Turns a sprite and a rectangle into quads with positions and texture coordinates. Build empties
 * the list and chooses the layout: one stretched quad, a grid of three by three pieces for
 * borders, or the shape of a SpriteFill. These layouts end in one of the two Add methods, which
 * cut off trimmed margins before they add quads. Places are in the units of the rectangle, while
 * parts are shares of the sprite's full size from its lower left corner, below 0 or above 1 where
 * a shadow extends beyond it.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace engine.draw;

public enum SpriteMode
{
    /// <summary>Stretched over the whole rectangle.</summary>
    Simple,

    /// <summary>The borders keep their width, the rest is stretched.</summary>
    Sliced,

    /// <summary>The borders keep their width, the rest is repeated at its own size.</summary>
    Tiled,

    /// <summary>Only part of it is shown, see <see cref="SpriteFill"/>.</summary>
    Filled,
}

/// <summary>Lays a sprite out over a rectangle. Sets only positions and texture coordinates.</summary>
static class SpriteShape
{
    /// <summary>
    /// Applies to each of the nine pieces separately, not to the whole sprite.
    /// </summary>
    const int MostTiles = 4096;

    public static void Build(QuadList quads, Sprite? sprite, Rect rect, SpriteMode mode, in SpriteFill fill)
    {
        quads.Clear();
        if (mode == SpriteMode.Filled) fill.Build(quads, sprite, rect);
        else if (sprite == null || mode == SpriteMode.Simple)
        {
            // A shadow enlarges the quad in proportion. If a sprite 100 wide has pixels from -10
            // to 100, the whole starts at -0.1 and is 1.1 wide, so in a rectangle 200 wide the
            // quad starts 20 further left and is 220 wide.
            var whole = WholeOf(sprite);
            Add(quads, sprite, new Rect(rect.Min + whole.Min * rect.Size, whole.Size * rect.Size), whole);
        }
        else AddWithBorders(quads, sprite, rect, mode == SpriteMode.Tiled);
    }

    /// <summary>Adds a part of the sprite, given as shares of its full size, without empty margins.</summary>
    public static void Add(QuadList quads, Sprite? sprite, Rect rect, Rect part)
    {
        // Missing borders and closed seams arrive here as pieces without width or height. Leaving
        // early also keeps the division by the part's size below from dividing by zero.
        if (rect.Width <= 0 || rect.Height <= 0 || part.Width <= 0 || part.Height <= 0) return;
        if (sprite != null)
        {
            // Cuts the part to the covered area and moves the rectangle along with it. With pixels
            // from 0.1 to 0.9, the part from 0 to 0.5 on a width of 100 becomes 0.1 to 0.5; the
            // scale is 200, so the quad starts at 20 and is 80 wide.
            var covered = new Rect(sprite.Covered.Min / sprite.Size, sprite.Covered.Size / sprite.Size).Intersect(part);
            if (covered.Width <= 0 || covered.Height <= 0) return;
            var scale = rect.Size / part.Size;
            rect = new Rect(rect.Min + (covered.Min - part.Min) * scale, covered.Size * scale);
            part = covered;
        }
        var corners = quads.Add();
        Set(ref corners[0], sprite, rect.Min, part.Min);
        Set(ref corners[1], sprite, new Vector2(rect.Left, rect.Top), new Vector2(part.Left, part.Top));
        Set(ref corners[2], sprite, rect.Max, part.Max);
        Set(ref corners[3], sprite, new Vector2(rect.Right, rect.Bottom), new Vector2(part.Right, part.Bottom));
    }

    /// <summary>Adds a convex piece, without the sprite's empty margins.</summary>
    [SkipLocalsInit]
    public static void Add(QuadList quads, Sprite? sprite, Rect rect, ReadOnlySpan<Vertex> piece)
    {
        // The piece may have at most Polygon.MaxCorners corners, or taking the slice throws. The
        // buffers are not cleared, so only the corners copied into them have a meaning.
        Span<Vertex> first = stackalloc Vertex[Polygon.MaxCorners], second = stackalloc Vertex[Polygon.MaxCorners];
        var shape = first[..piece.Length];
        piece.CopyTo(shape);
        if (sprite is { IsTrimmed: true })
        {
            var scale = rect.Size / sprite.Size;
            var covered = new Rect(rect.Min + sprite.Covered.Min * scale, sprite.Covered.Size * scale);
            // Each edge is a normal pointing inwards and an offset: here x - Left is positive
            // inside. Every step works on what the previous one kept, so the order of the four
            // sides does not matter but the chain does.
            shape = Polygon.Keep(shape, new Edge(Vector2.UnitX, -covered.Left), ref first, ref second);
            shape = Polygon.Keep(shape, new Edge(-Vector2.UnitX, covered.Right), ref first, ref second);
            shape = Polygon.Keep(shape, new Edge(Vector2.UnitY, -covered.Bottom), ref first, ref second);
            shape = Polygon.Keep(shape, new Edge(-Vector2.UnitY, covered.Top), ref first, ref second);
        }
        // Splits the convex shape into quads that share corner 0. Five corners give 0, 1, 2, 3 and
        // 0, 3, 4, 4; a triangle gives 0, 1, 2, 2, its last corner doubled. Fewer than three
        // corners add nothing.
        for (int i = 2; i < shape.Length; i += 2)
        {
            var corners = quads.Add();
            corners[0] = shape[0];
            corners[1] = shape[i - 1];
            corners[2] = shape[i];
            corners[3] = shape[Math.Min(i + 1, shape.Length - 1)];
        }
    }

    public static void Set(ref Vertex corner, Sprite? sprite, Vector2 position, Vector2 share)
    {
        // Other fields of the corner stay as they are. Without a sprite, all corners use the
        // middle of the texture.
        corner.Position = position;
        corner.Uv = sprite?.GetUv(share) ?? new Vector2(0.5f);
    }

    /// <summary>The full size including everything beyond it, such as a shadow, as shares of the full size.</summary>
    static Rect WholeOf(Sprite? sprite)
    {
        if (sprite == null) return new Rect(0, 0, 1, 1);
        // Trimmed margins do not make the result smaller than 0 to 1; only pixels outside the full
        // size make it larger.
        var min = Vector2.Min(sprite.Covered.Min / sprite.Size, Vector2.Zero);
        return new Rect(min, Vector2.Max(sprite.Covered.Max / sprite.Size, Vector2.One) - min);
    }

    static void AddWithBorders(QuadList quads, Sprite sprite, Rect rect, bool tiled)
    {
        var border = sprite.Border;
        // If the rectangle is too small, all borders shrink equally, so that round corners stay round.
        float shrink = Math.Min(rect.Width / Math.Max(border.X + border.Z, 0.001f), rect.Height / Math.Max(border.Y + border.W, 0.001f));
        // Borders of 20 and 20 in a width of 30 give a factor of 0.75 and become 15 each, if the
        // height is not tighter still. A factor above 1 is ignored, so borders never grow.
        border *= Math.Min(shrink, 1);
        var full = sprite.Border;
        var whole = WholeOf(sprite);
        // The cuts in the texture use the full border, not the shrunken one, so a smaller border
        // still shows its whole picture.
        Span<float> us = [whole.Left, full.X / sprite.Size.X, 1 - full.Z / sprite.Size.X, whole.Right];
        Span<float> vs = [whole.Bottom, full.Y / sprite.Size.Y, 1 - full.W / sprite.Size.Y, whole.Top];
        // What extends beyond the full size keeps its own size instead of stretching with the
        // rectangle, and shrinks only together with the borders.
        var outside = sprite.Size * Math.Min(shrink, 1);
        Span<float> xs = [rect.Left + us[0] * outside.X, rect.Left + border.X, rect.Right - border.Z, rect.Right + (us[3] - 1) * outside.X];
        Span<float> ys = [rect.Bottom + vs[0] * outside.Y, rect.Bottom + border.Y, rect.Top - border.W, rect.Top + (vs[3] - 1) * outside.Y];
        CloseSeam(xs, (us[2] - us[1]) * outside.X);
        CloseSeam(ys, (vs[2] - vs[1]) * outside.Y);
        for (int row = 0; row < 3; row++)
        for (int column = 0; column < 3; column++)
        {
            var place = new Rect(xs[column], ys[row], xs[column + 1] - xs[column], ys[row + 1] - ys[row]);
            var part = new Rect(us[column], vs[row], us[column + 1] - us[column], vs[row + 1] - vs[row]);
            if (!tiled) Add(quads, sprite, place, part);
            else AddTiles(quads, sprite, place, part, column == 1, row == 1);
        }
    }

    /// <summary>A very narrow middle would look like a blurred line, so the borders cover it.</summary>
    static void CloseSeam(Span<float> places, float ownSize)
    {
        const float narrowest = 0.25f;
        // A middle 40 wide by itself collapses below 10: both cuts move to its centre, the
        // neighbours meet there and the middle piece adds no quad.
        if (places[2] - places[1] < ownSize * narrowest) places[1] = places[2] = (places[1] + places[2]) / 2;
    }

    static void AddTiles(QuadList quads, Sprite sprite, Rect place, Rect part, bool acrossX, bool acrossY)
    {
        // Tiles have the sprite's own size only in the directions that repeat. In the others, one
        // tile fills the place, so a side border repeats along its length but not across it.
        var tile = part.Size * sprite.Size;
        if (tile.X <= 0 || tile.Y <= 0) return;
        if (!acrossX) tile.X = place.Width;
        if (!acrossY) tile.Y = place.Height;
        // Tiles of 10 x 10 over 650 x 650 would be 4225 quads, so this piece is stretched instead.
        if (place.Width / tile.X * (place.Height / tile.Y) > MostTiles)
        {
            Log.Warning($"{sprite.Name} is too small to be repeated over {place.Width} x {place.Height}; it is stretched");
            Add(quads, sprite, place, part);
            return;
        }
        // The tolerance keeps rounding errors from adding a sliver of a tile at the end.
        for (float y = 0; y < place.Height - 0.01f; y += tile.Y)
        for (float x = 0; x < place.Width - 0.01f; x += tile.X)
        {
            // The last tile is cut, not squeezed: tiles of 40 over 100 are 40, 40 and 20 wide, and
            // the last shows only the left half of the part.
            var size = Vector2.Min(tile, place.Size - new Vector2(x, y));
            Add(quads, sprite, new Rect(place.Min + new Vector2(x, y), size), new Rect(part.Min, part.Size * size / tile));
        }
    }
}
