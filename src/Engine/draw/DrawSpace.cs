using System.Numerics;
using engine.scene;
using engine.ui;

namespace engine.draw;

/// <summary>The space in which things left behind by a node stay in place: the world, or for a canvas the screen, wherever the camera moves.</summary>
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
