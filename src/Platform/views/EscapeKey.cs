using core;
using engine;
using engine.input;
using engine.ui.controls;
using model.config;

namespace views;

/// <summary>Makes Escape press the cross or arrow of the topmost window or, in a level, the button of the selected booster again.</summary>
public sealed class EscapeKey : BaseController, IGlobalUpdatable
{
    const string Cross = "closeButton";

    bool _wasTyping;

    public EscapeKey() => CoroutineHelper.Instance.AddToGlobalUpdate(this);

    /// <summary>While the player is typing, the key cancels that first.</summary>
    public void GlobalUpdate()
    {
        var (input, pointer) = (Engine.Current.Input, Engine.Current.Pointer);
        if (input.WasPressed(Key.Escape) && !_wasTyping) FindWayBack(pointer)?.Clicked.Invoke();
        _wasTyping = pointer.Selected?.Get<TextField>() is { IsFocused: true };
    }

    /// <summary>Returns the last one in drawing order, if the player could tap it.</summary>
    static Button? FindWayBack(PointerRouter pointer)
    {
        var views = SystemController.ViewManager;
        var button = views.Canvas.AllBelow<Button>().LastOrDefault(static button => button.Node is { Name: Cross, Active: true } && button.IsInteractable())
            ?? views.Get<ICanDeselect>(UiPanel.Match3BoostersPanel)?.SelectedButton;
        if (button?.IsInteractable() != true || !pointer.CanReach(button.Node) || views.IsBelowAnotherWindow(button.Node)) return null;
        var place = SystemController.CameraManager.MainCamera.WorldToScreen(button.Node.ToWorld(button.Node.Rect.Center));
        var hit = pointer.FindAll(place).FirstOrDefault();
        while (hit != null && hit != button.Node) hit = hit.Parent;
        return hit != null ? button : null;
    }
}
