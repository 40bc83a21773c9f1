using engine.scene;

namespace engine.ui.layout;

/// <summary>Gives its node the size of its content: of a text, a picture or a layout group on the same node.</summary>
public sealed class SizeFitter : LayoutPart
{
    [Bound] bool _width, _height;

    public bool Width { get => _width; set => _width = value; }
    public bool Height { get => _height; set => _height = value; }

    internal bool Fits(int axis) => axis == 0 ? _width : _height;

    internal override int GetState() => HashCode.Combine(_width, _height, Node.Size,
        _width ? Measure.Preferred(Node, 0) : 0, _height ? Measure.Preferred(Node, 1) : 0);

    internal override void SetLayout(int axis)
    {
        if (!Fits(axis) || Measure.IsSetByGroup(Node, axis)) return;
        var size = Node.Size;
        size[axis] = Measure.Preferred(Node, axis);
        Node.Size = size;
    }
}
