using engine.scene;
using model.config;

namespace match3.view;

/// <summary>Finds views by the cells at which they stand. Where there is none, nothing happens.</summary>
sealed class FieldViews<T>(string name, string template) : FieldViews(name) where T : Component
{
    T?[] _views = [];

    /// <summary>Also answers null for cells off the board.</summary>
    public T? this[int index] => (uint)index < (uint)_views.Length ? _views[index] : null;

    public override void Begin(int cells) => _views = new T?[cells];

    public T Add(int index) => _views[index] = Resources.InstantiatePrefabByName<T>(template, ResourceGroup.gamefield, Layer)
        ?? throw new InvalidOperationException($"The board needs the view {template}");

    /// <summary>The view leaves its cell, but stays on the screen until it is destroyed.</summary>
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
