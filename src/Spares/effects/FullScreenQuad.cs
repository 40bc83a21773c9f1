using engine.draw;
using engine.scene;

namespace spares.effects;

/// <summary>A rectangle with the shape of a camera's view. At ten times its size, it fills the view.</summary>
public sealed class FullScreenQuad : Component
{
    const float Scale = 0.1f;

    [Bound] Camera _camera;
    [Bound] MeshView _meshView;

    protected override void OnCreate()
    {
        var half = _camera.View.Size / 2 * Scale;
        var mesh = _meshView.Mesh = new Mesh();
        mesh.Positions.AddRange([-half, half with { X = -half.X }, half, half with { Y = -half.Y }]);
        mesh.Uvs.AddRange([new(0, 1), new(0, 0), new(1, 0), new(1, 1)]);
        mesh.Triangles.AddRange([0, 1, 2, 0, 2, 3]);
    }
}
