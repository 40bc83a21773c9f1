/*
 * Redirects drawing into transparent pictures, which can nest, and paints each one back as a
 * single textured quad. Opening a layer saves the pass's view, target and the vertex count on a
 * stack, then begins a pass on a cleared texture. Closing pops them, resumes the old target and
 * covers only the area drawn since. Explicit layers and those owned by clips share this stack, so
 * closings must mirror openings.
 */
using System.Numerics;

namespace engine.draw;

public sealed partial class DrawList
{
    readonly List<RenderTexture> _layerTargets = [];
    readonly Stack<(Rect View, RenderTexture? Target, int FirstVertex)> _below = new();
    Clip? _layerOwner;

    /// <summary>Draws everything that follows into a separate, transparent picture, until <see cref="EndLayer"/>.</summary>
    public void BeginLayer()
    {
        Clip = null;
        OpenLayer();
    }

    /// <summary>Adds the layer to everything drawn before it.</summary>
    public void EndLayer(float alpha = 1)
    {
        Clip = null;
        CloseLayer(null, alpha);
    }

    void OpenLayer()
    {
        var pass = _passes[_passCount - 1];
        // Textures are kept per nesting depth and reused, so layers at the same depth share one,
        // cleared at each opening.
        if (_below.Count == _layerTargets.Count) _layerTargets.Add(new RenderTexture($"layer {_below.Count + 1}"));
        var target = _layerTargets[_below.Count];
        _below.Push((pass.View, pass.Target, _vertexCount));
        Begin(pass.View, target, Color.Clear);
    }

    void CloseLayer(Clip? clip, float alpha)
    {
        var (view, target, firstVertex) = _below.Pop();
        // Without a clear colour, what the old target already holds stays beneath the layer.
        Begin(view, target);
        // Most layers are small, such as a fading badge, so only their area is copied.
        var part = GetBounds(firstVertex).Intersect(view);
        if (part.Size == Vector2.Zero) return;
        var layer = _layerTargets[_below.Count];
        // Copy has already applied Place to the measured vertices, so the quad needs the identity.
        var (place, oldAlpha, material) = (Place, Alpha, _material);
        (Place, Alpha, _material, _clip) = (Matrix3x2.Identity, alpha, null, clip);
        Vertex corner = new() { Color = uint.MaxValue };
        Span<Vertex> corners = [corner, corner, corner, corner];
        corners[0].Position = part.Min;
        corners[1].Position = new Vector2(part.Left, part.Top);
        corners[2].Position = part.Max;
        corners[3].Position = new Vector2(part.Right, part.Bottom);
        foreach (ref var edge in corners)
        {
            // V runs against Y: a corner at the view's bottom has share.Y 0 and gets V 1.
            var share = (edge.Position - view.Min) / view.Size;
            edge.Uv = new Vector2(share.X, 1 - share.Y);
        }
        AddQuads(corners, layer);
        (Place, Alpha, _material, _clip) = (place, oldAlpha, material, null);
    }

    Rect GetBounds(int firstVertex)
    {
        if (firstVertex == _vertexCount) return default;
        Vector2 min = _vertices[firstVertex].Position, max = min;
        foreach (ref readonly var vertex in Vertices[firstVertex..])
        {
            min = Vector2.Min(min, vertex.Position);
            max = Vector2.Max(max, vertex.Position);
        }
        return new Rect(min, max - min);
    }

    /// <summary>Opens and closes layers until the one that belongs to this clip is current.</summary>
    void EnterLayerOf(Clip? owner)
    {
        // Moving between two sibling clips inside A closes the first one's layer but keeps A's
        // open.
        while (_layerOwner != null && !IsWithin(owner, _layerOwner))
        {
            var outside = _layerOwner.Outside;
            CloseLayer(outside, 1);
            _layerOwner = outside?.LayerOwner;
        }
        if (owner == _layerOwner) return;
        // Outer layers open first. The owner cannot be null here: for null, the loop closes every
        // owned layer and the line above returns.
        EnterLayerOf(owner!.Outside?.LayerOwner);
        OpenLayer();
        _layerOwner = owner;
    }

    static bool IsWithin(Clip? inner, Clip outer)
    {
        for (; inner != null; inner = inner.Outside?.LayerOwner)
            if (inner == outer) return true;
        return false;
    }

    void ResetLook()
    {
        _below.Clear();
        _layerOwner = _clip = null;
        _material = null;
        Place = Matrix3x2.Identity;
        Alpha = 1;
    }
}
