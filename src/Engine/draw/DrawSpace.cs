using System.Numerics;
using engine.scene;
using engine.ui;

namespace engine.draw;

/// <summary>
/// What "staying in place" means for something that a node leaves behind: in the world, its place there; on a canvas, its
/// place on the screen, wherever the camera goes.
/// </summary>
readonly struct DrawSpace
{
    readonly Node? _canvas;

    DrawSpace(Node? canvas) => _canvas = canvas;

    public static DrawSpace Around(Node node)
    {
        Node? canvas = null;
        for (var above = node; above != null; above = above.Parent)
            if (above.Get<Canvas>() != null) canvas = above;
        return new DrawSpace(canvas);
    }

    /// <summary>From this space to the world.</summary>
    public Matrix3x2 ToWorld => _canvas?.World ?? Matrix3x2.Identity;

    /// <summary>From the node to this space.</summary>
    public Matrix3x2 From(Node node) =>
        _canvas == null ? node.World : Matrix3x2.Invert(_canvas.World, out var inverse) ? node.World * inverse : Matrix3x2.Identity;
}
