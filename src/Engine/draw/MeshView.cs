/*
 * Rebuilds the vertices from the mesh on each draw, so changes to a shared mesh, colour or
 * material show without any notification. Positions stay in the node's own space, since the
 * renderer sets the list's place before it calls Draw.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using engine.scene;

namespace engine.draw;

/// <summary>Draws a mesh in the world or on a canvas.</summary>
public sealed class MeshView : Drawable, IColored
{
    Vertex[] _corners = [];
    [Bound] Color _color = Color.White;
    [Bound] Material? _material;
    [Bound] Texture? _texture;

    public Mesh? Mesh { get; set; }
    public Color Color { get => _color; set => _color = value; }
    public Material? Material { get => _material; set => _material = value; }

    /// <summary>If null, the material's texture <c>_MainTex</c> is used, or plain white.</summary>
    public Texture? Texture { get => _texture; set => _texture = value; }

    protected internal override void Draw(DrawList list)
    {
        if (Mesh is not { Triangles.Count: > 0 } mesh) return;
        int count = mesh.Positions.Count;
        // The buffer only grows and may hold corners of an earlier, larger mesh, hence the span of
        // exactly the current count.
        if (_corners.Length < count) _corners = new Vertex[count];
        var corners = _corners.AsSpan(0, count);
        // A list whose length differs from the positions is ignored as a whole: 4 positions with 3
        // colours are drawn in the plain colour.
        bool hasUvs = mesh.Uvs.Count == count, hasColors = mesh.Colors.Count == count;
        uint color = _color.Pack();
        for (int i = 0; i < corners.Length; i++)
        {
            ref var corner = ref corners[i];
            corner.Position = mesh.Positions[i];
            corner.Uv = hasUvs ? mesh.Uvs[i] : Vector2.Zero;
            corner.Color = hasColors ? (mesh.Colors[i] * _color).Pack() : color;
        }
        new Look(_material).Apply(corners, default);
        list.Material = _material;
        var texture = _texture ?? _material?.GetTexture("_MainTex") ?? Texture.White;
        list.AddTriangles(corners, CollectionsMarshal.AsSpan(mesh.Triangles), texture);
    }
}
