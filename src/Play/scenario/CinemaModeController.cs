/*
 * Slides the parts of a cinema overlay in on Show and back out on Hide, and raises Skipped when
 * the button has been held long enough. While a rewards window is open, the view manager's events
 * hide that button.
 */
using engine;
using engine.scene;
using engine.tweens;
using model.config;
using views.kit.buttons;
using views.kit.recipes;

namespace scenario;

/// <summary>Shows black bars during a scene. Holding a button skips the scene.</summary>
public sealed class CinemaModeController : ScenarioUI
{
    [Bound] List<UIMoveComponent> _animationComponents;
    [Bound] HoldButton _skipButton;

    public event Action? Skipped;

    public override void Show()
    {
        base.Show();
        Move(1);
    }

    public override void Hide()
    {
        Group.Interactable = false;
        // The base class hides only after the parts have moved out, or the movement would not be
        // seen.
        Move(-1).OnComplete(base.Hide);
    }

    protected override void OnCreate()
    {
        _skipButton.OnHoldComplete += () => Skipped.Tell();
        SystemController.ViewManager.WindowShown += HideButton;
        SystemController.ViewManager.WindowHidden += ShowButton;
    }

    protected override void OnDestroy()
    {
        // The view manager would otherwise go on calling this object after its destruction.
        SystemController.ViewManager.WindowShown -= HideButton;
        SystemController.ViewManager.WindowHidden -= ShowButton;
    }

    /// <summary>Hides the button while a reward in the middle of a scene is shown.</summary>
    void HideButton(Window window)
    {
        if (window == Window.RewardsWindow) _skipButton.Node.ActiveSelf = false;
    }

    void ShowButton(Window window)
    {
        if (window == Window.RewardsWindow) _skipButton.Node.ActiveSelf = true;
    }

    Sequence Move(int direction)
    {
        var moving = new Sequence().WithTarget(this);
        // Offsets are added to the current position, so Show and Hide must alternate for the parts
        // to return to their places.
        foreach (var part in _animationComponents)
            moving.Insert(0, part.Node.TweenAnchored(part.Node.AnchoredPosition + part.Offset * direction, part.Duration).WithEase(part.Ease));
        return moving;
    }
}
