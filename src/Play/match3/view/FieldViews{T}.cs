using engine.scene;
using model.config;

namespace match3.view;

/// <summary>Finds views by their cells. Calls for cells without a view do nothing.</summary>
sealed class FieldViews<T>(string name, string template) : FieldViews(name) where T : Component
{
    T?[] _views = [];

    /// <summary>Returns null for cells without a view or outside the board.</summary>
    public T? this[int index] => (uint)index < (uint)_views.Length ? _views[index] : null;

    public override void Begin(int cells) => _views = new T?[cells];

    public T Add(int index) => _views[index] = Resources.InstantiatePrefabByName<T>(template, ResourceGroup.gamefield, Layer)
        ?? throw new InvalidOperationException($"The board needs the view {template}");

    /// <summary>Removes the view from its cell, but keeps it on the screen until it is destroyed.</summary>
    public T? Take(int index)
    {
        var view = this[index];
        if (view != null) _views[index] = null;
        return view;
    }

    public override void Clear()
    {
        _views = [];
        base.Clear();
    }
}
