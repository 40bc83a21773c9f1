using engine.scene;
using engine.tasks;
using model.tutorial;
using views;

namespace tutorial;

/// <summary>Shows the arrow again after a while, until the player touches the screen or the target disappears.</summary>
public sealed class AutohideArrowPresenter : Component
{
    Node? _objectToCheck;

    /// <param name="seconds">Seconds before it appears.</param>
    /// <param name="element">The target.</param>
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
