using engine.draw;
using engine.scene;

namespace engine.ui;

/// <summary>Fades a part of the tree and decides what the player can do there. The switches do not depend on each other.</summary>
public sealed class CanvasGroup : Component, IDrawScope
{
    [Bound] float _alpha = 1;
    [Bound] bool _interactable = true, _takesTaps = true, _ignoreParents;

    public float Alpha { get => _alpha; set => _alpha = value; }

    /// <summary>When off, controls below do not react, though they still take the taps from what lies behind.</summary>
    public bool Interactable { get => _interactable; set => _interactable = value; }

    /// <summary>When off, the pointer finds what lies behind.</summary>
    public bool TakesTaps { get => _takesTaps; set => _takesTaps = value; }

    /// <summary>Groups above this one have no say here.</summary>
    public bool IgnoreParents { get => _ignoreParents; set => _ignoreParents = value; }

    /// <summary>Whether all groups that have a say let the controls on this node react.</summary>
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
