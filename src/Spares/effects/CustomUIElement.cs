using System.Numerics;
using engine.draw;
using engine.scene;

namespace spares.effects;

/// <summary>Fills a polygon that stretches with its element, such as a pennant.</summary>
public sealed class CustomUIElement : Component
{
    /// <summary>The corners of a convex polygon, as shares of the element from its lower left.</summary>
    [Bound] Vector2[] _corners;

    [Bound] MeshView _meshView;
    Vector2 _size;

    protected override void OnLateUpdate()
    {
        if (_size == Node.Size) return;
        _size = Node.Size;
        var mesh = _meshView.Mesh ??= new Mesh();
        mesh.Clear();
        foreach (var corner in _corners) mesh.Positions.Add(Node.Rect.Min + corner * _size);
        for (int i = 2; i < _corners.Length; i++) mesh.Triangles.AddRange([0, (ushort)(i - 1), (ushort)i]);
    }
}
