using engine.scene;

namespace engine.ui.layout;

[Flags]
public enum Fit { None, Width, Height, Both }

/// <summary>Gives its node the size of its content: of a text or a layout group on the same node.</summary>
public sealed class SizeFitter : LayoutPart
{
    [Bound] Fit _fit;

    public Fit Fit { get => _fit; set => _fit = value; }

    internal bool Fits(int axis) => (_fit & (axis == 0 ? Fit.Width : Fit.Height)) != 0;

    internal override long GetState()
    {
        var state = new LayoutState((int)_fit);
        state.Add(Node.Size);
        state.Add(Measure.Preferred(Node));
        return state.Value;
    }

    internal override void SetLayout(int axis)
    {
        if (!Fits(axis) || Measure.IsSetByGroup(Node, axis)) return;
        var size = Node.Size;
        size[axis] = Measure.Preferred(Node, axis);
        Node.Size = size;
    }
}
