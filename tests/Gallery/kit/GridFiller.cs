using engine.scene;

namespace gallery.kit;

/// <summary>Adds one element at a time to a grid, up to a number, and restarts.</summary>
sealed class GridFiller : Repeater
{
    [Bound] Node _model, _grid;
    [Bound] int _most = 8;

    protected override void OnCreate() => _model.ActiveSelf = false;

    protected override void Show(int round)
    {
        if (_grid.Children.Count >= _most) _grid.DestroyChildren();
        else _model.Clone(_grid).ActiveSelf = true;
    }
}
