using engine.scene;

namespace match3.view;

/// <summary>Several elements that take the same colour.</summary>
public sealed class ColoredElementsGroup : ColoredElementBase
{
    [Bound] ColoredElementBase[] _elements;

    public override void Modify(uint color)
    {
        foreach (var element in _elements) element.Modify(color);
    }
}
