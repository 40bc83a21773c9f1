using engine.draw;
using engine.scene;

namespace engine.ui;

/// <summary>Fades a part of the tree and controls input there. The three switches are independent.</summary>
public sealed class CanvasGroup : Component, IDrawScope
{
    [Bound] float _alpha = 1;
    [Bound] bool _interactable = true, _takesTaps = true, _ignoreParents;

    public float Alpha { get => _alpha; set => _alpha = value; }

    /// <summary>If off, controls below do not react, but still cover everything behind them.</summary>
    public bool Interactable { get => _interactable; set => _interactable = value; }

    /// <summary>If off, the pointer finds the elements behind.</summary>
    public bool TakesTaps { get => _takesTaps; set => _takesTaps = value; }

    /// <summary>Whether to ignore the groups above this one.</summary>
    public bool IgnoreParents { get => _ignoreParents; set => _ignoreParents = value; }

    /// <summary>Whether all relevant groups allow the controls on this node to react.</summary>
    public static bool AllowsInteraction(Node? node)
    {
        for (; node != null; node = node.Parent)
        {
            if (!node.HasScopes || node.Get<CanvasGroup>() is not { IsActive: true } group) continue;
            if (!group._interactable) return false;
            if (group._ignoreParents) return true;
        }
        return true;
    }

    void IDrawScope.Enter(ref DrawScope scope)
    {
        scope.Alpha = _ignoreParents ? _alpha : scope.Alpha * _alpha;
        scope.TakesTaps = (_ignoreParents || scope.TakesTaps) && _takesTaps;
    }
}
