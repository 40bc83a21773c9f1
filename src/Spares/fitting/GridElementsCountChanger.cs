using engine.scene;
using engine.ui.layout;

namespace spares.fitting;

/// <summary>Adds a second line to a grid when it has too many elements for one.</summary>
public sealed class GridElementsCountChanger : Component
{
    /// <summary>Number of elements that fit into one line.</summary>
    [Bound] int _oneLineNimCount;

    Grid? _grid;

    protected override void OnEnable()
    {
        _grid ??= Node.Require<Grid>();
        Node.ChildrenChanged += Set;
        Set();
    }

    protected override void OnDisable() => Node.ChildrenChanged -= Set;

    void Set() => _grid!.Count = Node.Children.Count > _oneLineNimCount ? 2 : 1;
}
