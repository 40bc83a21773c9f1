using System.Numerics;
using engine;
using engine.scene;
using model.config;

namespace views.kit.badges;

/// <summary>The badge on an icon. Its look shows the kind of news, and a number shows the amount.</summary>
public sealed class Notificator : Component
{
    [Bound] Dictionary<NotificatorState, NotificatorStateView> _states;

    /// <summary>An element above the badge whose scale is compensated.</summary>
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
        // The scale is meaningless while the element is appearing.
        if (_currentStateView == null || _rescaledParent is not { Scale: { X: > 0, Y: > 0 } scale } parent || Engine.Current.Tweens.IsPlaying(parent)) return;
        Node.Scale = Vector2.One / scale;
        _rescaledParent = null;
    }
}
