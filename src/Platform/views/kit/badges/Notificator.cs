using System.Numerics;
using engine;
using engine.scene;
using model.config;

namespace views.kit.badges;

/// <summary>The badge on an icon: it tells by its look what waits there, and by a number how much of it.</summary>
public sealed class Notificator : Component
{
    [Bound] Dictionary<NotificatorState, NotificatorStateView> _states;

    /// <summary>The badge keeps its own size however large this element above it is.</summary>
    [Bound] Node? _rescaledParent;

    NotificatorStateView? _currentStateView;

    public NotificatorState NotificatorState { get; private set; }

    public void SetNotificatorState(NotificatorState state, int count)
    {
        NotificatorState = state;
        var view = _states.GetValueOrDefault(state);
        if (view == _currentStateView)
        {
            view?.UpdateCount(count);
            return;
        }
        _currentStateView?.Exit();
        _currentStateView = view;
        view?.Enter(count);
    }

    protected override void OnCreate()
    {
        foreach (var view in _states.Values) view.Node.ActiveSelf = false;
    }

    protected override void OnUpdate()
    {
        // While it pops up its size says nothing.
        if (_currentStateView == null || _rescaledParent is not { Scale: { X: > 0, Y: > 0 } scale } parent || Engine.Current.Tweens.IsPlaying(parent)) return;
        Node.Scale = Vector2.One / scale;
        _rescaledParent = null;
    }
}
