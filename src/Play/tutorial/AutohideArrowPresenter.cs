using engine.scene;
using engine.tasks;
using model.tutorial;
using views;

namespace tutorial;

/// <summary>Shows the arrow on the same element after a while, until somebody touches the screen or what it points at has gone.</summary>
public sealed class AutohideArrowPresenter : Component
{
    Node? _objectToCheck;

    /// <param name="seconds">Before it appears.</param>
    /// <param name="element">What it points at.</param>
    public async Task StartCountDown(float seconds, Node element, PointerConfig pointer)
    {
        Node.ActiveSelf = false;
        await Wait.Seconds(seconds);
        if (!Exists || !element.Exists) return;
        _objectToCheck = element;
        Node.Require<ArrowPresenter>().ShowArrow([pointer]);
    }

    protected override void OnUpdate()
    {
        if (_objectToCheck is not { } element || element.Exists && !InputManager.GetMouseButtonDown(0)) return;
        _objectToCheck = null;
        Node.Require<ArrowPresenter>().HideArrow().Forget();
    }
}
