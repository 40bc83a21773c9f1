using engine.scene;

namespace engine.ui.layout;

[Flags]
public enum Fit { None, Width, Height, Both }

/// <summary>Gives its node the size of its content: of a text or a layout group on the same node.</summary>
public sealed class SizeFitter : LayoutPart
{
    [Bound] Fit _fit;

    public Fit Fit { get => _fit; set => _fit = value; }

    internal bool Fits(int axis) => _fit.HasFlag(axis == 0 ? Fit.Width : Fit.Height);

    internal override int GetState() => HashCode.Combine(_fit, Node.Size,
        Fits(0) ? Measure.Preferred(Node, 0) : 0, Fits(1) ? Measure.Preferred(Node, 1) : 0);

    internal override void SetLayout(int axis)
    {
        if (!Fits(axis) || Measure.IsSetByGroup(Node, axis)) return;
        var size = Node.Size;
        size[axis] = Measure.Preferred(Node, axis);
        Node.Size = size;
    }
}
