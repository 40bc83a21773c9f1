/*
 * Listens to the scroll view above it while enabled, and stops or restarts the flare when the
 * element's centre crosses the left or right edge of the view. Vertical position is ignored.
 */
using engine.scene;
using engine.ui.controls;

namespace views.kit.flares;

/// <summary>Pauses a shine in a scrolled row while its element is not visible.</summary>
public sealed class DisableWhenHidden : Component
{
    [Bound] UIFlare _flare;
    ScrollView? _scroll;
    bool _isHidden;

    protected override void OnEnable()
    {
        _scroll = Node.GetAbove<ScrollView>();
        _scroll?.Changed.Add(Check);
    }

    protected override void OnDisable() => _scroll?.Changed.Remove(Check);

    void Check(System.Numerics.Vector2 position)
    {
        var view = _scroll!.Node;
        float middle = view.ToLocal(Node.ToWorld(Node.Rect.Center)).X;
        bool isHidden = middle < view.Rect.Left || middle > view.Rect.Right;
        // Acts only on a change, because StartMoving begins the sweep anew and would otherwise
        // restart it with every scroll step.
        if (isHidden == _isHidden) return;
        _isHidden = isHidden;
        if (isHidden) _flare.StopMoving();
        else _flare.StartMoving();
    }
}
