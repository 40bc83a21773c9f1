using engine.draw;
using engine.scene;

namespace spares.effects;

/// <summary>
/// Repeats a picture mirrored to the right or upwards, so that half or a quarter of it is enough. Its material needs the shader "mirror".
/// </summary>
public sealed class FlipImageEffect : Component, IShapeModifier
{
    [Bound] bool _flipHorizontal, _flipVertical;

    public void Modify(Graphic graphic, Span<Vertex> corners)
    {
        if (corners.Length != 4) throw new InvalidOperationException($"{Node.Path}: only simple pictures can be mirrored, not sliced ones");
        var (lowerLeft, upperRight) = (corners[0].Uv, corners[2].Uv);
        var size = upperRight - lowerLeft;
        for (int i = 0; i < corners.Length; i++)
        {
            if (_flipHorizontal && i >= 2) corners[i].Uv.X += size.X;
            if (_flipVertical && (i is 1 or 2)) corners[i].Uv.Y += size.Y;
            corners[i].Effect = upperRight;
        }
    }
}
