using engine.scene;

namespace views;

/// <summary>
/// Creates windows and panels from their templates, and removes hidden ones. Those that are poolable, so far none, are kept and shown again instead, to
/// open faster.
/// </summary>
/// <param name="canvas">The parent of those that are kept.</param>
/// <param name="poolable">Members of <see cref="model.config.Window"/> and <see cref="model.config.UiPanel"/>.</param>
public sealed class UIPool(Node canvas, params IReadOnlyCollection<Enum> poolable)
{
    readonly Dictionary<Enum, BaseUIController> _kept = [];

    /// <summary>Returns a view that is ready to be shown.</summary>
    public BaseUIController GetFromPool(BaseUIController template, Enum id, Node parent)
    {
        if (!_kept.Remove(id, out var view)) return template.Node.Clone(parent).Require<BaseUIController>();
        view.HideInProcess = false;
        view.Node.SetParent(parent, keepWorldPlace: false);
        view.Node.ActiveSelf = true;
        return view;
    }

    /// <summary>Keeps at most one view of each window and panel.</summary>
    public void ReturnToPool(BaseUIController view, Enum id)
    {
        if (!view.Exists || !poolable.Contains(id) || !_kept.TryAdd(id, view))
        {
            view.Node.Destroy();
            return;
        }
        view.Node.ActiveSelf = false;
        view.Node.SetParent(canvas, keepWorldPlace: false);
    }
}
