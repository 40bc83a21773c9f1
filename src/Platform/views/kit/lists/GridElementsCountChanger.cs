using engine.scene;
using engine.ui.layout;

namespace views.kit.lists;

/// <summary>Gives a grid a second line when it holds too much for one.</summary>
public sealed class GridElementsCountChanger : Component
{
    /// <summary>How many elements fit in one line.</summary>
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
